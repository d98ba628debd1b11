/*
 * Draws the input fields of a pricing rule. It holds no state: each field shows its part of the
 * draft and passes a change to edit, which merges it into what was typed before. The draft then
 * comes back from usePricing together with newly calculated prices.
 */
import { PCT_FIELDS, parseNum, ROUNDING_LABEL } from '@core/platforms/pricing';
import { Affix } from '@screens/kit/affix';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { OptionalMoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextInput } from '@screens/kit/text-input';
import { TypedInput } from '@screens/kit/typed-input';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { PRICE_ROUNDINGS } from '@shared/records/integrations/platform-pricing';
import { useTranslation } from 'react-i18next';
import type { Pricing } from './use-pricing';

/**
 * Turns parseNum's NaN into undefined, which tells TypedInput that the text is no number yet. No
 * range is checked here; enteredRule decides in usePricing whether the draft as a whole can be
 * used.
 */
function readPercent(text: string): number | undefined {
  const percent = parseNum(text);
  return Number.isNaN(percent) ? undefined : percent;
}

type RuleFieldsProps = { pricing: Pricing; platform: Platform; isLocked: boolean };

/**
 * Only three parts of the pricing object are used; saving and pushing stay with the dialog.
 */
export function RuleFields({ pricing: { view, draft, edit }, platform, isLocked }: RuleFieldsProps) {
  // Percentages are written with a decimal comma, so 12.5 appears as "12,5". An emptied fixed
  // amount becomes 0, which keeps a number in the draft. The chain menu field exists only for
  // GETIR, where a push is held back until it is filled in. The switch appears only if the
  // platform takes pushed prices; otherwise a hint stands in its place.
  const { t } = useTranslation();
  return (
    <>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(168px,1fr))] items-end gap-3">
        {PCT_FIELDS.map((field) => (
          <Field key={field} label={t(`integrations.pricing.field.${field}`)}>
            <Affix end sign="%">
              <TypedInput
                size="sm"
                inputMode="decimal"
                example="12,5"
                value={draft[field]}
                onChange={(percent) => edit({ [field]: percent })}
                read={readPercent}
                write={(percent) => String(percent).replace('.', ',')}
                disabled={isLocked}
                className="text-right font-semibold"
              />
            </Affix>
          </Field>
        ))}
        <Field label={t('integrations.pricing.field.fixed')}>
          <Affix end sign="₺">
            <OptionalMoneyInput
              size="sm"
              valueKurus={draft.fixedKurus}
              onChangeKurus={(kurus) => edit({ fixedKurus: kurus ?? 0 })}
              disabled={isLocked}
            />
          </Affix>
        </Field>
        {platform === 'GETIR' && (
          <Field label={t('integrations.pricing.field.chainMenuId')}>
            <TextInput
              size="sm"
              autoComplete="off"
              value={draft.chainMenuId ?? ''}
              onChange={(chainMenuId) => edit({ chainMenuId })}
              disabled={isLocked}
            />
          </Field>
        )}
        <Field label={t('integrations.pricing.rounding')} className="col-span-2">
          <Segmented
            options={PRICE_ROUNDINGS.map((value) => ({ value, label: ROUNDING_LABEL[value] }))}
            value={draft.rounding}
            onChange={(rounding) => edit({ rounding })}
            disabled={isLocked}
          />
        </Field>
      </div>
      {view?.pricePush ? (
        <SwitchRow
          label={t('integrations.pricing.enable')}
          checked={draft.enabled}
          onCheckedChange={(enabled) => edit({ enabled })}
          disabled={isLocked}
        />
      ) : (
        <Hint>{t('integrations.pricing.noPush')}</Hint>
      )}
    </>
  );
}
