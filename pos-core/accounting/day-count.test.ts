/*
 * Checks the daily close of the till, from a partly typed count to the closed day. Saved data and
 * typed values are merged into one count, which gives the day's differences and the input that
 * closes it. The fixtures describe one day before and after its close, and the tests vary them by
 * copying.
 */
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import { expect, test } from 'vitest';
import {
  closeInput,
  dayCount,
  dayFigures,
  doubledHandover,
  isClosedWith,
  type TypedCount,
} from './day-count';

/**
 * The revenue of 100,000 is the shop's 40,000 and 30,000 plus the courier's 20,000 and 10,000.
 */
const day: DayCloseDto = {
  businessDate: '2026-12-22',
  expected: {
    revenueKurus: 100_000,
    otherKurus: 0,
    cashExpenseKurus: 5_000,
    shop: { cashKurus: 40_000, cardKurus: 30_000 },
    couriers: [{ courierId: 'emre', name: 'Emre', cashKurus: 20_000, cardKurus: 10_000, orderCount: 3 }],
  },
  opening: null,
  saved: null,
  handovers: [],
  previousCashKurus: 50_000,
  log: [],
};
const counted = { cashKurus: 48_000, countedAt: '2026-12-22T06:00:00.000Z', countedByName: null };
/**
 * The till holds just what it should: 48,000 in the morning plus 40,000 in sales less 5,000 in
 * expenses is 83,000. What is short is the 2,000 of the opening and the courier's 20,000 in cash,
 * together -22,000.
 */
const closed: DayCloseDto = {
  ...day,
  opening: counted,
  saved: {
    openingCashKurus: 48_000,
    cashKurus: 83_000,
    cardKurus: 30_000,
    couriers: [{ courierId: 'emre', cashKurus: 0, cardKurus: 10_000 }],
    note: 'eksik',
    differenceKurus: -22_000,
    closedAt: '2026-12-22T20:00:00.000Z',
    closedByName: 'Ece',
  },
};
const uncounted = { cashKurus: null, cardKurus: null, courierCards: [], note: '' };

// A typed value wins over a saved one, even when it is 0 or empty text, since both are answers.
// The opening is the exception once the day is closed: the typed 1 gives way to the saved 48,000.
// A courier's null removes the saved card total, while a 0 remains as a count.
test.each<{ name: string; newest: DayCloseDto; typed: TypedCount; count: object }>([
  {
    name: "a new day begins with last night's cash",
    newest: day,
    typed: {},
    count: { ...uncounted, openingCashKurus: 50_000 },
  },
  {
    name: "another till's morning count arrives under the evening's typed cash",
    newest: { ...day, opening: counted },
    typed: { cashKurus: 0 },
    count: { ...uncounted, openingCashKurus: 48_000, cashKurus: 0 },
  },
  {
    name: 'after the close the morning stays, whatever was typed for it',
    newest: closed,
    typed: { openingCashKurus: 1, note: '' },
    count: {
      openingCashKurus: 48_000,
      cashKurus: 83_000,
      cardKurus: 30_000,
      courierCards: [{ courierId: 'emre', cardKurus: 10_000 }],
      note: '',
    },
  },
  {
    name: "a courier's total that was emptied counts no more",
    newest: closed,
    typed: { courierCards: { emre: null, deniz: 0 } },
    count: { courierCards: [{ courierId: 'deniz', cardKurus: 0 }] },
  },
])('$name', ({ newest, typed, count }) => {
  // Only the listed fields are compared, but an array must match in length, which proves that the
  // emptied courier is gone.
  expect(dayCount(newest, typed)).toMatchObject(count);
});

test('the difference of the day is that of the opening, the till and the couriers', () => {
  // Nothing is typed for the till yet, so just the opening differs, 48,000 against last night's
  // 50,000, and there is no verdict.
  const newest = { ...day, opening: counted };
  expect(dayFigures(newest, dayCount(newest, {}))).toMatchObject({
    verdict: null,
    differenceKurus: -2_000,
    differences: { openingKurus: -2_000, shopKurus: 0, couriersKurus: 0 },
  });
  expect(dayFigures(closed, dayCount(closed, {}))).toMatchObject({
    verdict: 'short',
    differenceKurus: -22_000,
    differences: { openingKurus: -2_000, shopKurus: 0, couriersKurus: -20_000 },
  });
});

test('a day is recognised as closed with what was sent, and only with that', () => {
  const input = closeInput('2026-12-22', dayCount(closed, {}))!;
  expect(isClosedWith(closed, input)).toBe(true);
  expect(isClosedWith(day, input)).toBe(false);
  // One changed field is enough to make it another close, be it a card total, a courier's total or
  // a note of one space.
  for (const typed of [{ cardKurus: 1 }, { note: ' ' }, { courierCards: { emre: 1 } }]) {
    expect(isClosedWith(closed, closeInput('2026-12-22', dayCount(closed, typed))!)).toBe(false);
  }
  // The card total is still null here, and an incomplete count gives no input to send.
  expect(closeInput('2026-12-22', dayCount(day, { cashKurus: 1 }))).toBeNull();
});

test('of the same cash that two tills took in, both give back the same handover', () => {
  const handover = (id: string, amountKurus = 20_000) => {
    return {
      id,
      courierId: 'emre',
      amountKurus,
      note: null,
      receivedByName: null,
      createdAt: counted.countedAt,
    };
  };
  const input = { courierId: 'emre', amountKurus: 20_000 };
  const seen = handover('seen');
  // The handover already on screen has the same courier and amount, yet it must not count as a
  // double; only those that are new since then do.
  const shown = { ...day, handovers: [seen] };
  // All of these carry the same time, so the time cannot tell which one came later.
  const [own, other] = [handover('a'), handover('b')];
  expect(doubledHandover({ ...day, handovers: [seen, own, other] }, shown, input)?.later).toBe(other);
  // A single new handover is the till's own, so there is nothing to give back.
  expect(doubledHandover({ ...day, handovers: [seen, own] }, shown, input)).toBeNull();
  // Whoever took in another amount later hears of it alone.
  expect(doubledHandover({ ...day, handovers: [seen, own, handover('b', 10)] }, shown, input)).toBeNull();
});
