/*
 * Serves the day close: reading a day, counting the opening cash, taking in and removing courier
 * cash, closing, and the history of a month. The records live in a map by business date, and the
 * routes change them in place. Each change is logged and answered with the whole day, whose
 * expected figures are worked out anew from orders and expenses and not kept in the record. When a
 * practice evening begins, it goes through the same helpers as the routes.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type CourierCashHandoverDto,
  courierCashHandoverInputSchema,
  type DayCloseDto,
  type DayCloseHistoryRow,
  dayCloseHistoryQuerySchema,
  dayCloseInputSchema,
  dayCloseOpeningInputSchema,
  dayCloseQuerySchema,
} from '@shared/records/accounting/day-close';
import { dayCloseLines, handedCashByCourier } from '@shared/records/accounting/day-close-lines';
import type { FastifyRequest } from 'fastify';
import { auditLog, logMoney } from '../accounting/audit-log';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { businessToday } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { type ClosedDay, closedDays } from './closed-days';
import { expectedOn } from './day-figures';

type ById = { Params: { id: string } };

/**
 * An unknown date gets an empty record that is stored at once, so that callers can change the
 * returned object in place. Merely reading a day leaves such a record behind too, which is why an
 * entry in the map does not mean that the day was closed.
 */
function dayOf(restaurant: Restaurant, date: string): ClosedDay {
  const days = closedDays(restaurant);
  const day = days.get(date) ?? { opening: null, saved: null, handovers: [] };
  days.set(date, day);
  return day;
}

/**
 * Gives the cash counted at the last close before the date, however far back, or null when there
 * is none. With closes on the 3rd and the 5th, the 8th gets the figure of the 5th.
 */
function previousCashKurus(restaurant: Restaurant, date: string): number | null {
  // Days that were opened or looked at but not closed are skipped. ISO dates sort correctly as
  // text, and the sort is needed because the map keeps its days in the order in which they were
  // added.
  const earlier = [...closedDays(restaurant)].filter(([each, { saved }]) => each < date && saved);
  const last = earlier.sort(([a], [b]) => a.localeCompare(b)).at(-1);
  return last?.[1].saved?.cashKurus ?? null;
}

/**
 * The log is picked by the businessDate in the meta of each entry, so a money entry written
 * without it would be missing from its day.
 */
function recordOf(restaurant: Restaurant, date: string): DayCloseDto {
  const day = dayOf(restaurant, date);
  return {
    businessDate: date,
    expected: expectedOn(restaurant, date, day.handovers),
    ...day,
    previousCashKurus: previousCashKurus(restaurant, date),
    log: auditLog(restaurant).filter(({ meta }) => meta?.businessDate === date),
  };
}

// The morning's count, what couriers hand in, and the count of the evening. Every change answers the whole day.
export function openDayClose({ app, enter, evening }: Core) {
  // Staff write the day that is still going on, and after midnight that of the calendar; owners any.
  function enterToWrite(request: FastifyRequest, date: string) {
    const { restaurant, user } = enter(request);
    if (user.role !== 'OWNER' && date < businessToday(restaurant)) {
      throw new CloudError(403, 'dayClose.past_day_owner_only');
    }
    // Reached only after the role check, so a refused request does not leave an empty record in
    // the map.
    return { restaurant, user, day: dayOf(restaurant, date) };
  }

  function receive(
    restaurant: Restaurant,
    businessDate: string,
    handover: Omit<CourierCashHandoverDto, 'id' | 'createdAt'>,
  ) {
    const { courierId, amountKurus, receivedByName } = handover;
    // Looked up before anything is written: an unknown courier answers 404, and neither the day
    // nor the log changes.
    const courier = restaurant.couriers.find(({ id }) => id === courierId);
    if (!courier) throw new CloudError(404, 'dayClose.courier_not_found');
    const received = { id: newId(), ...handover, createdAt: new Date().toISOString() };
    // The array belongs to the stored record, so the push is all it takes to keep the handover.
    dayOf(restaurant, businessDate).handovers.push(received);
    const meta = { businessDate, courierName: courier.name, amountKurus };
    logMoney(restaurant, receivedByName, 'COURIER_CASH_RECEIVED', meta);
  }

  function countOpening(restaurant: Restaurant, businessDate: string, cashKurus: number, name: string) {
    const day = dayOf(restaurant, businessDate);
    // Built before the new count replaces the old one, or fromKurus and toKurus would show the
    // same figure. A first count has null as fromKurus.
    const meta = { businessDate, fromKurus: day.opening?.cashKurus ?? null, toKurus: cashKurus };
    day.opening = { cashKurus, countedAt: new Date().toISOString(), countedByName: name };
    logMoney(restaurant, name, 'DAY_OPENING_SAVED', meta);
  }

  app.get('/day-close', async (request) => {
    return recordOf(enter(request).restaurant, dayCloseQuerySchema.parse(request.query).date);
  });

  app.get('/day-close/history', async (request): Promise<DayCloseHistoryRow[]> => {
    const { month } = dayCloseHistoryQuerySchema.parse(request.query);
    // Days without a close are left out. The month is compared as the beginning of the ISO date.
    return [...closedDays(enter(request).restaurant)]
      .flatMap(([businessDate, { saved }]) =>
        saved && businessDate.startsWith(month)
          ? { businessDate, differenceKurus: saved.differenceKurus, closedAt: saved.closedAt }
          : [],
      )
      .sort((a, b) => b.businessDate.localeCompare(a.businessDate));
  });

  app.put('/day-close/opening', async (request) => {
    const { businessDate, openingCashKurus } = dayCloseOpeningInputSchema.parse(request.body);
    const { restaurant, user, day } = enterToWrite(request, businessDate);
    // With the close the morning's figure is settled.
    if (!day.saved) countOpening(restaurant, businessDate, openingCashKurus, user.name);
    // For a closed day nothing was changed, and the caller gets the settled figure back instead of
    // an error.
    return recordOf(restaurant, businessDate);
  });

  app.put('/day-close', async (request) => {
    const { businessDate, couriers, note, ...counted } = dayCloseInputSchema.parse(request.body);
    const { restaurant, user, day } = enterToWrite(request, businessDate);
    // Takes hold of the earlier close before it is replaced below, since the log entry has to tell
    // whether this one overwrites another.
    const { handovers, saved } = day;
    // Worked out here from the count and the figures of this moment, then stored. Orders or
    // handovers that change afterwards leave the saved difference as it is until the day is closed
    // again.
    const { differenceKurus } = dayCloseLines(
      expectedOn(restaurant, businessDate, handovers),
      { ...counted, courierCards: couriers },
      { handovers, previousCloseKurus: previousCashKurus(restaurant, businessDate) },
    );
    // A courier's cash comes from the handovers and not from the request, which supplies only the
    // card figure. Whoever handed in nothing is saved with 0.
    const handed = handedCashByCourier(handovers);
    day.saved = {
      ...counted,
      couriers: couriers.map(({ courierId, cardKurus }) => ({
        courierId,
        cashKurus: handed.get(courierId) ?? 0,
        cardKurus,
      })),
      note: note || null,
      differenceKurus,
      closedAt: new Date().toISOString(),
      closedByName: user.name,
    };
    const meta = { businessDate, differenceKurus, overwrite: saved !== null };
    logMoney(restaurant, user.name, 'DAY_CLOSE_SAVED', meta);
    return recordOf(restaurant, businessDate);
  });

  app.post('/day-close/handovers', async (request) => {
    // The note is taken out of the rest so that an empty one can be stored as null.
    const { businessDate, note, ...input } = courierCashHandoverInputSchema.parse(request.body);
    const { restaurant, user } = enterToWrite(request, businessDate);
    receive(restaurant, businessDate, { ...input, note: note || null, receivedByName: user.name });
    return recordOf(restaurant, businessDate);
  });

  app.delete<ById>('/day-close/handovers/:id', async (request) => {
    const { id } = request.params;
    // The request names only the handover, so its day is searched for first. The date has to be
    // known before enterToWrite can judge whether this user may write there.
    const all = [...closedDays(enter(request).restaurant)];
    const [businessDate] = all.find(([, { handovers }]) => handovers.some((each) => each.id === id)) ?? [];
    if (!businessDate) throw new CloudError(404, 'dayClose.handover_not_found');
    const { restaurant, user, day } = enterToWrite(request, businessDate);
    // This cannot miss, because the day was chosen by this very id and nothing is awaited in
    // between.
    const removed = day.handovers.find((each) => each.id === id)!;
    day.handovers = day.handovers.filter((each) => each !== removed);
    // A courier who is no longer in the list must not stop the removal; the log entry then goes
    // without a name.
    const { name: courierName } = restaurant.couriers.find((each) => each.id === removed.courierId) ?? {};
    const meta = { businessDate, courierName, amountKurus: removed.amountKurus };
    logMoney(restaurant, user.name, 'COURIER_CASH_REMOVED', meta);
    return recordOf(restaurant, businessDate);
  });

  // The morning's count was a little short, and the first courier has been back at the till.
  evening.begins((restaurant) => {
    const today = businessToday(restaurant);
    const name = 'Ece Aydın';
    // After a close with 2,000,000 in the till, the morning count is 1,998,000. It goes through
    // countOpening, so it is in the log like a count made by hand.
    countOpening(restaurant, today, (previousCashKurus(restaurant, today) ?? 0) - 2_000, name);
    const { couriers } = recordOf(restaurant, today).expected;
    const courier = couriers.find(({ cashKurus }) => cashKurus > 0);
    // When no courier should be holding cash yet, the evening starts without a handover.
    if (!courier) return;
    // About half of the expected cash, rounded up to steps of 10,000: 45,000 gives 2.25, rounded
    // to 3, and so 30,000.
    const amountKurus = Math.ceil(courier.cashKurus / 20_000) * 10_000;
    receive(restaurant, today, {
      courierId: courier.courierId,
      amountKurus,
      note: null,
      receivedByName: name,
    });
  });
}
