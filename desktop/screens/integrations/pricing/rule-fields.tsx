import { isUnreadable, PCT_FIELDS, ROUNDING_LABEL } from '@core/platforms/pricing';
import { Affix } from '@screens/kit/affix';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { Segmented } from '@screens/kit/segmented';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextInput } from '@screens/kit/text-input';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { PRICE_ROUNDINGS } from '@shared/records/integrations/platform-pricing';
import { useTranslation } from 'react-i18next';
import type { Pricing } from './use-pricing';

type RuleFieldsProps = { pricing: Pricing; platform: Platform; isLocked: boolean };

export function RuleFields({ pricing: { view, draft, edit }, platform, isLocked }: RuleFieldsProps) {
  const { t } = useTranslation();
  return (
    <>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(168px,1fr))] items-end gap-3">
        {([...PCT_FIELDS, 'fixed'] as const).map((field) => (
          <Field key={field} label={t(`integrations.pricing.field.${field}`)}>
            <Affix end sign={field === 'fixed' ? '₺' : '%'}>
              <TextInput
                size="sm"
                inputMode="decimal"
                autoComplete="off"
                aria-invalid={isUnreadable(field, draft[field]) || undefined}
                value={draft[field]}
                onChange={(text) => edit({ [field]: text })}
                disabled={isLocked}
                className="text-right font-semibold"
              />
            </Affix>
          </Field>
        ))}
        {platform === 'GETIR' && (
          <Field label={t('integrations.pricing.field.chainMenuId')}>
            <TextInput
              size="sm"
              autoComplete="off"
              value={draft.chainMenuId}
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
