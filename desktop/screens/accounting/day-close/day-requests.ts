import type { HttpMethod } from '@bridge/contract';
import { isClosedWith } from '@core/accounting/day-count';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import {
  type CourierCashHandoverDto,
  type DayCloseDto,
  type DayCloseInput,
  dayCloseDtoSchema,
} from '@shared/records/accounting/day-close';

export const dayPath = (date: string) => `/day-close?date=${date}`;

export const readDay = (date: string) => sendCloud('GET', dayPath(date), undefined, dayCloseDtoSchema);

type DayChange = { method: HttpMethod; path: string; body?: object; isDone: (day: DayCloseDto) => boolean };

// After a lost answer the day itself tells whether it was done all the same.
async function changeDay(
  date: string,
  { method, path, body, isDone }: DayChange,
): Promise<CloudAnswer<DayCloseDto>> {
  const answer = await sendCloud(method, path, body, dayCloseDtoSchema);
  if (!isUnanswered(answer)) return answer;
  const now = await readDay(date);
  return now.ok && isDone(now.data) ? now : answer;
}

export const saveOpening = (businessDate: string, openingCashKurus: number) =>
  changeDay(businessDate, {
    method: 'PUT',
    path: '/day-close/opening',
    body: { businessDate, openingCashKurus },
    isDone: ({ opening }) => opening?.cashKurus === openingCashKurus,
  });

export const closeDay = (input: DayCloseInput) =>
  changeDay(input.businessDate, {
    method: 'PUT',
    path: '/day-close',
    body: input,
    isDone: (day) => isClosedWith(day, input),
  });

export const removeHandover = (date: string, { id }: CourierCashHandoverDto) =>
  changeDay(date, {
    method: 'DELETE',
    path: `/day-close/handovers/${encodeURIComponent(id)}`,
    isDone: ({ handovers }) => !handovers.some((each) => each.id === id),
  });

// A handover that may have arrived although its answer was lost, and what the day held before it.
type Unsure = { amountKurus: number; knownIds: ReadonlySet<string> };
type Received = { day: DayCloseDto; amountKurus: number };

// Cash that is sent a second time counts twice: after a lost answer the day is read first. What arrived then may be
// another amount than the one that staff have typed since, so the answer says which.
export function createHandoverDesk() {
  const unsure = new Map<string, Unsure>();

  return async function receive(
    day: DayCloseDto,
    courierId: string,
    amountKurus: number,
  ): Promise<CloudAnswer<Received>> {
    const { businessDate } = day;
    const key = `${businessDate} ${courierId}`;

    async function findEarlier({ knownIds, ...sent }: Unsure): Promise<CloudAnswer<Received | null>> {
      const now = await readDay(businessDate);
      if (!now.ok) return now;
      unsure.delete(key);
      const hasArrived = now.data.handovers.some(
        (each) =>
          !knownIds.has(each.id) && each.courierId === courierId && each.amountKurus === sent.amountKurus,
      );
      return { ok: true, data: hasArrived ? { day: now.data, amountKurus: sent.amountKurus } : null };
    }

    const earlier = unsure.get(key);
    if (earlier) {
      const found = await findEarlier(earlier);
      if (!found.ok) return found;
      if (found.data) return { ok: true, data: found.data };
    }
    const body = { businessDate, courierId, amountKurus };
    const answer = await sendCloud('POST', '/day-close/handovers', body, dayCloseDtoSchema);
    if (answer.ok) return { ok: true, data: { day: answer.data, amountKurus } };
    if (!isUnanswered(answer)) return answer;
    const sent = { amountKurus, knownIds: new Set(day.handovers.map(({ id }) => id)) };
    unsure.set(key, sent);
    const found = await findEarlier(sent);
    return found.ok && found.data ? { ok: true, data: found.data } : answer;
  };
}
