/*
 * Takes one shift-only member of staff through the whole life of an employee card. The list first
 * offers that person from the shifts, a POST turns the row into a card, and two expenses booked to
 * the card then feed the statement and block its deletion. The steps build on each other, so their
 * order matters.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { EmployeeDto, EmployeeStatementDto } from '@shared/records/accounting/employees';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { expenses } from './expense-book';

const today = istanbulBusinessDate(Date.now());
const month = today.slice(0, 7);

cloudTest(
  'somebody known only from the shifts gets a card, and keeps it once paid',
  async ({ cloud, till }) => {
    const list = async () =>
      (await till.ask('GET', `/employees?month=${month}&couriers=1`)).body as EmployeeDto[];
    const before = await list();
    expect(new Set(before.map(({ source }) => source))).toEqual(new Set(['MANUAL', 'SHIFT', 'COURIER']));
    const { name, staffUserId } = before.find(({ source }) => source === 'SHIFT')!;

    const card = (await till.ask('POST', '/employees', { name, payType: 'MONTHLY', staffUserId }))
      .body as EmployeeDto;
    const after = await list();
    // The card takes the place of the shift row: the list neither grows nor shows the same
    // staffUserId twice.
    expect(after).toHaveLength(before.length);
    expect(after.filter((row) => row.staffUserId === staffUserId)).toMatchObject([{ id: card.id }]);

    const wage: ExpenseDto = {
      id: card.id,
      category: 'PAYROLL',
      amountKurus: 120_000,
      paidVia: 'CASH',
      isPaid: true,
      note: null,
      employeeId: card.id,
      employeeName: name,
      spentOn: today,
      createdAt: new Date().toISOString(),
      title: null,
      vendor: null,
      documentNo: null,
      vatRate: null,
      dueOn: null,
    };
    // Both entries count as cost, 120,000 + 30,000 = 150,000 kuruş, but a PAYROLL entry alone
    // counts as a day worked, hence workedDays 1.
    expenses(cloud.restaurant).push(wage, { ...wage, category: 'SGK', amountKurus: 30_000 });
    const { body } = await till.ask('GET', `/employees/${card.id}/statement?from=${today}&to=${today}`);
    expect(body as EmployeeStatementDto).toMatchObject({ totalKurus: 150_000, workedDays: 1 });
    expect((await till.ask('DELETE', `/employees/${card.id}`)).body).toMatchObject({
      message: 'preaccounting.employee_has_payments',
    });
  },
);
