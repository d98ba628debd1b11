/*
 * Checks the comparison of counted money with what the day should have brought, line by line and
 * in total. Each case starts from a day where everything matches and replaces only what it names,
 * so a difference can be traced to that change. Differences are counted minus expected: negative
 * means that money is missing.
 */
import { expect, test } from 'vitest';
import { type DayCloseCount, dayCloseLines, dayCloseVerdict, handedCashByCourier } from './day-close-lines';

const handover = (courierId: string, amountKurus: number) => ({
  id: `${courierId}-${amountKurus}`,
  courierId,
  amountKurus,
  note: null,
  receivedByName: 'Zeynep',
  createdAt: '2026-12-22T18:30:00.000Z',
});

// The drawer should hold 500 + 1,000 + 300 - 200 lira. Emre collected the 300 in cash and 150 by card.
const expected = {
  revenueKurus: 180_000,
  otherKurus: 0,
  cashExpenseKurus: 20_000,
  shop: { cashKurus: 100_000, cardKurus: 35_000 },
  couriers: [{ courierId: 'emre', name: 'Emre', cashKurus: 30_000, cardKurus: 15_000, orderCount: 4 }],
};
/**
 * Matches the expected day exactly: 50,000 + 100,000 + 30,000 - 20,000 = 160,000 kuruş in the
 * drawer.
 */
const evenCount: DayCloseCount = {
  openingCashKurus: 50_000,
  cashKurus: 160_000,
  cardKurus: 35_000,
  courierCards: [{ courierId: 'emre', cardKurus: 15_000 }],
};
const handovers = [handover('emre', 10_000), handover('emre', 20_000)];

/**
 * The order of the keys matters, because the lines are compared with these entries as a list.
 */
const even = {
  'shop:cash': 0,
  'shop:card': 0,
  'courier:emre:cash': 0,
  'courier:emre:card': 0,
};

// The drawer is measured by cash handed over, not collected: with 10,000 from Emre it should hold
// 140,000, so the shop's line stays even. Once his card total is in, even as 0, the missing cash
// shows on his own line. Deniz's 5,000 raises the expected drawer to 165,000, against 160,000
// counted.
test.each([
  { name: 'everything is there', differences: even },
  {
    name: 'ten lira are missing from the drawer',
    count: { cashKurus: 159_000 },
    differences: { ...even, 'shop:cash': -1_000 },
  },
  {
    name: 'nothing is counted yet',
    count: { cashKurus: null, cardKurus: null, courierCards: [] },
    differences: even,
  },
  {
    name: 'yesterday left more in the drawer than the morning found',
    previousCloseKurus: 50_500,
    differences: { 'shop:opening': -500, ...even },
  },
  {
    name: 'a courier who kept cash is not judged before the card total is in',
    count: { courierCards: [], cashKurus: 140_000 },
    handovers: [handover('emre', 10_000)],
    differences: even,
  },
  {
    name: 'a card total of 0 judges the cash as well',
    count: { courierCards: [{ courierId: 'emre', cardKurus: 0 }], cashKurus: 130_000 },
    handovers: [],
    differences: { ...even, 'courier:emre:cash': -30_000, 'courier:emre:card': -15_000 },
  },
  {
    name: 'the later of two card totals counts',
    count: {
      courierCards: [
        { courierId: 'emre', cardKurus: 1 },
        { courierId: 'emre', cardKurus: 15_100 },
      ],
    },
    differences: { ...even, 'courier:emre:card': 100 },
  },
  {
    name: 'cash of a courier without deliveries today belongs into the drawer',
    handovers: [...handovers, handover('deniz', 5_000)],
    differences: { ...even, 'shop:cash': -5_000 },
  },
])('closing the day: $name', ({ differences, count, previousCloseKurus = null, ...context }) => {
  // The case's own handovers come last in the spread and replace the default ones. Without a
  // previous close there is no opening line.
  const { lines, differenceKurus } = dayCloseLines(
    expected,
    { ...evenCount, ...count },
    { handovers, previousCloseKurus, ...context },
  );

  expect(lines.map(({ key, differenceKurus }) => [key, differenceKurus])).toEqual(
    Object.entries(differences),
  );
  expect(differenceKurus).toBe(Object.values(differences).reduce((total, kurus) => total + kurus, 0));
});

// A second handover adds to the courier's entry without moving it: Emre stays first with 10,000 +
// 1.
test('each courier has handed over the sum of the day, in the order of the first handover', () => {
  const handed = handedCashByCourier([
    handover('emre', 10_000),
    handover('deniz', 5_000),
    handover('emre', 1),
  ]);
  expect([...handed]).toEqual([
    ['emre', 10_001],
    ['deniz', 5_000],
  ]);
});

// There is no tolerance: a single kuruş decides.
test.each([
  { differenceKurus: -1, verdict: 'short' },
  { differenceKurus: 0, verdict: 'even' },
  { differenceKurus: 1, verdict: 'over' },
])('a difference of $differenceKurus kuruş is $verdict', ({ differenceKurus, verdict }) => {
  expect(dayCloseVerdict(differenceKurus)).toBe(verdict);
});
