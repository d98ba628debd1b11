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
import { enterAnew } from '@screens/kit/focus';
import { InvalidFieldsContext } from '@screens/kit/form';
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
  // All of them in their order: those that came after a press belong to the next receipt.
  const changes = useRef<Partial<ExpenseForm>[]>([]);
  const amount = useRef<HTMLInputElement>(null);
  // The amount that wasn't saved, where the next one was typed over it.
  const [lostKurus, setLostKurus] = useState<number | null>(null);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setTyped(reopenedExpense(typed, today));
  }
  if (!isOpen) return null;
  const form = { ...typed, employeeId: payees.idOf(typed.employeeId) };

  function change(changed: Partial<ExpenseForm>) {
    changes.current.push(changed);
    setTyped((now) => ({ ...now, ...changed }));
  }

  async function save(send = onSave) {
    const earlier = changes.current.length;
    const isSaved = await send(buildExpenseInput(form));
    const since: Partial<ExpenseForm> = Object.assign({}, ...changes.current.slice(earlier));
    const isNextTyped = since.amountKurus !== undefined;
    setLostKurus(!isSaved && isNextTyped ? form.amountKurus : null);
    if (!isSaved) return false;
    flushSync(() => setTyped((now) => nextReceipt(now, since)));
    // The field still shows the last amount. Hands that type the next one there go on.
    if (!isNextTyped) enterAnew(amount.current);
    return true;
  }

  return (
    <ExpenseDialog
      title={t('preacc.entry.title')}
      form={form}
      onChange={change}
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
      {lostKurus !== null && (
        <p role="alert" className="mr-auto text-xs text-err">
          {t('preacc.expenseNotAdded', { amount: formatMoney(lostKurus) })}
        </p>
      )}
      <SaveAndNext
        disabled={isSaving || !expenseFormIsValid(form)}
        onPress={() => {
          save();
          amount.current?.focus();
        }}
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
