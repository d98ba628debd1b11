/*
 * Draws the receipt form shared by entering and correcting an expense. The values belong to the
 * caller: a field reports its change through onChange, and the caller passes the merged form back.
 * Category and payment status decide which fields show, and the form's validity decides whether it
 * can be submitted. The one thing remembered here is the due day as it was typed, because moving
 * the expense's day can change what that day means.
 */
import { CATEGORY_ORDER, needsEmployee, noteRequiredFor } from '@core/accounting/expense-categories';
import { type ExpenseForm, expenseFormIsValid, VAT_RATES, vatKurusOf } from '@core/accounting/expense-form';
import { comingDay, pastDay } from '@core/typed-day';
import { formatMoney } from '@screens/base/format';
import { DateInput } from '@screens/kit/date-input';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { NamedOptions, Options } from '@screens/kit/options';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import { EXPENSE_PAID_VIA, EXPENSE_TEXT_MAX } from '@shared/records/accounting/expenses';
import { type ReactNode, type Ref, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { Payee } from './payees';

type ExpenseDialogProps = {
  title: string;
  form: ExpenseForm;
  /**
   * Gets the changed fields alone, sometimes two at once, for the caller to merge into the form.
   */
  onChange: (changed: Partial<ExpenseForm>) => void;
  payees: readonly Payee[];
  isSaving: boolean;
  saveLabel: string;
  onSave: () => Promise<unknown>;
  onClose: () => void;
  /**
   * Lets the caller reach the amount's input, as when a new receipt is begun and the focus has to
   * return there. Correcting an expense goes without it.
   */
  amountField?: Ref<HTMLInputElement>;
  // Stands beside the button that saves.
  children: ReactNode;
};

// A receipt, as it is entered or put right.
export function ExpenseDialog({ form, onChange, isSaving, ...dialog }: ExpenseDialogProps) {
  const { t } = useTranslation();
  // Switching between paid and unpaid changes isPaid alone. The way of paying and the due day keep
  // their values in the form while their field is hidden, and show again on switching back.
  const { category, amountKurus, vatRate, isPaid, employeeId, spentOn, dueOn } = form;
  const vatKurus = vatKurusOf(amountKurus, vatRate);
  // The payee field shows only for categories that need one. Picking another category doesn't
  // clear employeeId here, so the choice is still there on coming back.
  const hasEmployee = needsEmployee(category);
  // An expense may carry a rate that isn't on offer. It is added at the end, as the select would
  // otherwise have no option for its own value: if VAT_RATES lacked 8, a receipt with 8 would list
  // it last. Once another rate is picked, the added one is gone from the list.
  const rates = VAT_RATES.some((rate) => rate === vatRate) ? VAT_RATES : [...VAT_RATES, vatRate];

  // Its year goes by the expense's own day, which staff may not have put right yet.
  const typedDue = useRef('');

  // Gives the text fields their common props. The name has to be a key of EXPENSE_TEXT_MAX, which
  // ties the value, the change and the length limit to the same field.
  const text = (name: keyof typeof EXPENSE_TEXT_MAX) => ({
    value: form[name],
    onChange: (value: string) => onChange({ [name]: value }),
    maxLength: EXPENSE_TEXT_MAX[name],
    // Whoever types while the last receipt is being saved means the next one.
    isReplaced: isSaving,
  });

  return (
    <Modal title={dialog.title} onClose={dialog.onClose} className="w-150">
      <Form onSubmit={dialog.onSave}>
        <div className="grid grid-cols-2 items-start gap-x-3 gap-y-4">
          <Field label={t('preacc.category')} className="col-span-2">
            <Select value={category} onChange={(picked) => onChange({ category: picked })}>
              <Options values={CATEGORY_ORDER} text={(each) => t(`expenseCategory.${each}`)} />
            </Select>
          </Field>
          <Field label={t('preacc.amount')}>
            <MoneyInput
              ref={dialog.amountField}
              autoFocus
              valueKurus={amountKurus}
              onChangeKurus={(kurus) => onChange({ amountKurus: kurus })}
            />
          </Field>
          <Field
            label={t('preacc.vat')}
            hint={vatKurus > 0 && t('preacc.vatIncluded', { amount: formatMoney(vatKurus) })}
          >
            <Select value={String(vatRate)} onChange={(rate) => onChange({ vatRate: Number(rate) })}>
              <Options
                values={rates}
                text={(rate) => (rate === 0 ? t('preacc.vatNone') : t('preacc.vatRate', { rate }))}
              />
            </Select>
          </Field>
          <Field label={t('preacc.description')} className="col-span-2">
            <TextInput {...text('title')} placeholder={t('preacc.descriptionPlaceholder')} />
          </Field>
          <Field label={t('preacc.vendor')}>
            <TextInput {...text('vendor')} />
          </Field>
          <Field label={t('preacc.documentNo')}>
            <TextInput {...text('documentNo')} />
          </Field>
          <Field label={t('preacc.paidStatus')}>
            <Segmented
              options={[
                { value: true, label: t('preacc.paid') },
                { value: false, label: t('preacc.unpaid') },
              ]}
              value={isPaid}
              onChange={(picked) => onChange({ isPaid: picked })}
              className="w-fit"
            />
          </Field>
          {isPaid ? (
            <Field label={t('preacc.paidVia')}>
              <Select value={form.paidVia} onChange={(paidVia) => onChange({ paidVia })}>
                <Options values={EXPENSE_PAID_VIA} text={(way) => t(`paidVia.${way}`)} />
              </Select>
            </Field>
          ) : (
            <Field label={t('preacc.dueOn')}>
              <DateInput
                value={dueOn}
                min={spentOn}
                meant={(day) => {
                  // Kept before it is interpreted, because the day that goes into the form has
                  // already been fitted to the present spentOn. A ref will do, as nothing on
                  // screen depends on it.
                  typedDue.current = day;
                  return comingDay(day, spentOn);
                }}
                onChange={(day) => onChange({ dueOn: day })}
                className="w-full"
              />
            </Field>
          )}
          <Field label={t('preacc.table.date')} className={hasEmployee ? undefined : 'col-span-2'}>
            {/* There is no expense without a day. */}
            <DateInput
              value={spentOn}
              meant={pastDay}
              onChange={(day) => {
                // Emptying the field reports no day. Ignoring that leaves the last day in the
                // form.
                if (!day) return;
                // The due day is worked out anew from what was typed, not from the earlier result,
                // which was fitted to the old day. It needs both a due day in the form and a typed
                // one: a cleared due day isn't brought back, and one that came with the expense
                // and wasn't typed here stays as it is. In those cases the spread below adds
                // nothing.
                const due = dueOn && typedDue.current && { dueOn: comingDay(typedDue.current, day) };
                // Both days go in one change, so the form never holds the new day beside a due day
                // reckoned from the old one.
                onChange({ spentOn: day, ...due });
              }}
              className="w-full"
            />
          </Field>
          {hasEmployee && (
            <Field label={t('preacc.employee')}>
              <Select value={employeeId} onChange={(id) => onChange({ employeeId: id })}>
                <option value="">{t('preacc.employeeNone')}</option>
                <NamedOptions rows={dialog.payees} />
              </Select>
            </Field>
          )}
          <Field
            label={t(noteRequiredFor(category) ? 'preacc.noteRequired' : 'preacc.note')}
            className="col-span-2"
          >
            <TextInput {...text('note')} />
          </Field>
        </div>
        <ActionRow className="items-center">
          {dialog.children}
          <SubmitButton disabled={isSaving || !expenseFormIsValid(form)}>{dialog.saveLabel}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
