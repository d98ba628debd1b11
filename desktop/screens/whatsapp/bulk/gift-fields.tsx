/*
 * Draws the gift part of a bulk message: a switch and, while it is on, the kind and its text
 * fields. It keeps no state: values come from `draft`, and each change goes up through `onChange`.
 * The numbers stay text exactly as typed, and `wrong` says which field to mark.
 */
import type { BulkDraft, GiftField } from '@core/whatsapp/bulk-message';
import { Field } from '@screens/kit/field';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import { TextInput } from '@screens/kit/text-input';
import { WINBACK_GIFT_KINDS } from '@shared/records/winback/winback-campaigns';
import { useTranslation } from 'react-i18next';

type GiftFieldsProps = {
  draft: BulkDraft;
  /**
   * One field at most is marked at a time; null marks none.
   */
  wrong: GiftField | null;
  readOnly: boolean;
  /**
   * Gets only the keys that changed, so the parent has to merge them into the draft. A change of
   * kind sends `giftKind` alone and leaves the text typed for the other kind as it was.
   */
  onChange: (changes: Partial<BulkDraft>) => void;
};

// What a customer gets off the next order, in thanks for coming back.
export function GiftFields({ draft, wrong, readOnly, onChange }: GiftFieldsProps) {
  const { t } = useTranslation();

  // `name` is compared with `wrong`, while `text` is the key in the draft: typing 15 as the
  // percentage sends `{ giftPercentText: '15' }`. The `|| undefined` drops the aria attribute
  // altogether when the field is fine.
  const field = (name: GiftField, text: `${GiftField}Text`, label: string, mode: 'numeric' | 'decimal') => (
    <Field label={label}>
      <TextInput
        size="sm"
        inputMode={mode}
        aria-invalid={wrong === name || undefined}
        placeholder={name === 'giftMinBasket' ? '0' : undefined}
        value={draft[text]}
        onChange={(typed) => onChange({ [text]: typed })}
      />
    </Field>
  );

  return (
    <div className="flex flex-col gap-3">
      <Field inline label={t('whatsapp.admin.bulk.gift.on')}>
        <Switch
          checked={draft.giftEnabled}
          disabled={readOnly}
          onCheckedChange={(giftEnabled) => onChange({ giftEnabled })}
        />
      </Field>
      {draft.giftEnabled && (
        <>
          <Segmented
            label={t('whatsapp.admin.bulk.gift.kind')}
            options={WINBACK_GIFT_KINDS.map((value) => ({
              value,
              label: t(`whatsapp.admin.bulk.gift.kinds.${value}`),
            }))}
            value={draft.giftKind}
            onChange={(giftKind) => onChange({ giftKind })}
            className="max-xl:gap-0 max-xl:*:px-1!"
          />
          <div className="grid grid-cols-3 items-end gap-2">
            {draft.giftKind === 'percent' &&
              field('giftPercent', 'giftPercentText', t('whatsapp.admin.bulk.gift.percent'), 'numeric')}
            {draft.giftKind === 'amount' &&
              field('giftAmount', 'giftAmountText', t('whatsapp.admin.bulk.gift.amount'), 'decimal')}
            {field('giftValidDays', 'giftValidDaysText', t('whatsapp.admin.bulk.gift.validDays'), 'numeric')}
            {field('giftMinBasket', 'giftMinBasketText', t('whatsapp.admin.bulk.gift.minBasket'), 'decimal')}
          </div>
        </>
      )}
    </div>
  );
}
