/*
 * Draws one address as a radio row, with a button to measure its distance and one to delete it.
 * The choice and the deletion belong to the parent; only whether the distance modal is open is
 * kept here. Both buttons stand outside the label, so clicking them does not choose the address.
 */
import { AddressDistanceModal } from '@screens/dispatch/address-distance';
import { IconButton } from '@screens/kit/icon-button';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { Check, MapPin, Route, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddressDetailsLine } from '../addresses/address-details-line';

type AddressRowProps = {
  address: CustomerAddressDto;
  isChosen: boolean;
  /**
   * Blocks the delete button only; choosing and measuring stay possible.
   */
  isDeleting: boolean;
  onChoose: () => void;
  // How far it is by road, each time somebody looks.
  onMeasured: (meters: number) => void;
  onDelete: () => void;
};

/**
 * The radio is controlled by isChosen, so a click shows as chosen only once the parent has taken
 * it over through onChoose. An address without a label shows its full text and details alone.
 */
export function AddressRow({
  address,
  isChosen,
  isDeleting,
  onChoose,
  onMeasured,
  onDelete,
}: AddressRowProps) {
  const { t } = useTranslation();
  // The modal is mounted only while this is true, so each opening starts a new one.
  const [isMeasuring, setIsMeasuring] = useState(false);
  const { label, fullText, lat, lng } = address;
  return (
    <div className="flex items-center gap-0.5 rounded-control border border-transparent pr-1 transition hover:bg-wash has-checked:border-accent has-checked:bg-accent-wash">
      <label className="flex min-w-0 flex-1 cursor-pointer items-center gap-2.5 py-2 pl-2.5">
        <input type="radio" name="address" checked={isChosen} onChange={onChoose} className="shrink-0" />
        <MapPin aria-hidden className="size-4.5 text-dim" />
        <span className="min-w-0 flex-1 text-sm">
          {label && <strong className="font-semibold">{label} · </strong>}
          {fullText} <AddressDetailsLine details={address} />
        </span>
        {isChosen && <Check aria-hidden className="text-accent" />}
      </label>
      <IconButton label={t('customers.address.distance')} size="icon-xs" onClick={() => setIsMeasuring(true)}>
        <Route />
      </IconButton>
      <IconButton
        label={t('order.customer.deleteAddress')}
        size="icon-xs"
        disabled={isDeleting}
        onClick={onDelete}
      >
        <Trash2 />
      </IconButton>
      {isMeasuring && (
        <AddressDistanceModal
          address={{ fullText, lat, lng }}
          onDistance={onMeasured}
          onClose={() => setIsMeasuring(false)}
        />
      )}
    </div>
  );
}
