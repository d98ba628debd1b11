/*
 * Opens a recorded expense in the receipt dialog and hands the corrected form to onSave, keeping
 * the edits in its own state until then.
 */
import { type ExpenseForm, expenseFormOf } from '@core/accounting/expense-form';
import { formatMoney } from '@screens/base/format';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExpenseDialog } from './expense-dialog';
import { type Payees, withFormerPayee } from './payees';

type CorrectExpenseProps = {
  expense: ExpenseDto;
  payees: Payees;
  isSaving: boolean;
  onSave: (form: ExpenseForm) => Promise<unknown>;
  onClose: () => void;
};

export function CorrectExpense({ expense, isSaving, onSave, onClose, ...offered }: CorrectExpenseProps) {
  const { t } = useTranslation();
  // Filled from the expense once, on mounting; a later change of the prop doesn't overwrite what
  // was typed.
  const [typed, setTyped] = useState(() => expenseFormOf(expense));
  const { employeeId, employeeName } = expense;
  // The expense's own payee is passed along with those on offer; without a known name it shows as
  // a dash.
  const payees = withFormerPayee(
    offered.payees,
    employeeId ? { id: employeeId, name: employeeName ?? '—' } : null,
  );
  // The id is looked up for both display and saving, while typed keeps the one it had.
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  return (
    <ExpenseDialog
      title={t('preacc.correct.title')}
      form={form}
      onChange={(changed) => setTyped((now) => ({ ...now, ...changed }))}
      payees={payees.list}
      isSaving={isSaving}
      saveLabel={t('preacc.correct.save', { total: formatMoney(form.amountKurus) })}
      onSave={() => onSave(form)}
      onClose={onClose}
    >
      <p className="mr-auto text-xs text-dim">{t('preacc.correct.note')}</p>
    </ExpenseDialog>
  );
}
