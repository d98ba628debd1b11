/*
 * Draws the form for the cover charge and the service percentage of a table. The drafts, the
 * checks and the saving come in through charges, so the state belongs to whoever calls
 * useTableCharges. Typing changes the drafts only, and submitting the form stores them.
 */
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { MoneyInput } from '@screens/kit/money-input';
import { PercentInput } from '@screens/kit/number-input';
import { SettingsCard } from '@screens/kit/settings-card';
import { SERVICE_MAX_PERCENT } from '@shared/records/tables/table-charges';
import { useTranslation } from 'react-i18next';
import type { TableChargesState } from './use-table-charges';

export function TableChargesCard({ charges }: { charges: TableChargesState }) {
  const { t } = useTranslation();
  const { coverPerPersonKurus, setCover, servicePercent, setService, isLocked, isTooMuch, isDirty, save } =
    charges;
  // An emptied percentage counts as 0, so clearing the field means no service charge. A figure
  // above the limit shows the error with the limit in it and disables the button, as do a lock and
  // drafts equal to what is stored. The error sits under one field, and self-start keeps both
  // fields aligned at the top.
  return (
    <SettingsCard title={t('settings.tableCharges.title')}>
      <Form onSubmit={save} className="py-2.5">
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
            disabled={isLocked || isTooMuch || !isDirty}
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
