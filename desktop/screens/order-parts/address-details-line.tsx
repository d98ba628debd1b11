import { addressDetailsText } from '@core/customers/address-details';
import type { AddressDetails } from '@shared/domain/customers/customer';
import { useTranslation } from 'react-i18next';

// "Bina No 12 · Kat 3 · Kapı No 7"; nothing where nothing was filled in.
export function AddressDetailsLine({ details }: { details: AddressDetails }) {
  const { t } = useTranslation();
  const text = addressDetailsText(details, t);
  return text && <span className="text-sm text-dim">{text}</span>;
}
