/*
 * Tests the day close through the routes that the till calls. The first test takes today from
 * handovers and opening count to the close, then looks at the log, the history and the rule that
 * staff may not write past days. The second checks that shop, couriers and other payments add up
 * to the revenue.
 */
import { businessDateAt } from '@shared/domain/time/istanbul';
import type { DayCloseDto, DayCloseHistoryRow } from '@shared/records/accounting/day-close';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt } from '../till';

/**
 * Read once, so that all requests of a test name the same day.
 */
const today = businessDateAt(Date.now(), 0);

cloudTest('a day is closed with what the couriers handed in', async ({ cloud, till }) => {
  const send = async (method: string, path: string, body?: object) =>
    (await till.ask(method, path, body)).body as DayCloseDto;
  const morning = await send('GET', `/day-close?date=${today}`);
  const { courierId } = morning.expected.couriers[0]!;
  // The practice evening has not begun here, or there would already be an opening count and
  // perhaps a handover.
  expect(morning).toMatchObject({ opening: null, saved: null, handovers: [], log: [] });

  const handover = { businessDate: today, courierId };
  await send('POST', '/day-close/handovers', { ...handover, amountKurus: 5_000 });
  const { handovers } = await send('POST', '/day-close/handovers', { ...handover, amountKurus: 7_000 });
  // Handovers are kept in the order of arrival, so the first is the one of 5,000 and only the
  // 7,000 remain.
  await send('DELETE', `/day-close/handovers/${handovers[0]?.id}`);
  const openingCashKurus = morning.previousCashKurus!;
  await send('PUT', '/day-close/opening', { businessDate: today, openingCashKurus });

  const { shop, cashExpenseKurus } = morning.expected;
  // One kuruş less than the drawer should hold. A difference of exactly -1 shows that the 7,000
  // are counted and the removed 5,000 are not. The blank note has to come back as null.
  const closed = await send('PUT', '/day-close', {
    businessDate: today,
    openingCashKurus,
    cashKurus: openingCashKurus + shop.cashKurus + 7_000 - cashExpenseKurus - 1,
    cardKurus: shop.cardKurus,
    couriers: [],
    note: ' ',
  });
  expect(closed.saved).toMatchObject({ differenceKurus: -1, note: null });
  // The log has the newest entry first, and a removed handover keeps its entry of receipt.
  expect(closed.log.map(({ action }) => action)).toEqual([
    'DAY_CLOSE_SAVED',
    'DAY_OPENING_SAVED',
    'COURIER_CASH_REMOVED',
    'COURIER_CASH_RECEIVED',
    'COURIER_CASH_RECEIVED',
  ]);

  const history = (await till.ask('GET', `/day-close/history?month=${today.slice(0, 7)}`))
    .body as DayCloseHistoryRow[];
  // History is sorted from the latest day down, so today is on top.
  expect(history[0]).toMatchObject({ businessDate: today, differenceKurus: -1 });

  const staff = await signInAt(cloud, PRACTICE_STAFF);
  // A fixed past date is enough, as staff are refused for every date before the current business
  // day.
  const yesterday = { businessDate: '2026-01-05', openingCashKurus };
  expect((await staff.ask('PUT', '/day-close/opening', yesterday)).body).toMatchObject({
    message: 'dayClose.past_day_owner_only',
  });
});

cloudTest('everything that was sold is counted by somebody, or by nobody', async ({ cloud, till }) => {
  // A Set keeps the order of insertion and the orders stand as they were taken, so the last five
  // entries are the latest days with orders.
  const days = new Set(cloud.restaurant.orders.map(({ orderDate }) => orderDate));
  for (const date of [...days].slice(-5)) {
    const { expected } = (await till.ask('GET', `/day-close?date=${date}`)).body as DayCloseDto;
    const taken = [expected.shop, ...expected.couriers].map((each) => each.cashKurus + each.cardKurus);
    // The sum starts from the other payments, which belong to neither the shop nor a courier.
    expect(taken.reduce((sum, kurus) => sum + kurus, expected.otherKurus)).toBe(expected.revenueKurus);
  }
});
