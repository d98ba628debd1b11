import { Button } from '@screens/kit/button';
import type { Ref } from 'react';
import { useTranslation } from 'react-i18next';
import type { CallerAddressDraft } from './caller-address-draft';
import { CallerAddressFields, type ChangeDraft } from './caller-address-fields';

const ID_PREFIX = 'add-addr';
export const ADD_ADDRESS_INPUT_ID = `${ID_PREFIX}-address`;

type CallerAddressBoxProps = {
  ref: Ref<HTMLElement>;
  draft: CallerAddressDraft;
  onChange: ChangeDraft;
  onCancel: () => void;
};

export function CallerAddressBox({ ref, draft, onChange, onCancel }: CallerAddressBoxProps) {
  const { t } = useTranslation();
  return (
    <section ref={ref} className="mt-2 flex flex-col gap-3 border-t pt-3">
      <div className="flex items-center justify-between">
        <h4 className="font-semibold">{t('callPopup.newAddress')}</h4>
        <Button variant="link" size="xs" onClick={onCancel}>
          {t('common.cancel')}
        </Button>
      </div>
      <CallerAddressFields idPrefix={ID_PREFIX} draft={draft} onChange={onChange} />
    </section>
  );
}
