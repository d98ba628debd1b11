import {
  buildExpenseInput,
  type ExpenseForm,
  expenseFormIsValid,
  nextReceipt,
} from '@core/accounting/expense-form';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { InvalidFieldsContext } from '@screens/kit/form';
import type { CreateExpenseInput } from '@shared/records/accounting/expenses';
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExpenseDialog } from './expense-dialog';
import type { Payees } from './payees';

type AddExpenseProps = {
  // It outlives the dialog: what was typed and not saved is still there when it opens again.
  form: ExpenseForm;
  onChange: (change: (form: ExpenseForm) => ExpenseForm) => void;
  payees: Payees;
  isSaving: boolean;
  // Answers whether it was saved.
  onSave: (input: CreateExpenseInput) => Promise<boolean>;
  onClose: () => void;
};

export function AddExpense({ onChange, payees, isSaving, onSave, onClose, ...typed }: AddExpenseProps) {
  const { t } = useTranslation();
  const [receipt, setReceipt] = useState(0);
  const form = { ...typed.form, employeeId: payees.idOf(typed.form.employeeId) };

  async function save(goOn: () => void) {
    if (!(await onSave(buildExpenseInput(form)))) return;
    onChange(nextReceipt);
    goOn();
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={(changed) => onChange((now) => ({ ...now, ...changed }))}
      receipt={receipt}
      payees={payees.list}
      isSaving={isSaving}
      saveLabel={t('preacc.saveExpense', { total: formatMoney(form.amountKurus) })}
      onSave={() => save(onClose)}
      onClose={onClose}
    >
      <SaveAndNext
        disabled={isSaving || !expenseFormIsValid(form)}
        onPress={() => save(() => setReceipt((count) => count + 1))}
      />
    </ExpenseDialog>
  );
}

// It submits nothing, so that Enter saves and closes.
function SaveAndNext({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { count: unreadable } = useContext(InvalidFieldsContext);
  return (
    <Button variant="outline" disabled={disabled || unreadable > 0} onClick={onPress}>
      {t('preacc.entry.saveAndNext')}
    </Button>
  );
}
