/*
 * Draws the fields of an employee's card and holds no state of its own: what is shown comes from
 * the form, and what is typed goes straight back through onChange. The wage is one amount whose
 * label and hint follow the pay type, so the form needs no second field for a salary. Whatever is
 * passed as children lands in the same two-column grid, between the name and the position.
 */
import type { EmployeeForm } from '@core/accounting/employee-cards';
import { DateInput } from '@screens/kit/date-input';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import { TextInput } from '@screens/kit/text-input';
import { EMPLOYEE_PAY_TYPES, EMPLOYEE_TEXT_MAX } from '@shared/records/accounting/employees';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type EmployeeFieldsProps = {
  form: EmployeeForm;
  /**
   * Gets just the field that changed, such as { phone: '0532' }, so the holder of the form must
   * merge it into the rest and not put it in the form's place.
   */
  onChange: (changed: Partial<EmployeeForm>) => void;
  /**
   * Locks all the fields, the name included. It doesn't reach the children: whoever passes them
   * has to lock them too.
   */
  disabled?: boolean;
  autoFocus?: boolean;
  // The name is another record's.
  isNameFixed?: boolean;
  // Stands below the name.
  children?: ReactNode;
};

export function EmployeeFields({
  form,
  onChange,
  disabled = false,
  autoFocus = false,
  isNameFixed = false,
  children,
}: EmployeeFieldsProps) {
  const { t } = useTranslation();
  // Switching the type leaves wageKurus as it is: 120,000 kuruş a day reads as 120,000 a month
  // until someone types another amount. Any type but DAILY gets the monthly label and hint.
  const { payType } = form;
  return (
    <div className="grid grid-cols-2 items-start gap-x-3 gap-y-4">
      <Field label={t('preacc.name')} className="col-span-2">
        <TextInput
          autoFocus={autoFocus}
          value={form.name}
          onChange={(name) => onChange({ name })}
          disabled={disabled || isNameFixed}
        />
      </Field>
      {children}
      <Field label={t('preacc.position')}>
        <TextInput
          value={form.position}
          onChange={(position) => onChange({ position })}
          placeholder={t('preacc.positionPlaceholder')}
          maxLength={EMPLOYEE_TEXT_MAX.position}
          disabled={disabled}
        />
      </Field>
      <Field label={t('preacc.phone')}>
        <TextInput
          type="tel"
          value={form.phone}
          onChange={(phone) => onChange({ phone })}
          placeholder={t('preacc.phonePlaceholder')}
          maxLength={EMPLOYEE_TEXT_MAX.phone}
          disabled={disabled}
        />
      </Field>
      <Field label={t('preacc.payType')} className="col-span-2">
        <Segmented
          options={EMPLOYEE_PAY_TYPES.map((value) => ({ value, label: t(`payType.${value}`) }))}
          value={payType}
          onChange={(picked) => onChange({ payType: picked })}
          disabled={disabled}
          className="w-fit"
        />
      </Field>
      <Field
        label={t(payType === 'DAILY' ? 'preacc.dailyWageLabel' : 'preacc.monthlySalaryLabel')}
        hint={t(payType === 'DAILY' ? 'preacc.wageHintDaily' : 'preacc.wageHintMonthly')}
      >
        <MoneyInput
          valueKurus={form.wageKurus}
          onChangeKurus={(wageKurus) => onChange({ wageKurus })}
          disabled={disabled}
        />
      </Field>
      <Field label={t('preacc.startedOn')}>
        <DateInput
          value={form.startedOn}
          onChange={(startedOn) => onChange({ startedOn })}
          disabled={disabled}
          className="w-full"
        />
      </Field>
      <Field inline label={t('preacc.sgkLabel')} hint={t('preacc.sgkHint')} className="col-span-2">
        <Switch checked={form.sgk} onCheckedChange={(sgk) => onChange({ sgk })} disabled={disabled} />
      </Field>
    </div>
  );
}
