import type { PlatformClaim, PlatformClaimItem } from '@shared/records/integrations/platform-claims';
import { expect, test } from 'vitest';
import { claimDeadline, claimPhotos, claimReasonText, claimStatusText, deadlineText } from './claims';
import { claimsQuery, feedbackRange, hasMorePages, reviewsQuery } from './feedback-list';

/**
 * Answers with the last part of the key and then the values, so "remaining 1 0" shows both the
 * chosen key and the numbers given to it.
 */
const t = (key: string, values?: object) => [key.split('.').at(-1), ...Object.values(values ?? {})].join(' ');

// One second apart, on either side of midnight in Istanbul (21:00 UTC). Seven days count today, so
// the start lies six days before today's midnight.
test.each([
  { now: '2026-12-22T20:59:59.000Z', from: '2026-12-15T21:00:00.000Z' },
  { now: '2026-12-22T21:00:00.000Z', from: '2026-12-16T21:00:00.000Z' },
])('seven days up to $now begin at an Istanbul midnight', ({ now, from }) => {
  const { startDate, endDate } = feedbackRange(7, Date.parse(now));
  expect([startDate, endDate].map((at) => new Date(at).toISOString())).toEqual([from, now]);
});

test('a filter asks for what it names', () => {
  const range = { startDate: 1, endDate: 2 };
  // The text is compared whole, so the order of the parameters counts too: page, size, range, then
  // what the filter adds.
  expect(claimsQuery('waiting', range, 3)).toBe(
    'page=3&size=20&startDate=1&endDate=2&statuses=WaitingInAction',
  );
  expect(claimsQuery('all', range, 0)).toBe('page=0&size=20&startDate=1&endDate=2');
  expect(reviewsQuery('unanswered', range, 0)).toMatch(/&hasComment=true&hasAnswer=false$/);
});

// Pages count from 0, so page 2 of 3 is the last even when it is full. Without a total, 20 rows
// promise more and 19 don't.
test.each([
  [{ page: 1, totalPages: 3 }, 20, true],
  [{ page: 2, totalPages: 3 }, 20, false],
  [{ page: 0, totalPages: null }, 20, true],
  [{ page: 0, totalPages: null }, 19, false],
])('after %o with %i rows', (page, received, more) => {
  expect(hasMorePages(page, received)).toBe(more);
});

const item: PlatformClaimItem = {
  id: '1',
  status: 'WaitingInAction',
  note: null,
  customerReasonId: null,
  customerReason: null,
  completionReason: null,
  completedAt: null,
  priceKurus: null,
  imageUrls: [],
};
const NOW = Date.parse('2026-12-22T18:00:00Z');
const claimed = (createdAt: string | null, status = 'WaitingInAction'): PlatformClaim => ({
  id: '1',
  orderNumber: null,
  createdAt,
  type: null,
  totalKurus: null,
  refundType: null,
  items: [{ ...item, status }],
});

// A waiting claim has four hours. Minutes left are rounded up: 30 seconds count as 1 minute, and
// 59:30 as a full hour. It is urgent with less than an hour left, so exactly one hour isn't yet.
test.each([
  ['03:59:30', 'remainingMinutes 0 1', true],
  ['03:00:30', 'remaining 1 0', true],
  ['03:00:00', 'remaining 1 0', false],
  ['04:00:00', 'overdue', true],
  ['23:00:00', 'overdue', true],
])('a claim that is %s old', (age, text, isUrgent) => {
  const [hours = 0, minutes = 0, seconds = 0] = age.split(':').map(Number);
  const createdAt = new Date(NOW - ((hours * 60 + minutes) * 60 + seconds) * 1000).toISOString();
  const deadline = claimDeadline(claimed(createdAt), NOW)!;
  expect([deadlineText(deadline, t), deadline.isUrgent]).toEqual([text, isUrgent]);
});

test('what is decided, or came nobody knows when, has no deadline', () => {
  // The accepted claim is only an hour old, so it is its state and not its age that takes the
  // deadline away.
  const untimed = [claimed(null), claimed('dün'), claimed('2026-12-22T17:00:00Z', 'Accepted')];
  expect(untimed.map((claim) => claimDeadline(claim, NOW))).toEqual([null, null, null]);
});

test('unknown reasons and states have words too', () => {
  // The platform's own words come first, then the text known for the id; an id without one gets
  // the general words.
  const reasons = [
    { customerReasonId: 4005, customerReason: 'Ayran yok' },
    { customerReasonId: 4005 },
    { customerReasonId: 1 },
  ];
  expect(reasons.map((reason) => claimReasonText({ ...item, ...reason }, t))).toEqual([
    'Ayran yok',
    'Eksik ürün',
    'noReason',
  ]);
  expect(['Accepted', 'OnHold'].map((status) => claimStatusText(status, t))).toEqual(['Accepted', 'OnHold']);
});

test('a photo is nothing but a page', () => {
  // Only the https address stays; other schemes, plain http among them, and an empty text are
  // dropped without an error.
  const imageUrls = [
    'https://cdn.example.com/1.jpg',
    'javascript:alert(1)',
    'file:///etc/passwd',
    'http://a.b/c',
    '',
  ];
  expect(claimPhotos({ ...item, imageUrls })).toEqual(['https://cdn.example.com/1.jpg']);
});
