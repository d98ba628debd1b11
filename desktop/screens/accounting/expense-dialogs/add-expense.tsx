import {
  buildExpenseInput,
  type ExpenseForm,
  expenseFormIsValid,
  newExpense,
  nextReceipt,
  reopenedExpense,
} from '@core/accounting/expense-form';
import { changedFields } from '@core/changed-fields';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { enterAnew } from '@screens/kit/focus';
import { InvalidFieldsContext } from '@screens/kit/form';
import { useLatest } from '@screens/kit/use-latest';
import { showInWindow } from '@screens/kit/window-toast';
import type { CreateExpenseInput } from '@shared/records/accounting/expenses';
import { useContext, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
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
  const latest = useLatest(typed);
  const amount = useRef<HTMLInputElement>(null);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setTyped(reopenedExpense(typed, today));
  }
  if (!isOpen) return null;
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  // The amount's field keeps its text until it is left.
  function show(receipt: ExpenseForm) {
    if (receipt.amountKurus !== latest.current.amountKurus) enterAnew(amount.current);
    flushSync(() => setTyped(receipt));
  }

  async function save(send = onSave) {
    if (!(await send(buildExpenseInput(form)))) return false;
    show(nextReceipt(latest.current, typed));
    return true;
  }

  // The next receipt begins with the press. One that isn't saved comes back, but for what was typed since.
  async function saveAndGoOn() {
    const next = nextReceipt(typed, typed);
    show(next);
    amount.current?.focus();
    if (await onSave(buildExpenseInput(form))) return;
    const since = changedFields(next, latest.current);
    show({ ...typed, ...since });
    // The error doesn't say whose it is, and its answer may only have been lost.
    if (since.amountKurus)
      showInWindow(t('preacc.expenseUnsure', { amount: formatMoney(typed.amountKurus) }), 'warn');
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={(changed) => setTyped((now) => ({ ...now, ...changed }))}
      amountField={amount}
      payees={payees.list}
      isSaving={isSaving}
      saveLabel={t('preacc.saveExpense', { total: formatMoney(form.amountKurus) })}
      onSave={async () => (await save()) && onClose()}
      onClose={() => {
        onClose();
        save(wasSaved);
      }}
    >
      <SaveAndNext disabled={isSaving || !expenseFormIsValid(form)} onPress={saveAndGoOn} />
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
