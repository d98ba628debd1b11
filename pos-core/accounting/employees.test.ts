/*
 * Checks the helpers around employee records: statement ranges, the inputs that create cards, the
 * pay basis and the shift texts. The record builder fills in both wages and both ids, so a result
 * shows which of them a helper picked.
 */
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { expect, test } from 'vitest';
import { buildEmployeeInput, courierCardInput, shiftCardInput } from './employee-cards';
import { statementRange } from './employee-statement';
import { employeeWork, formatShiftDuration } from './employee-work';

/**
 * Without an hourly wage the pay type decides; a case overrides only the fields it is about.
 */
const anEmployee = (changes: Partial<EmployeeDto>): EmployeeDto => ({
  id: '019b3f60-5a00-7a10-8c00-000000000001',
  name: 'Ali Çınar',
  position: null,
  phone: '+905320000000',
  payType: 'MONTHLY',
  dailyWageKurus: 80_000,
  monthlySalaryKurus: 2_400_000,
  sgk: true,
  startedOn: null,
  active: true,
  monthCostKurus: 0,
  workedDays: 22,
  createdAt: '2025-03-01T09:00:00.000Z',
  staffUserId: 'a member',
  courierId: 'a courier',
  source: 'MANUAL',
  hourlyWageKurus: null,
  shiftMinutes: 605,
  ...changes,
});

// The cases cover a leap February and two ranges that reach back across New Year.
test.each([
  { period: 'thisMonth', month: '2024-02', from: '2024-02-01', to: '2024-02-29' },
  { period: 'lastMonth', month: '2025-01', from: '2024-12-01', to: '2024-12-31' },
  { period: 'last3', month: '2025-01', from: '2024-11-01', to: '2025-01-31' },
] as const)('the statement of $period in $month', ({ period, month, from, to }) => {
  expect(statementRange(period, month)).toEqual({ from, to });
});

test('a card keeps one wage and no blank texts', () => {
  // A position of one space and an empty phone must both end up as null.
  const form = { name: ' Ali ', position: ' ', phone: '', payType: 'DAILY', wageKurus: 80_000 } as const;
  const card = { name: 'Ali', position: null, phone: null, sgk: true, startedOn: null };
  expect(buildEmployeeInput({ ...form, sgk: true, startedOn: '' })).toEqual({
    ...card,
    payType: 'DAILY',
    dailyWageKurus: 80_000,
    monthlySalaryKurus: 0,
  });
  // The same 80,000 moves to the monthly field, and the daily one goes back to 0.
  expect(buildEmployeeInput({ ...form, payType: 'MONTHLY', sgk: true, startedOn: '2025-03-01' })).toEqual({
    ...card,
    payType: 'MONTHLY',
    dailyWageKurus: 0,
    monthlySalaryKurus: 80_000,
    startedOn: '2025-03-01',
  });
});

test('staff and couriers without a card get one that is tied to them', () => {
  const blank = { name: 'Ali Çınar', dailyWageKurus: 0, monthlySalaryKurus: 0, sgk: false, startedOn: null };
  // The position and phone of the record are dropped, and its wages start again at 0.
  expect(shiftCardInput(anEmployee({ position: 'Garson' }))).toEqual({
    ...blank,
    position: null,
    phone: null,
    payType: 'MONTHLY',
    staffUserId: 'a member',
  });
  // The phone is kept here; "Kurye" only fills in for a position that is null.
  expect(courierCardInput(anEmployee({}))).toEqual({
    ...blank,
    position: 'Kurye',
    phone: '+905320000000',
    payType: 'DAILY',
    courierId: 'a courier',
  });
});

// In the last case the pay type is still MONTHLY, yet the hourly wage wins: the 605 minutes count
// and the 22 days become 0.
test.each([
  { changes: {}, work: { kind: 'monthly', rateKurus: 2_400_000, minutes: 0, days: 22 } },
  { changes: { payType: 'DAILY' }, work: { kind: 'daily', rateKurus: 80_000, minutes: 0, days: 22 } },
  {
    changes: { hourlyWageKurus: 15_000 },
    work: { kind: 'hourly', rateKurus: 15_000, minutes: 605, days: 0 },
  },
] as const)('$work.kind work', ({ changes, work }) => {
  expect(employeeWork(anEmployee(changes))).toEqual(work);
});

test.each([
  [0, '0 sa'],
  [59, '59 dk'],
  [60, '1 sa'],
  [61, '1 sa 1 dk'],
  [605, '10 sa 5 dk'],
])('%d minutes on shift read "%s"', (minutes, text) => {
  expect(formatShiftDuration(minutes)).toBe(text);
});
