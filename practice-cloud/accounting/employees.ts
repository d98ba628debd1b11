/*
 * Serves the employee list, the cards behind it and the statement of what a person was paid. Every
 * row is built by rowOf, which joins a card with the expenses booked to its id, the staff account
 * it points to and the minutes from the shift book. People without a card get a made-up one for
 * the list, which is not stored. Reading needs enter, while creating, changing and deleting cards
 * go through enterAsOwner.
 */
import { newId } from '@shared/domain/ids/new-id';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import {
  createEmployeeInputSchema,
  type EmployeeDto,
  type EmployeeStatementDto,
  employeeListQuerySchema,
  employeeStatementQuerySchema,
  updateEmployeeInputSchema,
} from '@shared/records/accounting/employees';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { resolvePeriod } from '@shared/records/reports/report-period';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { sum } from '../reports/figures';
import { shiftBook } from '../staff-shifts/shift-book';
import { minutesOf } from '../staff-shifts/shift-entries';
import { type EmployeeCard, employeeCards } from './employee-book';
import { expenses } from './expense-book';

type ById = { Params: { id: string } };
type Days = { from: string; to: string };

/**
 * Fills the card fields that a staff account or a courier can't supply; the caller adds id, name
 * and payType and overrides the link that applies.
 */
const NO_CARD = {
  position: null,
  phone: null,
  dailyWageKurus: 0,
  monthlySalaryKurus: 0,
  sgk: false,
  startedOn: null,
  active: true,
  createdAt: new Date(0).toISOString(),
  staffUserId: null,
  courierId: null,
};

/**
 * Both ends of the period count. Days are compared as text, which works because year-month-day
 * strings sort by time. Unpaid entries are included, as isPaid is not looked at.
 */
const paidTo = (restaurant: Restaurant, employeeId: string, { from, to }: Days): ExpenseDto[] =>
  expenses(restaurant).filter(
    (expense) => expense.employeeId === employeeId && expense.spentOn >= from && expense.spentOn <= to,
  );

const costOf = (paid: readonly ExpenseDto[]) => sum(paid, ({ amountKurus }) => amountKurus);
const daysOf = (paid: readonly ExpenseDto[]) => paid.filter(({ category }) => category === 'PAYROLL').length;

// Who is paid: the accounting cards, and those whom only the shifts or the couriers know.
export function openEmployees({ app, accounts, enter, enterAsOwner, evening }: Core) {
  const staffOf = (restaurant: Restaurant) =>
    accounts.accounts.filter(
      ({ role, restaurantIds }) => role !== 'OWNER' && restaurantIds.includes(restaurant.id),
    );

  // Without a staffUserId there is no wage to look up, and a wage of 0 also comes out as null.
  function workOf(restaurant: Restaurant, staffUserId: string | null, { from, to }: Days) {
    const { hourlyWagesKurus, entries } = shiftBook(restaurant);
    const own = entries.filter(
      (entry) => entry.staffUserId === staffUserId && entry.day >= from && entry.day <= to,
    );
    return {
      hourlyWageKurus: (staffUserId && hourlyWagesKurus.get(staffUserId)) || null,
      shiftMinutes: sum(own, minutesOf),
    };
  }

  // The name of the linked staff account wins over the one on the card, so renaming the account
  // shows here at once. For a row without a card, card.id is the id of the user or courier, and
  // expenses are looked up under that.
  function rowOf(
    restaurant: Restaurant,
    card: EmployeeCard,
    days: Days,
    source: EmployeeDto['source'] = 'MANUAL',
  ): EmployeeDto {
    const paid = paidTo(restaurant, card.id, days);
    const member = staffOf(restaurant).find(({ id }) => id === card.staffUserId);
    return {
      ...card,
      name: member?.name ?? card.name,
      monthCostKurus: costOf(paid),
      workedDays: daysOf(paid),
      source,
      ...workOf(restaurant, card.staffUserId, days),
    };
  }

  // Hands out the stored object itself, not a copy; PATCH and DELETE below depend on that.
  function cardOf(restaurant: Restaurant, cardId: string): EmployeeCard {
    const card = employeeCards(restaurant).find(({ id }) => id === cardId);
    if (!card) throw new CloudError(404, 'preaccounting.employee_not_found');
    return card;
  }

  // A function and not a constant, so that a process running past the end of a month moves on to
  // the new one.
  const thisMonth = () => resolvePeriod({ month: istanbulBusinessDate(Date.now()).slice(0, 7) });

  app.get('/employees', async (request): Promise<EmployeeDto[]> => {
    const { restaurant } = enter(request);
    const { month, couriers } = employeeListQuerySchema.parse(request.query);
    const days = resolvePeriod({ month });
    const cards = employeeCards(restaurant);
    // A member drops out here as soon as a card carries their staffUserId, otherwise they would be
    // listed twice.
    const members = staffOf(restaurant)
      .filter(({ id }) => !cards.some(({ staffUserId }) => staffUserId === id))
      .map(({ id, name }) => ({ ...NO_CARD, id, name, payType: 'MONTHLY' as const, staffUserId: id }));
    // Couriers join only when the query says couriers=1, and deleted, inactive or already carded
    // ones stay out.
    const riders = restaurant.couriers
      .filter(({ active, deletedAt }) => couriers === '1' && active && !deletedAt)
      .filter(({ id }) => !cards.some(({ courierId }) => courierId === id))
      .map(({ id, name, phone }) => ({
        ...NO_CARD,
        id,
        name,
        phone,
        payType: 'DAILY' as const,
        courierId: id,
      }));
    return [
      ...cards.map((card) => rowOf(restaurant, card, days)),
      ...members.map((row) => rowOf(restaurant, row, days, 'SHIFT')),
      ...riders.map((row) => rowOf(restaurant, row, days, 'COURIER')),
    ];
  });

  app.post('/employees', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // The optional fields are taken out of the input to be normalised: an empty position or phone
    // becomes null, as do the other three when absent.
    const { position, phone, startedOn, staffUserId, courierId, ...input } = createEmployeeInputSchema.parse(
      request.body,
    );
    const card: EmployeeCard = {
      ...input,
      id: newId(),
      position: position || null,
      phone: phone || null,
      startedOn: startedOn ?? null,
      staffUserId: staffUserId ?? null,
      courierId: courierId ?? null,
      active: true,
      createdAt: new Date().toISOString(),
    };
    employeeCards(restaurant).push(card);
    return rowOf(restaurant, card, thisMonth());
  });

  app.patch<ById>('/employees/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const card = cardOf(restaurant, request.params.id);
    // Writes into the card held by the book, so nothing has to be put back. Fields that the parsed
    // input doesn't contain keep their value.
    Object.assign(card, updateEmployeeInputSchema.parse(request.body));
    return rowOf(restaurant, card, thisMonth());
  });

  app.delete<ById>('/employees/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const card = cardOf(restaurant, request.params.id);
    // One expense from any period is enough to refuse, since its employeeId would otherwise point
    // to a card that is gone.
    if (expenses(restaurant).some(({ employeeId }) => employeeId === card.id)) {
      throw new CloudError(409, 'preaccounting.employee_has_payments');
    }
    const cards = employeeCards(restaurant);
    cards.splice(cards.indexOf(card), 1);
    return {};
  });

  app.get<ById>('/employees/:id/statement', async (request): Promise<EmployeeStatementDto> => {
    const { restaurant } = enter(request);
    const days = employeeStatementQuerySchema.parse(request.query);
    const card = cardOf(restaurant, request.params.id);
    // The filter in paidTo returns a new array, so sorting newest first leaves the order of the
    // expense book alone.
    const paid = paidTo(restaurant, card.id, days).sort((a, b) => b.spentOn.localeCompare(a.spentOn));
    return {
      employee: rowOf(restaurant, card, days),
      ...days,
      rows: paid.map(({ id, spentOn, category, paidVia, amountKurus, note }) => ({
        id,
        date: spentOn,
        category,
        paidVia,
        amountKurus,
        note,
      })),
      totalKurus: costOf(paid),
      workedDays: daysOf(paid),
    };
  });

  // Gives the staff rising hourly wages by their place in the list: the first gets 15,000 kuruş,
  // the third 15,000 + 2 × 1,000 = 17,000.
  evening.begins((restaurant) => {
    for (const [index, { id }] of staffOf(restaurant).entries()) {
      shiftBook(restaurant).hourlyWagesKurus.set(id, 15_000 + index * 1_000);
    }
  });
}
