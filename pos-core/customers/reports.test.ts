/*
 * Pins down how customer and phone report figures turn into what the screen shows: unit and tone
 * of a customer's silence, seconds as text, tile values, the fate of a missed call and the spacing
 * of day labels. The tables sit on the limits where a result changes. The texts expected are
 * Turkish in form, with a decimal comma and the percent sign in front.
 */
import type { CallReport } from '@shared/domain/calls/call-report';
import { expect, test } from 'vitest';
import { reportedCustomer, silenceOf } from './customer-report';
import { dayLabelEvery, missedResult, phoneTiles, secondsText } from './phone-report';

// Months count as 30 full days, rounded down: 89 days are still 2 months, 364 are 12. The tone
// changes at 30 and again at 90 days, the unit at 30 and 365.
test.each([
  { days: 29, silence: { unit: 'days', count: 29, tone: 'neutral' } },
  { days: 30, silence: { unit: 'months', count: 1, tone: 'warn' } },
  { days: 89, silence: { unit: 'months', count: 2, tone: 'warn' } },
  { days: 90, silence: { unit: 'months', count: 3, tone: 'err' } },
  { days: 364, silence: { unit: 'months', count: 12, tone: 'err' } },
  { days: 365, silence: { unit: 'years', count: 1, tone: 'err' } },
])('quiet for $days days', ({ days, silence }) => {
  expect(silenceOf(days)).toEqual(silence);
});

test('an erased customer is told by the beginning of the id', () => {
  const customerId = '7c4e91aa-5b1e-7f00-9d3a-2c4b6a8e0f12';
  // A name of blanks counts as no name. The short id is the first eight characters in capitals.
  expect(reportedCustomer({ customerId, name: ' ' })).toEqual({ isErased: true, shortId: '7C4E91AA' });
});

test.each([
  { seconds: null, text: '—' },
  { seconds: 0.4, text: '<1 sn' },
  { seconds: 4, text: '4 sn' },
  { seconds: 4.25, text: '4,3 sn' },
  { seconds: 12.04, text: '12 sn' },
])('$seconds seconds: $text', ({ seconds, text }) => {
  expect(secondsText(seconds)).toBe(text);
});

/**
 * Stands in for the translator: gives the last part of the dotted key, then the values.
 */
const t = (key: string, values: object = {}) => [key.split('.').at(-1), ...Object.values(values)].join(' ');
const untimed = { count: 0, avg: null, median: null, p90: null, max: null };

test.each([
  {
    name: 'no report yet',
    report: null,
    tiles: ['0', '—', '—', '—', '0', '0', '0', '—'],
  },
  {
    name: 'missed calls only',
    report: {
      totals: {
        callCount: 4,
        answeredCount: 0,
        missedCount: 4,
        unknownCount: 0,
        answerRate: 0,
        timedCount: 2,
      },
      answer: { ...untimed, avg: 7, within10Rate: 0 },
      missed: { ring: { ...untimed, avg: 20 }, convertedCount: 1, calledBackCount: 2, lostCount: 1 },
    },
    tiles: ['4', '%0', '—', '%0', '4', '3', '1', '%50'],
  },
])('the figures of the phone: $name', ({ report, tiles }) => {
  // Only `value` is compared. The 3 agrees with 1 converted plus 2 called back, the %50 with 2
  // timed calls of 4.
  expect(phoneTiles(report as CallReport | null, t).map(({ value }) => value)).toEqual(tiles);
});

test('a missed call that became an order is no lost one, whoever rang again', () => {
  const callback = { callId: 'c', calledAt: '', minutesAfter: 2.5, outcome: null };
  expect(missedResult({ resultedInOrderId: 'o', callback }).kind).toBe('converted');
  // 2.5 minutes are told as 3, and a callback whose outcome is null is not taken as an answered
  // one.
  expect(missedResult({ resultedInOrderId: null, callback })).toEqual({
    kind: 'calledBackMissed',
    tone: 'warn',
    minutes: 3,
  });
  expect(missedResult({ resultedInOrderId: null, callback: null }).kind).toBe('lost');
});

test('the days of a long period are not all named', () => {
  // `map` also hands over index and array, so `dayLabelEvery` must not heed a second argument.
  expect([7, 15, 16, 31, 100].map(dayLabelEvery)).toEqual([1, 1, 2, 2, 7]);
});
