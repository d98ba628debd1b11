import { fullDateLabel, isOutsidePeriod } from '@core/accounting/expense-dates';
import { correctedExpense, type ExpenseForm } from '@core/accounting/expense-form';
import type { PeriodSelection } from '@core/reports/periods';
import { formatMoney } from '@screens/base/format';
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

// What staff change in the accounts: one change at a time, and each answers whether it was done.
export function useChanges({ presses, ...around }: Around) {
  const { t } = useTranslation();
  const { press, showToast, showError, isBusy } = presses;
  const now = useLatest(around);
  const reload = () => now.current.refresh();
  const [bookExpense] = useState(createExpenseDesk);
  const [addCard] = useState(() => createEmployeeDesk(around.month));
  // The cards that people got here, by the id that they had on the list without one.
  const [cardIds, setCardIds] = useState<ReadonlyMap<string, string>>(new Map());

  const change = async (work: () => Promise<boolean>) => (await press('change', work)) ?? false;

  function refuse(errorKey: string) {
    showError(errorKey);
    return false;
  }

  function isDone(
    answer: { ok: true } | { ok: false; errorKey: string },
    message: string,
    isWarning = false,
  ) {
    if (!answer.ok) return refuse(answer.errorKey);
    showToast(message, isWarning ? 'warn' : 'ok');
    reload();
    return true;
  }

  async function giveCard(person: EmployeeDto) {
    const opened = await openCard(person, now.current.month);
    if (!opened.ok) {
      showError(opened.errorKey);
      return null;
    }
    const { id, linkErrorKey } = opened.data;
    setCardIds((known) => new Map(known).set(person.id, id));
    if (linkErrorKey) showError(linkErrorKey);
    return opened.data;
  }

  // Only somebody with a card can be paid.
  async function withCard(input: CreateExpenseInput): Promise<CreateExpenseInput | null> {
    const person = now.current.employees?.find(({ id }) => id === input.employeeId);
    if (!person || person.source === 'MANUAL') return input;
    const card = await giveCard(person);
    if (!card) return null;
    reload();
    return { ...input, employeeId: card.id };
  }

  function tellExpense(
    news: 'expenseCreated' | 'expensePaidNamed',
    { category, title, amountKurus }: CreateExpenseInput | ExpenseDto,
  ) {
    const what = { title: title || t(`expenseCategory.${category}`), amount: formatMoney(amountKurus) };
    showToast(t(`preacc.audit.${news}`, what), 'warn');
    reload();
  }

  // What is typed now waits for another press.
  function tellEarlier(input: CreateExpenseInput) {
    tellExpense('expenseCreated', input);
    return false;
  }

  return {
    isBusy: isBusy('change'),
    cardIds,

    addExpense: (typed: CreateExpenseInput) =>
      change(async () => {
        const input = await withCard(typed);
        if (!input) return false;
        const booked = await bookExpense(input);
        if (booked.ok && booked.data.isEarlier) return tellEarlier(booked.data.input);
        const isElsewhere = isOutsidePeriod(input.spentOn, now.current.selection);
        const message = isElsewhere
          ? t('preacc.expenseAddedOutside', { date: fullDateLabel(input.spentOn) })
          : t('preacc.expenseAdded');
        return isDone(booked, message);
      }),

    // The new expense is written before the old one goes.
    correctExpense: (old: ExpenseDto, form: ExpenseForm) =>
      change(async () => {
        const day = await readDayExpenses(old.spentOn);
        if (!day.ok) return refuse(day.errorKey);
        const newest = day.data.find(({ id }) => id === old.id);
        // Another till has deleted or corrected it meanwhile: a second correction would count twice.
        if (!newest) {
          showToast(t('preacc.expenseDeleted'), 'warn');
          reload();
          return false;
        }
        const input = await withCard(correctedExpense(old, form, newest));
        if (!input) return false;
        const booked = await bookExpense(input);
        if (!booked.ok) return refuse(booked.errorKey);
        if (booked.data.isEarlier) return tellEarlier(booked.data.input);
        const deleted = await deleteExpense(old);
        return isDone(
          booked,
          deleted.ok ? t('preacc.correct.done') : t('preacc.correct.partial'),
          !deleted.ok,
        );
      }),

    payExpense: (expense: ExpenseDto, paidVia: ExpensePaidVia) =>
      change(async () => {
        const day = await readDayExpenses(expense.spentOn);
        if (!day.ok) return refuse(day.errorKey);
        const newest = day.data.find(({ id }) => id === expense.id);
        if (!newest?.isPaid) return isDone(await payExpense(expense, paidVia), t('preacc.table.marked'));
        // Another till was faster: how it was paid there stays.
        tellExpense('expensePaidNamed', newest);
        return true;
      }),

    deleteExpense: (expense: ExpenseDto) =>
      change(async () => isDone(await deleteExpense(expense), t('preacc.expenseDeleted'), true)),

    saveOpening: (month: string, openingKurus: number) =>
      change(async () => isDone(await saveMonthOpening(month, openingKurus), t('preacc.cash.saved'))),

    // What another till has entered meanwhile stays.
    carryOver: (month: string, closingKurus: number) =>
      change(async () => {
        const now = await readLedger(month);
        if (!now.ok) return refuse(now.errorKey);
        if (now.data.openingKurus === null) {
          return isDone(await saveMonthOpening(month, closingKurus), t('preacc.cash.saved'));
        }
        reload();
        return false;
      }),

    addEmployee: (input: CreateEmployeeInput) =>
      change(async () => {
        const added = await addCard(input);
        return isDone(added, t('preacc.employeeAdded')) && !(added.ok && added.data.isEarlier);
      }),

    openShiftCard: (person: EmployeeDto) =>
      change(async () => {
        const card = await giveCard(person);
        if (card && !card.linkErrorKey) showToast(t('preacc.cardOpened'));
        await reload();
        return card !== null;
      }),

    toggleEmployee: ({ id, active }: EmployeeDto) =>
      change(async () => {
        const answer = await changeEmployee(id, now.current.month, { active: !active });
        if (!answer.ok) showError(answer.errorKey);
        await reload();
        return answer.ok;
      }),
  };
}
