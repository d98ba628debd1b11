import {
  buildExpenseInput,
  expenseFormIsValid,
  newExpense,
  nextReceipt,
  reopenedExpense,
} from '@core/accounting/expense-form';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { InvalidFieldsContext } from '@screens/kit/form';
import { useLatest } from '@screens/kit/use-latest';
import type { CreateExpenseInput } from '@shared/records/accounting/expenses';
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExpenseDialog } from './expense-dialog';
import type { Payees } from './payees';

type AddExpenseProps = {
  isOpen: boolean;
  today: string;
  payees: Payees;
  isSaving: boolean;
  // Both answer whether it was saved; the second sends nothing.
  onSave: (input: CreateExpenseInput) => Promise<boolean>;
  wasSaved: (input: CreateExpenseInput) => Promise<boolean>;
  onClose: () => void;
};

// What was typed and not saved is still there when it opens again.
export function AddExpense({ isOpen, today, payees, isSaving, onSave, wasSaved, onClose }: AddExpenseProps) {
  const { t } = useTranslation();
  const [typed, setTyped] = useState(() => newExpense(today));
  const [count, setCount] = useState(0);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    setCount(0);
    if (isOpen) setTyped(reopenedExpense(typed, today));
  }
  const latest = useLatest(typed);
  if (!isOpen) return null;
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  async function save(send = onSave) {
    if (!(await send(buildExpenseInput(form)))) return false;
    const now = latest.current;
    setTyped(nextReceipt(now, typed));
    // Whoever types the next amount already goes on with it.
    if (now.amountKurus === typed.amountKurus) setCount((before) => before + 1);
    return true;
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={(changed) => setTyped((now) => ({ ...now, ...changed }))}
      receipt={count}
      payees={payees.list}
      isSaving={isSaving}
      saveLabel={t('preacc.saveExpense', { total: formatMoney(form.amountKurus) })}
      onSave={async () => (await save()) && onClose()}
      onClose={() => {
        onClose();
        save(wasSaved);
      }}
    >
      <SaveAndNext disabled={isSaving || !expenseFormIsValid(form)} onPress={() => save()} />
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
