import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { expect, test } from 'vitest';
import { callResultText, callTone } from './call-result';
import { districtOf } from './customer-district';
import { findCalls, findCustomers } from './customer-search';
import { type DirectoryOrder, FIRST_ORDER, inDirectoryOrder, nextOrder } from './directory-order';
import { lastOrderAge } from './last-order-age';

const address = (fullText: string, district: string | null = null): CustomerAddressDto => ({
  id: fullText,
  label: null,
  fullText,
  district,
  directions: null,
  building: null,
  floor: null,
  door: null,
  lat: null,
  lng: null,
});

test.each([
  { query: '0532 418', found: true },
  { query: '+90532', found: true },
  { query: '905324182760', found: true },
  { query: '532) 418-27', found: true },
  // Without a plus sign these are digits inside a number.
  { query: '905', found: false },
  { query: '0533', found: false },
])('+90 532 418 27 60 is looked for as "$query"', ({ query, found }) => {
  // The stored number is compared as 5324182760. "0532 418" loses its zero and becomes 532418,
  // which is inside it; "905" is too short to be taken for a country code without a plus, and is
  // not inside it.
  const customer = { name: 'Ayşe', phone: '+90 532 418 27 60', addresses: [] };
  expect(findCustomers([customer], query)).toEqual(found ? [customer] : []);
});

test('customers are found by name, number and any of their addresses, calls by what is on screen', () => {
  const ilker = { name: 'İlker Işık', phone: '+905321112233', addresses: [] };
  const ayse = {
    name: 'Ayşe',
    phone: '+905339998877',
    addresses: [address('Moda Cad. 5'), address('Işıklar Sok. 7')],
  };
  const find = (query: string) => findCustomers([ilker, ayse], query).map(({ name }) => name);
  expect(['  ', 'ilker', 'IŞIK', 'sok. 7', '0533 99', '53', 'yok'].map(find)).toEqual([
    ['İlker Işık', 'Ayşe'],
    ['İlker Işık'],
    ['İlker Işık', 'Ayşe'],
    ['Ayşe'],
    ['Ayşe'],
    ['İlker Işık', 'Ayşe'],
    [],
  ]);

  const calls = [
    { phone: '0532 111 22 33', customerName: 'İlker Işık' },
    { phone: '+905339998877', customerName: null },
  ];
  // Calls are compared as written, without reducing numbers to digits: "0533 99" misses
  // "+905339998877", and "9053" finds only that one.
  expect(['ışık', '0533 99', '9053'].map((query) => findCalls(calls, query).length)).toEqual([1, 0, 1]);
});

const customer = (id: string, name: string, orderCount: number, lastOrderAt: string | null) => ({
  id,
  name,
  orderCount,
  lastOrderAt,
});

// The unnamed and the digits-first customer lack a value in every column, so they never lead by
// turning the direction. Can and Zeki tie at 5 orders and stay in A to Z order both ways. For
// spend only Zeki has a value, which puts the other four behind by name.
test.each<DirectoryOrder & { expected: string }>([
  { column: 'recent', direction: 'desc', expected: 'cagri can zeki unnamed digits' },
  { column: 'recent', direction: 'asc', expected: 'zeki can cagri unnamed digits' },
  { column: 'orders', direction: 'desc', expected: 'can zeki cagri unnamed digits' },
  { column: 'orders', direction: 'asc', expected: 'cagri can zeki unnamed digits' },
  { column: 'name', direction: 'desc', expected: 'can cagri zeki unnamed digits' },
  { column: 'name', direction: 'asc', expected: 'zeki cagri can unnamed digits' },
  { column: 'spend', direction: 'asc', expected: 'zeki unnamed digits can cagri' },
])('the directory by $column, $direction', ({ expected, ...order }) => {
  // The input order matches none of the expected ones, so a sort that does nothing would fail each
  // row.
  const customers = [
    customer('zeki', 'Zeki', 5, '2026-12-01T10:00:00.000Z'),
    customer('digits', '2. kat', 0, null),
    customer('cagri', 'Çağrı', 1, '2026-12-03T10:00:00.000Z'),
    customer('unnamed', '', 0, null),
    customer('can', 'Can', 5, '2026-12-02T10:00:00.000Z'),
  ];
  const sorted = inDirectoryOrder(customers, order, new Map([['zeki', 100]]));
  expect(sorted.map(({ id }) => id).join(' ')).toBe(expected);
});

test('a column is pressed once for the most, twice for the least', () => {
  // For names "desc" means from A, the opposite of the usual sense, so that the first press is
  // "desc" for every column.
  const byName = nextOrder(FIRST_ORDER, 'name');
  expect([byName.direction, nextOrder(byName, 'name').direction]).toEqual(['desc', 'asc']);
  expect(nextOrder(nextOrder(byName, 'name'), 'name').direction).toBe('desc');
});

// A neighbourhood is preferred to the part of the district before the slash. The district "/"
// leaves nothing there, so the full text is read, and the match starts at a letter, which leaves
// out "19". "Mahmut" is no match, because "Mah" must end as a word.
test.each([
  { addresses: [address('Caferağa Mah. Moda Cad. 5')], district: 'Caferağa' },
  { addresses: [address('Moda Cad. 5, Koşuyolu mahallesi/Kadıköy')], district: 'Koşuyolu' },
  { addresses: [address('Moda Cad. 5', 'Kadıköy / İstanbul')], district: 'Kadıköy' },
  { addresses: [address('19 Mayıs Mh. 5', '/')], district: 'Mayıs' },
  { addresses: [address('Moda Cad. 5'), address('İş', ' Göztepe ')], district: 'Göztepe' },
  { addresses: [address('Mahmut Bey Cad.')], district: null },
  { addresses: [], district: null },
])('a customer at $addresses.0.fullText lives in $district', ({ addresses, district }) => {
  expect(districtOf({ addresses })).toBe(district);
});

/**
 * Appends the values to the shortened key, so that a count can be checked: "ago.days 59".
 */
const t = (key: string, values?: object) =>
  [key.replace('customers.', ''), ...Object.values(values ?? {})].join(' ');

test.each([
  { at: '2026-12-22T21:00:00.000Z', text: 'ago.today' },
  { at: '2026-12-24T00:00:00.000Z', text: 'ago.today' },
  { at: '2026-12-22T20:59:00.000Z', text: 'ago.yesterday' },
  { at: '2026-10-25T12:00:00.000Z', text: 'ago.days 59' },
  { at: '2026-10-24T12:00:00.000Z', text: 'ago.months 2' },
  { at: '2025-12-24T12:00:00.000Z', text: 'ago.months 12' },
  { at: '2025-12-23T12:00:00.000Z', text: 'ago.years 1' },
  { at: null, text: null },
])('on 23 December an order of $at was $text', ({ at, text }) => {
  // Now is noon on 23 December in Istanbul, where the day began at 21:00 UTC on the 22nd. One
  // minute earlier is yesterday, and a time in the future counts as today.
  expect(lastOrderAge(at, Date.parse('2026-12-23T09:00:00.000Z'), t)).toBe(text);
});

test.each([
  { outcome: 'MISSED', order: 'o1', text: 'missedCall · converted', tone: 'warn' },
  { outcome: 'ANSWERED', order: null, text: 'answered · missed', tone: 'ok' },
  { outcome: null, order: 'o1', text: 'converted', tone: 'ok' },
  { outcome: null, order: null, text: 'missed', tone: 'neutral' },
] as const)('a call: $text', ({ outcome, order, text, tone }) => {
  const call = { outcome, resultedInOrderId: order };
  expect([callResultText(call, t), callTone(call)]).toEqual([text, tone]);
});
