import { changedFields } from '@core/changed-fields';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { MoneyInput } from '@screens/kit/money-input';
import { PercentInput } from '@screens/kit/number-input';
import { SettingsCard } from '@screens/kit/settings-card';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { SERVICE_MAX_PERCENT } from '@shared/records/tables/table-charges';
import { useTranslation } from 'react-i18next';

// What a table's bill carries besides its dishes.
export function TableChargesCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const stored = settings.tableCharges;
  const [coverPerPersonKurus, setCover] = useDraftOf(stored.coverPerPersonKurus);
  const [servicePercent, setService] = useDraftOf(stored.servicePercent);
  const changed = changedFields(stored, { coverPerPersonKurus, servicePercent });
  const isTooMuch = servicePercent > SERVICE_MAX_PERCENT;

  return (
    <SettingsCard title={t('settings.tableCharges.title')}>
      <Form
        onSubmit={() =>
          !isTooMuch && save(({ tableCharges }) => ({ tableCharges: { ...tableCharges, ...changed } }))
        }
        className="py-2.5"
      >
        <div className="flex items-end gap-3">
          <Field label={t('settings.tableCharges.cover')} className="w-40 self-start">
            <MoneyInput
              size="sm"
              disabled={isLocked}
              valueKurus={coverPerPersonKurus}
              onChangeKurus={setCover}
            />
          </Field>
          <Field
            label={t('settings.tableCharges.service')}
            error={isTooMuch && t('settings.tableCharges.tooMuch', { max: SERVICE_MAX_PERCENT })}
            className="w-40 self-start"
          >
            <PercentInput
              size="sm"
              disabled={isLocked}
              value={servicePercent}
              onChange={(percent) => setService(percent ?? 0)}
            />
          </Field>
          <SubmitButton
            variant="outline"
            size="sm"
            disabled={isLocked || isTooMuch || Object.keys(changed).length === 0}
            className="ml-auto"
          >
            {t('common.save')}
          </SubmitButton>
        </div>
        <Hint>{t('settings.tableCharges.hint')}</Hint>
      </Form>
    </SettingsCard>
  );
}
