import { fullDateLabel, isOutsidePeriod } from '@core/accounting/expense-dates';
import { correctedExpense, type ExpenseForm, isExpenseOf } from '@core/accounting/expense-form';
import type { PeriodSelection } from '@core/reports/periods';
import { bookAsShown } from '@screens/base/book-as-shown';
import type { CloudAnswer } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import { formatMoney } from '@screens/base/format';
import type { Refusable } from '@screens/base/refusable';
import type { ToastVariant } from '@screens/base/show-toast';
import { useLatest } from '@screens/kit/use-latest';
import type { usePress } from '@screens/kit/use-press';
import type { CreateEmployeeInput, EmployeeDto } from '@shared/records/accounting/employees';
import type { CreateExpenseInput, ExpenseDto, ExpensePaidVia } from '@shared/records/accounting/expenses';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  changeEmployee,
  createExpenseDesk,
  deleteExpense,
  type NewExpense,
  newCard,
  openCard,
  payExpense,
  readDayExpenses,
  readLedger,
  saveMonthOpening,
} from './cloud-accounts';

type Around = {
  presses: ReturnType<typeof usePress>;
  selection: PeriodSelection;
  month: string;
  employees: readonly EmployeeDto[] | null;
  refresh: () => Promise<unknown>;
};

const CHANGE = 'accounts';

// 'gone': there was nothing left to correct. `earlier`: not this expense was written, but one before it.
type Corrected = 'gone' | { isOldGone: boolean } | { earlier: NewExpense };

// What staff change in the accounts: one change at a time, and each answers whether it was done.
export function useChanges({ presses, ...around }: Around) {
  const { t } = useTranslation();
  const { send, showToast, showError, isBusy } = presses;
  const now = useLatest(around);
  const reload = () => now.current.refresh();
  const [bookExpense] = useState(createExpenseDesk);
  const [addCard] = useState(createsOneRow<{ id: string }>);
  // The cards that people got here, by the id that they had on the list without one.
  const [cardIds, setCardIds] = useState<ReadonlyMap<string, string>>(new Map());

  async function change(work: () => Promise<Refusable>, done: string, tone?: ToastVariant) {
    const isDone = (await send(CHANGE, work)) !== null;
    if (isDone) showToast(done, tone);
    // Whatever was refused may have been changed by another till.
    reload();
    return isDone;
  }

  async function giveCard(person: EmployeeDto) {
    const opened = await openCard(person, now.current.month);
    if (opened.ok) {
      const { id, linkErrorKey } = opened.data;
      setCardIds((known) => new Map(known).set(person.id, id));
      if (linkErrorKey) showError(linkErrorKey);
    }
    return opened;
  }

  // Only somebody with a card can be paid.
  async function bookWithCard({ expense, replaces }: NewExpense) {
    const person = now.current.employees?.find(({ id }) => id === expense.employeeId);
    if (!person || person.source === 'MANUAL') return bookExpense({ expense, replaces });
    const card = await giveCard(person);
    if (!card.ok) return card;
    reload();
    return bookExpense({ expense: { ...expense, employeeId: card.data.id }, replaces });
  }

  function tellExpense(
    news: 'expenseCreated' | 'expensePaidNamed',
    { category, title, amountKurus }: CreateExpenseInput | ExpenseDto,
  ) {
    const what = { title: title || t(`expenseCategory.${category}`), amount: formatMoney(amountKurus) };
    showToast(t(`preacc.audit.${news}`, what), 'warn');
  }

  const tellCorrected = (isOldGone: boolean) =>
    isOldGone ? showToast(t('preacc.correct.done')) : showToast(t('preacc.correct.partial'), 'warn');

  // The new expense is written before the old one goes.
  async function correct(old: ExpenseDto, form: ExpenseForm): Promise<CloudAnswer<Corrected>> {
    const day = await readDayExpenses(old.spentOn);
    if (!day.ok) return day;
    const newest = day.data.find(({ id }) => id === old.id);
    // Another till has deleted or corrected it meanwhile: a second correction would count twice.
    if (!newest) return { ok: true, data: 'gone' };
    const booked = await bookWithCard({ expense: correctedExpense(old, form, newest), replaces: old });
    if (!booked.ok) return booked;
    const { input, isEarlier } = booked.data;
    if (!isEarlier) return { ok: true, data: { isOldGone: (await deleteExpense(old)).ok } };
    // A press whose answer was lost has written what staff have changed since.
    const isWrong = (row: ExpenseDto) => row.id !== old.id && isExpenseOf(row, input.expense);
    const wrong = input.replaces?.id === old.id && day.data.find(isWrong);
    if (!wrong) return { ok: true, data: { earlier: input } };
    const removed = await deleteExpense(wrong);
    return removed.ok ? correct(old, form) : removed;
  }

  // A press whose answer was lost has been found to have worked.
  async function finishEarlier({ expense, replaces }: NewExpense) {
    if (replaces) tellCorrected((await deleteExpense(replaces)).ok);
    else tellExpense('expenseCreated', expense);
    reload();
  }

  return {
    isBusy: isBusy(CHANGE),
    cardIds,

    addExpense: async (typed: CreateExpenseInput) => {
      const booked = await send(CHANGE, () => bookWithCard({ expense: typed, replaces: null }));
      if (!booked) return false;
      const { input, isEarlier } = booked.data;
      if (isEarlier) {
        // What is typed now waits for another press.
        await finishEarlier(input);
        return false;
      }
      reload();
      const { spentOn } = input.expense;
      if (!isOutsidePeriod(spentOn, now.current.selection)) showToast(t('preacc.expenseAdded'));
      else showToast(t('preacc.expenseAddedOutside', { date: fullDateLabel(spentOn) }));
      return true;
    },

    correctExpense: async (old: ExpenseDto, form: ExpenseForm) => {
      const corrected = await send(CHANGE, () => correct(old, form));
      if (!corrected) return false;
      const { data } = corrected;
      if (data !== 'gone' && 'earlier' in data) {
        await finishEarlier(data.earlier);
        return false;
      }
      reload();
      if (data === 'gone') showToast(t('preacc.expenseDeleted'), 'warn');
      else tellCorrected(data.isOldGone);
      return data !== 'gone';
    },

    payExpense: async (expense: ExpenseDto, paidVia: ExpensePaidVia) => {
      const paid = await send(CHANGE, async () => {
        const day = await readDayExpenses(expense.spentOn);
        if (!day.ok) return day;
        const newest = day.data.find(({ id }) => id === expense.id);
        // Another till was faster: how it was paid there stays.
        if (!newest || newest.isPaid) return { ok: true, elsewhere: newest };
        return payExpense(expense, paidVia);
      });
      if (!paid) return false;
      reload();
      if (!('elsewhere' in paid)) showToast(t('preacc.table.marked'));
      else if (paid.elsewhere) tellExpense('expensePaidNamed', paid.elsewhere);
      else showToast(t('preacc.expenseDeleted'), 'warn');
      return true;
    },

    deleteExpense: (expense: ExpenseDto) =>
      change(() => deleteExpense(expense), t('preacc.expenseDeleted'), 'warn'),

    saveOpening: (month: string, openingKurus: number) =>
      change(() => saveMonthOpening(month, openingKurus), t('preacc.cash.saved')),

    // What another till has entered meanwhile stays.
    carryOver: (month: string, closingKurus: number) =>
      change(
        () =>
          bookAsShown({
            read: () => readLedger(month),
            isAsShown: ({ openingKurus, previousClosingKurus }) =>
              openingKurus === null && previousClosingKurus === closingKurus,
            show: reload,
            book: () => saveMonthOpening(month, closingKurus),
          }),
        t('preacc.cash.saved'),
      ),

    addEmployee: async (input: CreateEmployeeInput) => {
      const { month, employees } = now.current;
      return change(() => addCard(newCard(input, month, employees)), t('preacc.employeeAdded'));
    },

    // For whoever leaves the form of a card: a press whose answer was lost may have made it all the same.
    wasAdded: async () => {
      if (!(await addCard.settle())) return false;
      showToast(t('preacc.employeeAdded'));
      reload();
      return true;
    },

    openShiftCard: async (person: EmployeeDto) => {
      const card = await send(CHANGE, () => giveCard(person), reload);
      if (card && !card.data.linkErrorKey) showToast(t('preacc.cardOpened'));
    },

    toggleEmployee: async ({ id, active }: EmployeeDto) => {
      await send(CHANGE, () => changeEmployee(id, now.current.month, { active: !active }), reload);
    },

    // For whoever leaves the form of an expense: a press whose answer was lost may have saved it all the same.
    wasSaved: async (typed?: CreateExpenseInput) => {
      const saved = await bookExpense.settle();
      if (!saved) return false;
      await finishEarlier(saved);
      return JSON.stringify(saved.expense) === JSON.stringify(typed);
    },
  };
}
