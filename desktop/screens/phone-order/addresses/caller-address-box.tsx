import { CancelButton } from '@screens/kit/cancel-button';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { CallerAddressDraft } from './caller-address-draft';
import { CallerAddressFields, type ChangeDraft } from './caller-address-fields';

const ID_PREFIX = 'add-addr';
const ADD_ADDRESS_INPUT_ID = `${ID_PREFIX}-address`;

export const focusNewAddress = () =>
  document.getElementById(ADD_ADDRESS_INPUT_ID)?.focus({ preventScroll: true });

type CallerAddressBoxProps = { draft: CallerAddressDraft; onChange: ChangeDraft; onCancel: () => void };

export function CallerAddressBox({ draft, onChange, onCancel }: CallerAddressBoxProps) {
  const { t } = useTranslation();
  const box = useRef<HTMLElement>(null);
  useEffect(() => {
    box.current?.scrollIntoView({ block: 'nearest' });
    focusNewAddress();
  }, []);

  return (
    // The dialog's buttons lie over the end of what scrolls.
    <section ref={box} className="mt-2 flex scroll-mb-20 flex-col gap-3 border-t pt-3">
      <div className="flex items-center justify-between">
        <h4 className="font-semibold">{t('callPopup.newAddress')}</h4>
        <CancelButton variant="link" size="xs" onClick={onCancel} />
      </div>
      <CallerAddressFields idPrefix={ID_PREFIX} draft={draft} onChange={onChange} />
    </section>
  );
}
