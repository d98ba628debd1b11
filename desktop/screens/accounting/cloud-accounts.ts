/*
 * Reads and writes the accounting records in the cloud: expenses, the month's opening cash and the
 * cards of employees. Reads go through sendCloud with a schema. Changes go through apiRequest and
 * hand their answer to orDoneAnyway, together with the path to read again and a test whether the
 * cloud already holds the wanted state. Creating is harder, since a repeated POST would add a
 * second row, so those functions compare the rows from before with those from after. Amounts are
 * in kuruş, and failures come back as answers with ok false.
 */
import type { HttpMethod } from '@bridge/contract';
import { courierCardInput, isCardOf, shiftCardInput } from '@core/accounting/employee-cards';
import { staffMonthTotal } from '@core/accounting/employee-work';
import { isExpenseOf } from '@core/accounting/expense-form';
import { expenseTotals } from '@core/accounting/expense-list';
import { changedFields } from '@core/changed-fields';
import { apiRequest } from '@screens/base/api';
import { booksOnce } from '@screens/base/books-once';
import { rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import { orDoneAnyway } from '@screens/base/done-anyway';
import type { Refusable } from '@screens/base/refusable';
import {
  type CreateEmployeeInput,
  type EmployeeDto,
  employeeDtoSchema,
  type UpdateEmployeeInput,
} from '@shared/records/accounting/employees';
import {
  type CreateExpenseInput,
  cashLedgerDtoSchema,
  type ExpenseDto,
  expenseDtoSchema,
} from '@shared/records/accounting/expenses';
import * as z from 'zod';

const expensesSchema = rowsOf(expenseDtoSchema);
const employeesSchema = rowsOf(employeeDtoSchema);

// `total` also counts the rows that are left out. Null: what counts of one can't be read.
const withTotal = <Row, Counted, Total>(
  readable: z.ZodType<Row[]>,
  counted: z.ZodType<Counted>,
  totalOf: (rows: Counted[]) => Total,
) =>
  z.array(z.unknown()).transform((rows) => {
    // This is all or nothing: one row whose counted fields can't be read makes data undefined and
    // the total null, rather than a sum that is silently too low. The rows themselves are parsed
    // separately and can still be shown.
    const all = z.array(counted).safeParse(rows).data;
    return { rows: readable.parse(rows), total: all ? totalOf(all) : null };
  });

/**
 * Only the amount and the paid flag decide whether there is a total. An expense that fails on
 * another field is missing from the rows but still counted.
 */
export const periodExpensesSchema = withTotal(
  expensesSchema,
  expenseDtoSchema.pick({ amountKurus: true, isPaid: true }),
  expenseTotals,
);
export type PeriodExpenses = z.infer<typeof periodExpensesSchema>;

export const monthStaffSchema = withTotal(
  employeesSchema,
  employeeDtoSchema.pick({ monthCostKurus: true }),
  staffMonthTotal,
);

/**
 * Reading the employees and checking a change afterwards share this path, so both look at the same
 * list. The month goes in unescaped and has to be plain, such as 2026-12.
 */
export const employeesPath = (month: string) => `/employees?month=${month}&couriers=1`;
/**
 * The same day as start and end, so the range is that single day.
 */
const dayPath = (day: string) => `/expenses?from=${day}&to=${day}`;
export const ledgerPath = (month: string) => `/expenses/cash?month=${month}`;

export const readDayExpenses = (day: string) => sendCloud('GET', dayPath(day), undefined, expensesSchema);

export const readLedger = (month: string) =>
  sendCloud('GET', ledgerPath(month), undefined, cashLedgerDtoSchema);

const readEmployees = (month: string) => sendCloud('GET', employeesPath(month), undefined, employeesSchema);

// `replaces`: the one that it puts right.
export type NewExpense = { expense: CreateExpenseInput; replaces: ExpenseDto | null };

export const createExpenseDesk = () =>
  booksOnce<NewExpense, ExpenseDto>({
    // Has to be the day on which the expense is booked, because isSame can recognise only a row
    // that is in this list.
    list: ({ expense }) => readDayExpenses(expense.spentOn),
    // Also booked when its row can't be read: sent again, it would count twice.
    create: ({ expense }) => sendCloud('POST', '/expenses', expense, z.unknown()),
    // Compares the expense alone. The one in `replaces` is neither sent nor deleted by this desk.
    isSame: (row, { expense }) => isExpenseOf(row, expense),
  });

/**
 * Only the id is required of the answer, so a created card counts as created even if its other
 * fields can't be read.
 */
const createCard = (input: CreateEmployeeInput) =>
  sendCloud('POST', '/employees', input, employeeDtoSchema.pick({ id: true }));

// `seen` are the cards that staff saw while they typed it; null: none could be read.
export function newCard(
  input: CreateEmployeeInput,
  month: string,
  seen: readonly EmployeeDto[] | null,
): NewRow<{ id: string }> {
  // The cards from before the first attempt, by which find tells a new card from an old one. They
  // are read at most once with success: a second reading after a lost answer could already contain
  // the new card, and find would then take it for an old one.
  let known = seen;
  return {
    async make() {
      const before = known ? null : await readEmployees(month);
      // Without the earlier cards nothing is created, because find couldn't tell the new one from
      // a similar one afterwards.
      if (before?.ok === false) return before;
      known ??= before?.data ?? null;
      return createCard(input);
    },
    async find() {
      const now = await readEmployees(month);
      // Matching the input isn't enough. If card a looked just the same before, and now a and c
      // match, a is known and c is the one. As long as nothing is known, the first match counts.
      const isIt = (card: EmployeeDto) => isCardOf(card, input) && !known?.some(({ id }) => id === card.id);
      return now.ok ? { ok: true, data: now.data.find(isIt) } : now;
    },
    async change({ id }) {
      // The answer to a change carries no id, so the one that was passed in is returned.
      const answer = await changeEmployee(id, month, input);
      return answer.ok ? { ok: true, data: { id } } : answer;
    },
  };
}

/**
 * `isDone` gets the expense as the day's list now holds it, or undefined if it is no longer there.
 * The list is that of the expense's own day, so this suits changes that leave spentOn as it is.
 */
async function changeExpense(
  { id, spentOn }: ExpenseDto,
  method: HttpMethod,
  body: object | undefined,
  isDone: (now: ExpenseDto | undefined) => boolean,
): Promise<Refusable> {
  const answer = await apiRequest(method, `/expenses/${encodeURIComponent(id)}`, body);
  return orDoneAnyway(answer, dayPath(spentOn), expensesSchema, (day) =>
    isDone(day.find((each) => each.id === id)),
  );
}

/**
 * The way of payment is compared too, so an expense that was paid in another way meanwhile doesn't
 * pass for this payment.
 */
export const payExpense = (expense: ExpenseDto, paidVia: ExpenseDto['paidVia']) =>
  changeExpense(
    expense,
    'PATCH',
    { isPaid: true, paidVia },
    (now) => now?.isPaid === true && now.paidVia === paidVia,
  );

// One that another till has deleted already is gone as well.
export async function deleteExpense(expense: ExpenseDto): Promise<Refusable> {
  const answer = await changeExpense(expense, 'DELETE', undefined, (now) => now === undefined);
  return !answer.ok && answer.status === 404 ? { ok: true } : answer;
}

export async function saveMonthOpening(month: string, openingKurus: number): Promise<Refusable> {
  // Sends the amount itself and not a difference, so sending it twice leaves the same opening.
  const answer = await apiRequest('PUT', `/expenses/cash/opening?month=${month}`, { openingKurus });
  return orDoneAnyway(
    answer,
    ledgerPath(month),
    cashLedgerDtoSchema,
    (now) => now.openingKurus === openingKurus,
  );
}

export async function changeEmployee(
  id: string,
  month: string,
  changed: UpdateEmployeeInput,
): Promise<Refusable> {
  const answer = await apiRequest('PATCH', `/employees/${encodeURIComponent(id)}`, changed);
  // Lays the change over the card as it is now: if no field differs, the cloud already holds it.
  // Fields outside the change are equal by construction, so what another till altered there
  // doesn't matter.
  return orDoneAnyway(answer, employeesPath(month), employeesSchema, (employees) =>
    employees.some(
      (card) => card.id === id && Object.keys(changedFields(card, { ...card, ...changed })).length === 0,
    ),
  );
}

/**
 * `linkErrorKey` tells that the card exists but couldn't be tied to the staff member. It stays
 * null for couriers, who need no second request.
 */
type OpenedCard = { id: string; linkErrorKey: string | null };

// Gives a card to somebody known only from the shifts or the couriers, unless another till has done so.
export async function openCard(person: EmployeeDto, month: string): Promise<CloudAnswer<OpenedCard>> {
  const link = person.source === 'COURIER' ? 'courierId' : 'staffUserId';
  // Nothing tells whose card it would be.
  if (!person[link]) return { ok: false, status: 404, errorKey: 'staff_shifts.member_not_found' };
  // A row from the shifts or the couriers carries the same link but is no card, hence the check
  // for MANUAL. The link is known to be filled here; with null on both sides, any card without a
  // link would match.
  const isTheirs = (row: EmployeeDto) => row.source === 'MANUAL' && row[link] === person[link];
  async function find(): Promise<CloudAnswer<EmployeeDto | null>> {
    const now = await readEmployees(month);
    return now.ok ? { ok: true, data: now.data.find(isTheirs) ?? null } : now;
  }

  // Asked first, so that a card which is already there is opened instead of a second one being
  // made. If the list can't be read, nothing is created.
  const known = await find();
  if (!known.ok) return known;
  if (known.data) return { ok: true, data: { id: known.data.id, linkErrorKey: null } };

  const input = person.source === 'COURIER' ? courierCardInput(person) : shiftCardInput(person);
  const answer = await createCard(input);
  // The list is read again only if no answer came. A refusal leaves `arrived` null and is returned
  // as it is.
  const arrived = isUnanswered(answer) ? await find() : null;
  const card = answer.ok ? answer.data : arrived?.ok && arrived.data;
  // A successful answer always has data, so without a card the answer is a failed one. The type
  // checker can't conclude that, hence the cast.
  if (!card) return answer as Extract<typeof answer, { ok: false }>;
  if (person.source === 'COURIER') return { ok: true, data: { id: card.id, linkErrorKey: null } };
  // The card already exists at this point, so a failed link doesn't make the whole call fail: the
  // id is returned and the error goes beside it.
  const linked = await apiRequest('PATCH', `/employees/${encodeURIComponent(card.id)}`, {
    staffUserId: person.staffUserId,
  });
  return { ok: true, data: { id: card.id, linkErrorKey: linked.ok ? null : linked.errorKey } };
}
