import {
  buildExpenseInput,
  type ExpenseForm,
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
import { useContext, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ExpenseDialog } from './expense-dialog';
import type { Payees } from './payees';

type AddExpenseProps = {
  isOpen: boolean;
  today: string;
  payees: Payees;
  isSaving: boolean;
  // Both answer what was saved: maybe one before it, whose answer had been lost. The second sends nothing.
  onSave: (input: CreateExpenseInput) => Promise<CreateExpenseInput | null>;
  settle: () => Promise<CreateExpenseInput | null>;
  onClose: () => void;
};

// What was typed and not saved is still there when it opens again.
export function AddExpense({ isOpen, today, payees, isSaving, onSave, settle, onClose }: AddExpenseProps) {
  const { t } = useTranslation();
  const [typed, setTyped] = useState(() => newExpense(today));
  const [count, setCount] = useState(0);
  // The receipts on their way, each behind the one before, and those that weren't saved while the next was typed.
  const [sending, setSending] = useState<Promise<unknown> | null>(null);
  const unsaved = useRef<ExpenseForm[]>([]);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    setCount(0);
    if (isOpen) setTyped(reopenedExpense(typed, today));
  }
  const latest = useLatest(typed);
  if (!isOpen) return null;
  // While receipts are on their way, the next can be sent behind them.
  const isResting = isSaving && !sending;
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  // Whether this receipt was saved. Where one before it turns out to be, that one is cleared here, and this one sent.
  async function isSaved(send: typeof onSave): Promise<boolean> {
    const saved = await send(buildExpenseInput(form));
    const isIt = (each: ExpenseForm) => JSON.stringify(buildExpenseInput(each)) === JSON.stringify(saved);
    if (isIt(form)) return true;
    const index = unsaved.current.findIndex(isIt);
    if (index >= 0) unsaved.current.splice(index, 1);
    else if (isIt(latest.current)) goOn();
    else return false;
    return isSaved(send);
  }

  async function save(send = onSave) {
    // Nothing else is sent behind this one, also if the dialog is closed and opened again.
    setSending(null);
    await Promise.allSettled([sending]);
    if (!(await isSaved(send))) return false;
    const returned = unsaved.current.shift();
    if (returned) {
      begin(returned);
      return false;
    }
    const now = latest.current;
    setTyped(nextReceipt(now, typed));
    // Whoever types the next amount already goes on with it.
    if (now.amountKurus === typed.amountKurus) setCount((before) => before + 1);
    return true;
  }

  function begin(receipt: ExpenseForm) {
    setTyped(receipt);
    setCount((before) => before + 1);
  }

  const goOn = () => begin(unsaved.current.shift() ?? nextReceipt(typed, typed));

  // Hands are at the next receipt before the cloud has answered. One that wasn't saved comes back once the form is free.
  async function saveAndGoOn() {
    goOn();
    const saving = Promise.allSettled([sending]).then(() => isSaved(onSave));
    setSending(saving);
    if (await saving.finally(() => setSending((now) => (now === saving ? null : now)))) return;
    if (latest.current.amountKurus > 0) unsaved.current.push(typed);
    else begin(typed);
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={(changed) => setTyped((now) => ({ ...now, ...changed }))}
      receipt={count}
      payees={payees.list}
      isSaving={isResting}
      saveLabel={t('preacc.saveExpense', { total: formatMoney(form.amountKurus) })}
      onSave={async () => (await save()) && onClose()}
      onClose={() => {
        onClose();
        save(settle);
      }}
    >
      <SaveAndNext disabled={isResting || !expenseFormIsValid(form)} onPress={saveAndGoOn} />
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
