/*
 * Shows the dialog that `open` names and binds it to the change that it saves. The parent owns
 * `open` and clears it through `onClose`. Correcting, paying, deleting and saving an opening pass
 * through `closeIfDone`, whereas `AddExpense` gets `addExpense` and `wasSaved` directly and closes
 * by itself.
 */
import { fullDateLabel } from '@core/accounting/expense-dates';
import { monthTitle } from '@core/reports/period-titles';
import { formatMoney } from '@screens/base/format';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { useTranslation } from 'react-i18next';
import { OpeningDialog } from './cash/opening-dialog';
import { AddExpense } from './expense-dialogs/add-expense';
import { CorrectExpense } from './expense-dialogs/correct-expense';
import { PayDialog } from './expense-dialogs/pay-dialog';
import type { Payees } from './expense-dialogs/payees';
import type { useChanges } from './use-changes';

/**
 * `kind` decides what has to come along, so a payment can't be opened without its expense. For
 * `addEmployee` this component shows no dialog.
 */
export type OpenDialog =
  | { kind: 'addExpense' | 'addEmployee' }
  | { kind: 'pay' | 'correct' | 'delete'; expense: ExpenseDto }
  // The month stays the one that it was opened for.
  | { kind: 'opening'; month: string; openingKurus: number };

type AccountDialogsProps = {
  open: OpenDialog | null;
  today: string;
  payees: Payees;
  changes: ReturnType<typeof useChanges>;
  onClose: () => void;
};

// Expenses and a month's opening, as staff enter and change them.
export function AccountDialogs({ open, today, payees, changes, onClose }: AccountDialogsProps) {
  const { t, i18n } = useTranslation();
  const { isBusy } = changes;

  // The change answers whether it was done. On false the dialog stays, and with it what staff have
  // entered, for another try.
  async function closeIfDone(change: Promise<boolean>) {
    if (await change) onClose();
  }

  // `AddExpense` is mounted even while it is closed, so its state can outlast a closing. The
  // others exist only while they are open and begin anew each time.
  return (
    <>
      <AddExpense
        isOpen={open?.kind === 'addExpense'}
        today={today}
        payees={payees}
        isSaving={isBusy}
        onSave={changes.addExpense}
        wasSaved={changes.wasSaved}
        onClose={onClose}
      />
      {open?.kind === 'correct' && (
        <CorrectExpense
          expense={open.expense}
          payees={payees}
          isSaving={isBusy}
          onSave={(form) => closeIfDone(changes.correctExpense(open.expense, form))}
          onClose={() => {
            // A correction whose answer was lost is still finished when staff leave the dialog:
            // `wasSaved` sees to that. The dialog closes first and doesn't wait for it.
            onClose();
            changes.wasSaved();
          }}
        />
      )}
      {open?.kind === 'pay' && (
        <PayDialog
          expense={open.expense}
          isSaving={isBusy}
          onPay={(paidVia) => closeIfDone(changes.payExpense(open.expense, paidVia))}
          onClose={onClose}
        />
      )}
      {open?.kind === 'delete' && (
        <ConfirmModal
          danger
          title={t('preacc.deleteConfirm.title')}
          message={t('preacc.deleteConfirm.message', {
            what: open.expense.title || t(`expenseCategory.${open.expense.category}`),
            amount: formatMoney(open.expense.amountKurus),
            date: fullDateLabel(open.expense.spentOn),
          })}
          confirmLabel={t('preacc.delete')}
          pending={isBusy}
          onClose={onClose}
          onConfirm={() => closeIfDone(changes.deleteExpense(open.expense))}
        />
      )}
      {open?.kind === 'opening' && (
        <OpeningDialog
          monthLabel={monthTitle(open.month, i18n.language)}
          firstKurus={open.openingKurus}
          isSaving={isBusy}
          onSave={(openingKurus) => closeIfDone(changes.saveOpening(open.month, openingKurus))}
          onClose={onClose}
        />
      )}
    </>
  );
}
