/*
 * Checks expenses from entry to list: ranking categories, the VAT inside an amount, what the form
 * sends, and how the list derives statuses, sorts, searches and adds up. Days are compared with a
 * fixed TODAY, so the results don't depend on the clock. The last test follows a receipt through
 * saving and reopening the dialog.
 */
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { describe, expect, test } from 'vitest';
import { rankCategories, topCategories } from './expense-categories';
import {
  buildExpenseInput,
  type ExpenseForm,
  expenseFormIsValid,
  newExpense,
  nextReceipt,
  reopenedExpense,
  vatKurusOf,
} from './expense-form';
import {
  EMPTY_RECORD_FILTER,
  expenseStatus,
  expenseTotals,
  filterExpenses,
  overdueCount,
  sortForStatus,
} from './expense-list';

const TODAY = '2025-03-12';

/**
 * Unpaid and without a due day or optional texts, so each case names just what matters to it.
 */
const anExpense = (changes: Partial<ExpenseDto>): ExpenseDto => ({
  id: '019b3f60-5a00-7a10-8c00-000000000001',
  category: 'RENT',
  amountKurus: 10_000,
  paidVia: 'CASH',
  isPaid: false,
  note: null,
  employeeId: null,
  employeeName: null,
  spentOn: '2025-03-01',
  createdAt: '2025-03-01T09:00:00.000Z',
  title: null,
  vendor: null,
  documentNo: null,
  vatRate: null,
  dueOn: null,
  ...changes,
});

describe('categories', () => {
  const aTotal = (category: ExpenseDto['category'], totalKurus: number) => ({
    category,
    totalKurus,
    count: 1,
  });

  test('rank by their money; those without any follow apart', () => {
    const rent = aTotal('RENT', 5000);
    const goods = aTotal('RAW_MATERIAL', 5000);
    const wages = aTotal('PAYROLL', 9000);
    // Rent is passed before goods with the same 5000, yet goods must come first: the category
    // order settles ties, not the order of the rows. Waste has a row, but its total of 0 puts it
    // among those without money.
    const { ranked, zero } = rankCategories([rent, aTotal('WASTE', 0), goods, wages]);
    expect(ranked).toEqual([wages, goods, rent]);
    expect(zero).toEqual([
      'SGK',
      'UTILITIES',
      'COMMISSION',
      'PACKAGING',
      'GIVEAWAY',
      'WASTE',
      'STAFF_MEAL',
      'OTHER',
    ]);
  });

  test('fold into one line what has no room', () => {
    const rows = [
      aTotal('PAYROLL', 900),
      aTotal('RENT', 500),
      aTotal('SGK', 300),
      aTotal('WASTE', 200),
      aTotal('OTHER', 50),
    ];
    // Exactly as many rows as the limit fit without a fold.
    expect(topCategories(rows.slice(0, 4), 4)).toEqual({ shown: rows.slice(0, 4), rest: null });
    // A fifth row costs the fourth its own line too: 200 and 50 become a rest of 250, so there are
    // still four lines.
    expect(topCategories(rows, 4)).toEqual({
      shown: rows.slice(0, 3),
      rest: { count: 2, totalKurus: 250, items: rows.slice(3) },
    });
  });
});

// The VAT is a share of the gross amount: 10,000 at 20 % gives 10,000 × 20 / 120 = 1666.67,
// rounded to 1667. A negative amount holds none.
test.each([
  [10_000, 20, 1667],
  [10_000, 10, 909],
  [10_000, 1, 99],
  [10_000, 0, 0],
  [-500, 20, 0],
  // 2.5 kuruş
  [15, 20, 3],
])('%d kuruş with %d %% VAT hold %d kuruş of it', (amountKurus, rate, vatKurus) => {
  expect(vatKurusOf(amountKurus, rate)).toBe(vatKurus);
});

describe('the expense form', () => {
  // Filled in with values that don't apply to a paid rent, such as an employee and a due day, to
  // show that they are left out.
  const form: ExpenseForm = {
    category: 'RENT',
    amountKurus: 500_000,
    isPaid: true,
    paidVia: 'CARD',
    note: '  ',
    title: ' Mart kirası ',
    vendor: '',
    documentNo: '',
    employeeId: 'an employee',
    spentOn: '2025-03-01',
    vatRate: 0,
    dueOn: '2025-03-31',
  };

  test('sends only what applies to the expense', () => {
    const paid = buildExpenseInput(form);
    // toEqual ignores keys that are undefined, so the blank note, the employee, the VAT rate of 0
    // and the due day count as absent.
    expect(paid).toEqual({
      category: 'RENT',
      amountKurus: 500_000,
      paidVia: 'CARD',
      isPaid: true,
      spentOn: '2025-03-01',
      title: 'Mart kirası',
    });
    // While the bill is open its due day is sent, and CASH takes the place of the card that was
    // chosen.
    expect(buildExpenseInput({ ...form, isPaid: false, vatRate: 20 })).toEqual({
      ...paid,
      paidVia: 'CASH',
      isPaid: false,
      vatRate: 20,
      dueOn: '2025-03-31',
    });
    expect(buildExpenseInput({ ...form, category: 'PAYROLL' }).employeeId).toBe('an employee');
    expect(buildExpenseInput({ ...form, category: 'PAYROLL', employeeId: '' }).employeeId).toBeUndefined();
  });

  test('needs an amount, and a note for other expenses', () => {
    expect(expenseFormIsValid(form)).toBe(true);
    expect(expenseFormIsValid({ ...form, amountKurus: 0 })).toBe(false);
    // The form's note is two spaces, which doesn't satisfy a category that requires one.
    expect(expenseFormIsValid({ ...form, category: 'OTHER' })).toBe(false);
    expect(expenseFormIsValid({ ...form, category: 'OTHER', note: 'Çilingir' })).toBe(true);
  });
});

describe('the expense list', () => {
  // The amounts double from one expense to the next, so a wrong sum reveals which rows went into
  // it.
  const late = anExpense({ dueOn: '2025-03-11', amountKurus: 100 });
  const later = anExpense({ dueOn: '2025-03-02', amountKurus: 200 });
  const dueToday = anExpense({ dueOn: TODAY, amountKurus: 400 });
  const open = anExpense({ spentOn: '2025-03-05', amountKurus: 800 });
  const olderOpen = anExpense({ spentOn: '2025-02-05', amountKurus: 1600 });
  // Its due day has passed, but being paid goes before being late.
  const paid = anExpense({ dueOn: '2025-03-01', isPaid: true, amountKurus: 3200 });
  const rows = [paid, open, dueToday, late, olderOpen, later];

  test('knows what is late', () => {
    expect([late, dueToday, open, paid].map((expense) => expenseStatus(expense, TODAY))).toEqual([
      { kind: 'overdue', due: '2025-03-11' },
      { kind: 'due', due: TODAY },
      { kind: 'unpaid', due: null },
      { kind: 'paid', due: null },
    ]);
    // Only late and later count; the bill due today and the paid one don't.
    expect(overdueCount(rows, TODAY)).toBe(2);
    // 6300 less the 3200 already paid leaves 3100.
    expect(expenseTotals(rows)).toEqual({ count: 6, totalKurus: 6300, unpaidKurus: 3100 });
  });

  test('shows the most urgent first when only unpaid expenses are asked for', () => {
    // Overdue bills go by due day, then the one due today, then open ones by the day of spending.
    // The paid one is kept and comes last.
    expect(sortForStatus(rows, 'unpaid', TODAY)).toEqual([later, late, dueToday, olderOpen, open, paid]);
    expect(sortForStatus(rows, 'all', TODAY)).toEqual(rows);
  });

  // The plain toLowerCase turns "İ" into an "i" with a combining dot, which wouldn't match
  // "istanbul".
  test.each([
    { query: 'İSTANBUL', found: true },
    { query: ' kira ', found: true },
    { query: '   ', found: true },
    // The end of the title and the beginning of the vendor.
    { query: 'un istanbul', found: false },
  ])('searches "$query" by Turkish rules', ({ query, found }) => {
    const expense = anExpense({ title: 'Un', vendor: 'istanbul gıda' });
    const filter = { ...EMPTY_RECORD_FILTER, query };
    // The label is searched as well: "kira" occurs in neither the title nor the vendor.
    expect(filterExpenses([expense], filter, () => 'Kira')).toEqual(found ? [expense] : []);
  });

  test('keeps one category or unpaid expenses only', () => {
    const label = (category: string) => category;
    expect(filterExpenses(rows, { ...EMPTY_RECORD_FILTER, category: 'SGK' }, label)).toEqual([]);
    // The paid row has to go; the label plays no part, as the query is empty.
    expect(filterExpenses(rows, { ...EMPTY_RECORD_FILTER, status: 'unpaid' }, label)).not.toContain(paid);
  });
});

test('a receipt that was begun waits for its dialog, a saved one leaves only its kind', () => {
  const begun = {
    ...newExpense('2025-03-11'),
    category: 'RENT',
    vendor: 'Yıldız Et',
    amountKurus: 500,
  } as const;
  // An amount or a typed text is enough to keep the receipt whole, with yesterday's date.
  expect(reopenedExpense(begun, TODAY)).toEqual(begun);
  // Passing the same form twice means nothing was typed during the save, so the amount is cleared.
  // Reopening then drops the supplier and the old day too, and keeps the category.
  expect(reopenedExpense(nextReceipt(begun, begun), TODAY)).toEqual({
    ...newExpense(TODAY),
    category: 'RENT',
  });
});
