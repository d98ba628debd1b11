/*
 * Pins down the rules of the winback customer list at their edges: contact age, segments, search,
 * filters with grouping, and the headline figures. Rows come from one factory with overridable
 * fields, and a fixed clock is passed in, so the contact results don't depend on the day of the
 * run.
 */
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import { expect, test } from 'vitest';
import { recentContactDays } from './contact-days';
import {
  applyCrmFilters,
  DEFAULT_CRM_FILTERS,
  groupRows,
  matchesQuery,
  rowStatus,
  segmentRows,
} from './customer-list';
import { winbackTiles } from './figures';

/**
 * One minute past midnight in Istanbul, so that a message sent two minutes earlier already belongs
 * to the previous calendar day.
 */
const NOW = Date.parse('2026-12-23T00:01:00+03:00');

/**
 * The defaults agree with each other: 1 November to 23 December is 52 days. A test that overrides
 * daysSince leaves lastOrderAt alone, as segmentRows reads just the number.
 */
const customer = (customerId: string, changes: Partial<WinbackRow> = {}): WinbackRow => ({
  customerId,
  name: 'İrem Işık',
  phone: '+905321112233',
  orderCount: 1,
  totalSpentKurus: 10_000,
  lastOrderAt: '2026-11-01T12:00:00Z',
  daysSince: 52,
  lastContactAt: null,
  optedOut: false,
  optedOutByCustomer: false,
  optOut: { code: 'K7M4RT', url: 'https://siparis.example/dur/K7M4RT' },
  ...changes,
});

const idsOf = (rows: readonly WinbackRow[]) => rows.map(({ customerId }) => customerId);

// Two limits meet here: the question before writing again ends at seven days, while the status
// turns to noReply at fourteen. Unreadable dates count as never contacted.
test.each([
  ['two minutes ago, but yesterday', '2026-12-22T23:59:00+03:00', 1, 'sentYesterday'],
  ['six days ago', '2026-12-17T00:00:00+03:00', 6, 'sentDays'],
  ['seven days ago', '2026-12-16T23:59:00+03:00', null, 'sentDays'],
  ['thirteen days ago', '2026-12-10T12:00:00+03:00', null, 'sentDays'],
  ['fourteen days ago', '2026-12-09T12:00:00+03:00', null, 'noReply'],
  ['never', null, null, 'never'],
  ['at a time that nobody can read', 'dün', null, 'never'],
])('a customer written to %s', (_, lastContactAt, asksWith, status) => {
  expect(recentContactDays(lastContactAt, NOW)).toBe(asksWith);
  const { key } = rowStatus(customer('1', { lastContactAt }), NOW);
  expect(key).toBe(`whatsapp.admin.winback.crm.status.${status}`);
});

test('customers belong to the segment of their last order, or to those who want no messages', () => {
  // Pairs around the borders at 30, 60 and 180 days. The customer at 29 days appears in none of
  // the lists.
  const days = [29, 30, 59, 60, 179, 180];
  const rows = [
    ...days.map((daysSince) => customer(String(daysSince), { daysSince })),
    customer('out', { daysSince: 45, optedOut: true }),
  ];
  const idsIn = (segment: Parameters<typeof segmentRows>[1]) => idsOf(segmentRows(rows, segment, ''));
  expect(idsIn('risk')).toEqual(['30', '59']);
  expect(idsIn('lost')).toEqual(['60', '179']);
  expect(idsIn('dormant')).toEqual(['180']);
  expect(idsIn('optedOut')).toEqual(['out']);
  expect(idsIn('returned')).toEqual([]);
});

// Dotted and dotless i stay different letters, so "isik" misses "Işık". "53" is in the phone
// number but is too short to be searched there.
test.each([
  ['  ', true],
  ['İREM', true],
  ['IŞIK', true],
  ['ışık', true],
  ['isik', false],
  ['53', false],
  ['532 111', true],
  ['0532 111 22 33', true],
])('searching for "%s"', (query, isFound) => {
  expect(matchesQuery(customer('1'), query)).toBe(isFound);
});

test('filters keep the loaded order among equals, and groups come one after the other', () => {
  const rows = [
    customer('19', { orderCount: 19, totalSpentKurus: 999_999 }),
    customer('4', { orderCount: 4, totalSpentKurus: 250_000 }),
    customer('20', { orderCount: 20, totalSpentKurus: 1_000_000 }),
    customer('4 too', { orderCount: 4, totalSpentKurus: 250_000 }),
  ];
  const byOrders = applyCrmFilters(rows, DEFAULT_CRM_FILTERS, NOW);
  expect(idsOf(byOrders)).toEqual(['20', '19', '4', '4 too']);
  // Guards against sorting the caller's array in place.
  expect(idsOf(rows)).toEqual(['19', '4', '20', '4 too']);

  const { rows: grouped, groupOf } = groupRows(rows, 'loyalty');
  expect(idsOf(grouped)).toEqual(['20', '19', '4', '4 too']);
  expect(grouped.map(groupOf)).toEqual([
    { key: 'loyal', count: 1 },
    { key: 'regular', count: 1 },
    { key: 'occasional', count: 2 },
    { key: 'occasional', count: 2 },
  ]);
  // 999,999 kuruş stays below high, and 250,000 is exactly enough for mid.
  expect(rows.map((row) => groupRows(rows, 'spend').groupOf(row)?.key)).toEqual([
    'mid',
    'mid',
    'high',
    'mid',
  ]);
});

test('the figures are unknown until they are read, never zero', () => {
  expect(winbackTiles(null).map(({ value }) => value)).toEqual(['—', '—', '—', '—']);
  const overview = {
    segments: { risk: 1200, lost: 64, dormant: 118 },
    optedOut: 11,
    sent: 236,
    returned: 0,
    returnedRevenueKurus: 0,
    waiting: 0,
    windowDays: 30,
  };
  // Lost and dormant share a tile: 64 + 118 = 182.
  expect(winbackTiles(overview).map(({ value }) => value)).toEqual(['1.200', '182', '236', '0']);
});
