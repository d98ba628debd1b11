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
import { type RefObject, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExpenseDialog } from './expense-dialog';
import type { Payees } from './payees';

type AddExpenseProps = {
  // It outlives the dialog: what was typed and not saved is still there when it opens again.
  receipt: RefObject<ExpenseForm>;
  payees: Payees;
  isSaving: boolean;
  // Answers whether it was saved.
  onSave: (input: CreateExpenseInput) => Promise<boolean>;
  onClose: () => void;
};

export function AddExpense({ receipt, payees, isSaving, onSave, onClose }: AddExpenseProps) {
  const { t } = useTranslation();
  const [count, setCount] = useState(0);
  const [typed, setTyped] = useState(() => receipt.current);
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  function keep(changed: ExpenseForm) {
    receipt.current = changed;
    setTyped(changed);
  }

  async function save(goOn: () => void) {
    if (!(await onSave(buildExpenseInput(form)))) return;
    keep(nextReceipt(receipt.current));
    goOn();
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={(changed) => keep({ ...receipt.current, ...changed })}
      receipt={count}
      payees={payees.list}
      isSaving={isSaving}
      saveLabel={t('preacc.saveExpense', { total: formatMoney(form.amountKurus) })}
      onSave={() => save(onClose)}
      onClose={onClose}
    >
      <SaveAndNext
        disabled={isSaving || !expenseFormIsValid(form)}
        onPress={() => save(() => setCount((before) => before + 1))}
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
