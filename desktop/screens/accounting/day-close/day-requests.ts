/*
 * Reads and changes a day close on the server, where each answer carries the whole day, checked
 * against daySchema. Changes with a clear end state go through changeDay, which pairs the request
 * with a test for whether the day already shows it. Taking in cash adds a row instead, so it goes
 * through booksOnce, which gets a way to list the rows and to recognise one.
 */
import type { HttpMethod } from '@bridge/contract';
import { isClosedWith } from '@core/accounting/day-count';
import { booksOnce } from '@screens/base/books-once';
import { rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { adminAuditRowSchema } from '@shared/domain/orders/order-history';
import {
  type CourierCashHandoverDto,
  type DayCloseDto,
  type DayCloseInput,
  dayCloseDtoSchema,
} from '@shared/records/accounting/day-close';

// Its log may lack a row, its money may not.
export const daySchema = dayCloseDtoSchema.extend({ log: rowsOf(adminAuditRowSchema) });

export const dayPath = (date: string) => `/day-close?date=${date}`;

export const readDay = (date: string) => sendCloud('GET', dayPath(date), undefined, daySchema);

/**
 * isDone has to judge from the day alone whether the wanted state holds, whoever brought it about.
 */
type DayChange = { method: HttpMethod; path: string; body?: object; isDone: (day: DayCloseDto) => boolean };

async function changeDay(
  date: string,
  { method, path, body, isDone }: DayChange,
): Promise<CloudAnswer<DayCloseDto>> {
  const answer = await sendCloud(method, path, body, daySchema);
  return orDoneAnyway(answer, dayPath(date), daySchema, isDone);
}

export const saveMorningCount = (businessDate: string, openingCashKurus: number) =>
  changeDay(businessDate, {
    method: 'PUT',
    path: '/day-close/opening',
    body: { businessDate, openingCashKurus },
    // Without an opening count the left side is undefined, so a morning count of 0 is not mistaken
    // for one that was never saved.
    isDone: ({ opening }) => opening?.cashKurus === openingCashKurus,
  });

export const closeDay = (input: DayCloseInput) =>
  changeDay(input.businessDate, {
    method: 'PUT',
    path: '/day-close',
    body: input,
    isDone: (day) => isClosedWith(day, input),
  });

// One that another till has taken back already is gone as well.
export async function removeHandover(
  date: string,
  { id }: CourierCashHandoverDto,
): Promise<CloudAnswer<DayCloseDto>> {
  const answer = await changeDay(date, {
    method: 'DELETE',
    path: `/day-close/handovers/${encodeURIComponent(id)}`,
    isDone: ({ handovers }) => !handovers.some((each) => each.id === id),
  });
  // A 404 is exchanged for a fresh read, so the caller gets the current day in place of an error.
  return !answer.ok && answer.status === 404 ? readDay(date) : answer;
}

type Handover = { businessDate: string; courierId: string; amountKurus: number };

// Every answer brings the whole day.
export function createHandoverDesk(onDay: (newest: DayCloseDto) => void) {
  // Listing and creating both pass through here, so onDay also hears of days read merely to look
  // for a row.
  async function read(asked: Promise<CloudAnswer<DayCloseDto>>) {
    const answer = await asked;
    if (answer.ok) onDay(answer.data);
    return answer;
  }

  return booksOnce<Handover, CourierCashHandoverDto>({
    async list({ businessDate }) {
      const day = await read(readDay(businessDate));
      return day.ok ? { ok: true, data: day.data.handovers } : day;
    },
    create: (handover) => read(sendCloud('POST', '/day-close/handovers', handover, daySchema)),
    // The day needs no check, as list reads just that one. Time is not compared: two handovers of
    // 5000 kurus by one courier look the same here.
    isSame: (row, sent) => row.courierId === sent.courierId && row.amountKurus === sent.amountKurus,
  });
}
