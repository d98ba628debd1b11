/*
 * Frames the form for a new address inside the call dialog, with a title and a cancel button. On
 * opening it brings itself into view and puts the cursor in the address field; the draft itself
 * lives with the parent.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { CallerAddressDraft } from './caller-address-draft';
import { CallerAddressFields, type ChangeDraft } from './caller-address-fields';

const ID_PREFIX = 'add-addr';
/**
 * Must match the id that CallerAddressFields builds from the same prefix, 'add-addr-address'. If
 * they differ, the focus step silently does nothing.
 */
const ADD_ADDRESS_INPUT_ID = `${ID_PREFIX}-address`;

type CallerAddressBoxProps = {
  draft: CallerAddressDraft;
  // What is typed while it is saved would be lost.
  isSaving: boolean;
  onChange: ChangeDraft;
  onCancel: () => void;
};

export function CallerAddressBox({ draft, isSaving, onChange, onCancel }: CallerAddressBoxProps) {
  const { t } = useTranslation();
  const box = useRef<HTMLFieldSetElement>(null);
  // Runs once, when the box appears. The focus must not scroll, or it could undo the position that
  // the line before has just set.
  useEffect(() => {
    box.current?.scrollIntoView({ block: 'nearest' });
    document.getElementById(ADD_ADDRESS_INPUT_ID)?.focus({ preventScroll: true });
  }, []);

  return (
    // The dialog's buttons lie over the end of what scrolls.
    <fieldset
      ref={box}
      role="presentation"
      disabled={isSaving}
      className="mt-2 flex min-w-0 scroll-mb-20 flex-col gap-3 border-t pt-3"
    >
      <div className="flex items-center justify-between">
        <h4 className="font-semibold">{t('callPopup.newAddress')}</h4>
        <CancelButton variant="link" size="xs" onClick={onCancel} />
      </div>
      <CallerAddressFields idPrefix={ID_PREFIX} draft={draft} onChange={onChange} />
    </fieldset>
  );
}
