/*
 * Checks the limits and defaults of what staff enter for expenses, the cash drawer, employees and
 * the day's close, and how an older employee record is read. Creating fills in defaults, while
 * updating must leave out what wasn't sent. Amounts are whole kuruş, 100 to the lira.
 */
import { expect, test } from 'vitest';
import { courierCashHandoverInputSchema, dayCloseInputSchema } from './day-close';
import { createEmployeeInputSchema, employeeDtoSchema, updateEmployeeInputSchema } from './employees';
import { cashOpeningInputSchema, createExpenseInputSchema, updateExpenseInputSchema } from './expenses';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

test('an expense is paid in cash unless it says otherwise', () => {
  const expense = { category: 'RAW_MATERIAL', amountKurus: 125_000, spentOn: '2026-12-22', note: ' Un ' };

  // The later keys win over the spread, so the note is expected without its spaces.
  expect(createExpenseInputSchema.parse(expense)).toEqual({
    ...expense,
    note: 'Un',
    paidVia: 'CASH',
    isPaid: true,
  });
  expect(createExpenseInputSchema.safeParse({ ...expense, amountKurus: 0 }).success).toBe(false);
});

test('a change of an expense has to change something', () => {
  expect(updateExpenseInputSchema.parse({ isPaid: false })).toEqual({ isPaid: false });
  // A note alone doesn't count as a change. The empty path shows that the complaint is about the
  // record as a whole, not one field.
  expect(updateExpenseInputSchema.safeParse({ note: 'Un' }).error?.issues).toMatchObject([
    { path: [], message: 'preaccounting.empty_patch' },
  ]);
});

test('a drawer opens with nothing up to ten million lira', () => {
  expect(cashOpeningInputSchema.safeParse({ openingKurus: 0 }).success).toBe(true);
  expect(cashOpeningInputSchema.safeParse({ openingKurus: -1 }).success).toBe(false);
  // One kuruş above ten million lira.
  expect(cashOpeningInputSchema.safeParse({ openingKurus: 1_000_000_001 }).success).toBe(false);
});

test('a new card starts without wages, a change leaves them as they are', () => {
  const employee = { name: 'Mert Kaya', payType: 'DAILY' };

  expect(createEmployeeInputSchema.parse(employee)).toEqual({
    ...employee,
    dailyWageKurus: 0,
    monthlySalaryKurus: 0,
    sgk: false,
  });
  // A default here would set wages to 0 whenever another field is changed. The null is kept, since
  // it is a value sent on purpose and not a missing key.
  expect(updateEmployeeInputSchema.parse({ courierId: null })).toEqual({ courierId: null });
  expect(createEmployeeInputSchema.safeParse({ ...employee, name: '  ' }).success).toBe(false);
});

test('an employee of an older cloud is a card without links', () => {
  const employee = {
    id,
    name: 'Mert Kaya',
    position: 'Garson',
    phone: null,
    payType: 'DAILY',
    dailyWageKurus: 150_000,
    monthlySalaryKurus: 0,
    sgk: true,
    startedOn: '2026-03-02',
    active: true,
    monthCostKurus: 300_000,
    workedDays: 2,
    createdAt: '2026-03-01T09:00:00.000Z',
  };

  // The five fields below are absent from the input and come from defaults. An hourly wage that
  // isn't known is null, not 0.
  expect(employeeDtoSchema.parse(employee)).toEqual({
    ...employee,
    staffUserId: null,
    courierId: null,
    source: 'MANUAL',
    hourlyWageKurus: null,
    shiftMinutes: 0,
  });
});

test('the day is closed with what up to a hundred couriers collected', () => {
  // All entries repeat one courier, so this tests the length of the list alone; the schema doesn't
  // refuse duplicates.
  const close = (courierCount: number) => ({
    businessDate: '2026-12-22',
    openingCashKurus: 50_000,
    cashKurus: 160_000,
    cardKurus: 35_000,
    couriers: Array(courierCount).fill({ courierId: id, cardKurus: 0 }),
  });
  const handover = { businessDate: '2026-12-22', courierId: id, amountKurus: 0 };

  expect(dayCloseInputSchema.safeParse(close(100)).success).toBe(true);
  expect(dayCloseInputSchema.safeParse(close(101)).success).toBe(false);
  // A handover of 0 is refused, though a card total of 0 is a valid count.
  expect(courierCashHandoverInputSchema.safeParse(handover).success).toBe(false);
});
