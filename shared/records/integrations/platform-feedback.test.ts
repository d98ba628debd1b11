/*
 * Checks how the queries for reviews and claims turn texts into values, and which queries and
 * answers to claims are refused. The refusals run through one table that pairs a schema and a
 * value with the issue expected.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import type * as z from 'zod';
import {
  platformClaimAcceptInputSchema,
  platformClaimRejectInputSchema,
  platformClaimsQuerySchema,
} from './platform-claims';
import { platformReviewsQuerySchema } from './platform-reviews';

test('query parameters become numbers, booleans and lists', () => {
  expect(platformReviewsQuerySchema.parse({ page: '2', hasComment: 'true', hasAnswer: 'false' })).toEqual({
    page: 2,
    size: 20,
    hasComment: true,
    hasAnswer: false,
  });
  // The blank after the comma is trimmed and the empty part at the end dropped; page and size come
  // from the defaults.
  expect(platformClaimsQuerySchema.parse({ statuses: 'WaitingInAction, Accepted,' })).toEqual({
    page: 0,
    size: 20,
    statuses: ['WaitingInAction', 'Accepted'],
  });
});

const claimItemIds = ['item-1'];

// The values sit just past a rule: 51 is one above the largest page, "0" is no boolean text, and
// 5008 falls in a gap between the known reasons.
test.each<{ record: z.ZodType; value: object; issue: object }>([
  { record: platformReviewsQuerySchema, value: { size: '51' }, issue: { path: 'size' } },
  { record: platformReviewsQuerySchema, value: { hasAnswer: '0' }, issue: { path: 'hasAnswer' } },
  { record: platformClaimsQuerySchema, value: { statuses: ',' }, issue: { path: 'statuses' } },
  { record: platformClaimsQuerySchema, value: { statuses: 'Accepted,Lost' }, issue: { path: 'statuses.1' } },
  {
    record: platformClaimAcceptInputSchema,
    value: { claimItemIds: ['item-1', ' item-1'] },
    issue: { path: 'claimItemIds', message: 'duplicate' },
  },
  {
    record: platformClaimRejectInputSchema,
    value: { claimItemIds, reasonId: 5008 },
    issue: { path: 'reasonId', message: 'unknown_reason' },
  },
])('$value is refused', ({ record, value, issue }) => {
  // The array must match in length, so a second issue for the same value would fail the test.
  expect(listIssues(record.safeParse(value).error!)).toMatchObject([issue]);
});

test('a claim is rejected for a reason that the platform knows', () => {
  expect(platformClaimRejectInputSchema.parse({ claimItemIds, reasonId: 5016, note: ' Fiş gitti ' })).toEqual(
    {
      claimItemIds,
      reasonId: 5016,
      note: 'Fiş gitti',
    },
  );
});
