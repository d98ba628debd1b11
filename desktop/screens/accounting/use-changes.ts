import { fullDateLabel, isOutsidePeriod } from '@core/accounting/expense-dates';
import { correctedExpense, type ExpenseForm } from '@core/accounting/expense-form';
import type { PeriodSelection } from '@core/reports/periods';
import { bookAsShown } from '@screens/base/book-as-shown';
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
  createEmployeeDesk,
  createExpenseDesk,
  deleteExpense,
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

// What staff change in the accounts: one change at a time, and each answers whether it was done.
export function useChanges({ presses, ...around }: Around) {
  const { t } = useTranslation();
  const { send, showToast, showError, isBusy } = presses;
  const now = useLatest(around);
  const reload = () => now.current.refresh();
  const [bookExpense] = useState(createExpenseDesk);
  const [addCard] = useState(() => createEmployeeDesk(around.month));
  // The cards that people got here, by the id that they had on the list without one.
  const [cardIds, setCardIds] = useState<ReadonlyMap<string, string>>(new Map());

  async function change(work: () => Promise<Refusable>, done: string, tone?: ToastVariant) {
    if (!(await send(CHANGE, work))) return false;
    showToast(done, tone);
    reload();
    return true;
  }

  // A refusal, too, may mean that the list is outdated: it is read before the next press.
  async function thenReload<Answer>(answer: Promise<Answer>) {
    await answer;
    await reload();
    return answer;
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
  async function bookWithCard(input: CreateExpenseInput) {
    const person = now.current.employees?.find(({ id }) => id === input.employeeId);
    if (!person || person.source === 'MANUAL') return bookExpense(input);
    const card = await giveCard(person);
    if (!card.ok) return card;
    reload();
    return bookExpense({ ...input, employeeId: card.data.id });
  }

  function tellExpense(
    news: 'expenseCreated' | 'expensePaidNamed',
    { category, title, amountKurus }: CreateExpenseInput | ExpenseDto,
  ) {
    const what = { title: title || t(`expenseCategory.${category}`), amount: formatMoney(amountKurus) };
    showToast(t(`preacc.audit.${news}`, what), 'warn');
  }

  return {
    isBusy: isBusy(CHANGE),
    cardIds,

    addExpense: async (typed: CreateExpenseInput) => {
      const booked = await send(CHANGE, () => bookWithCard(typed));
      if (!booked) return false;
      reload();
      const { input, isEarlier } = booked.data;
      // What is typed now waits for another press.
      if (isEarlier) tellExpense('expenseCreated', input);
      else if (!isOutsidePeriod(input.spentOn, now.current.selection)) showToast(t('preacc.expenseAdded'));
      else showToast(t('preacc.expenseAddedOutside', { date: fullDateLabel(input.spentOn) }));
      return !isEarlier;
    },

    // The new expense is written before the old one goes.
    correctExpense: async (old: ExpenseDto, form: ExpenseForm) => {
      const corrected = await send(CHANGE, async () => {
        const day = await readDayExpenses(old.spentOn);
        if (!day.ok) return day;
        const newest = day.data.find(({ id }) => id === old.id);
        // Another till has deleted or corrected it meanwhile: a second correction would count twice.
        if (!newest) return { ok: true, data: null };
        const booked = await bookWithCard(correctedExpense(old, form, newest));
        if (!booked.ok) return booked;
        const isOldGone = !booked.data.isEarlier && (await deleteExpense(old)).ok;
        return { ok: true, data: { ...booked.data, isOldGone } };
      });
      if (!corrected) return false;
      reload();
      const { data } = corrected;
      if (!data) showToast(t('preacc.expenseDeleted'), 'warn');
      else if (data.isEarlier) tellExpense('expenseCreated', data.input);
      else if (data.isOldGone) showToast(t('preacc.correct.done'));
      else showToast(t('preacc.correct.partial'), 'warn');
      return data !== null && !data.isEarlier;
    },

    payExpense: async (expense: ExpenseDto, paidVia: ExpensePaidVia) => {
      const paid = await send(CHANGE, async () => {
        const day = await readDayExpenses(expense.spentOn);
        if (!day.ok) return day;
        const newest = day.data.find(({ id }) => id === expense.id);
        return newest?.isPaid ? { ok: true, elsewhere: newest } : payExpense(expense, paidVia);
      });
      if (!paid) return false;
      reload();
      // Another till was faster: how it was paid there stays.
      if ('elsewhere' in paid) tellExpense('expensePaidNamed', paid.elsewhere);
      else showToast(t('preacc.table.marked'));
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
      const added = await send(CHANGE, () => addCard(input));
      if (!added) return false;
      reload();
      showToast(t('preacc.employeeAdded'));
      return !added.data.isEarlier;
    },

    openShiftCard: async (person: EmployeeDto) => {
      const card = await send(CHANGE, () => thenReload(giveCard(person)));
      if (card && !card.data.linkErrorKey) showToast(t('preacc.cardOpened'));
    },

    toggleEmployee: async ({ id, active }: EmployeeDto) => {
      await send(CHANGE, () => thenReload(changeEmployee(id, now.current.month, { active: !active })));
    },

    // For whoever leaves the form of an expense: a press whose answer was lost may have saved it all the same.
    wasSaved: async (typed?: CreateExpenseInput) => {
      const saved = await bookExpense.settle();
      if (!saved) return false;
      reload();
      tellExpense('expenseCreated', saved);
      return JSON.stringify(saved) === JSON.stringify(typed);
    },
  };
}
