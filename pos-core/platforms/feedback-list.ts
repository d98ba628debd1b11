import { PLATFORM_CLAIM_ITEM_STATUSES } from '@shared/records/integrations/platform-claims';

// Reviews and claims: which ones the restaurant asks a platform for.

export const FEEDBACK_PAGE_SIZE = 20;
// In days.
export const FEEDBACK_PERIODS = [7, 30] as const;
export type FeedbackDays = (typeof FEEDBACK_PERIODS)[number];

// Instants in milliseconds.
export type FeedbackRange = { startDate: number; endDate: number };

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
// Platforms count Istanbul's days with a fixed offset.
const ISTANBUL_OFFSET_MS = 3 * HOUR_MS;

// Today and the days before it, up to now.
export function feedbackRange(days: number, now: number): FeedbackRange {
  const today = Math.floor((now + ISTANBUL_OFFSET_MS) / DAY_MS) * DAY_MS - ISTANBUL_OFFSET_MS;
  return { startDate: today - (days - 1) * DAY_MS, endDate: now };
}

function queryOf(range: FeedbackRange, page: number, wanted: Record<string, string>): string {
  const asked = { page, size: FEEDBACK_PAGE_SIZE, ...range, ...wanted };
  return Object.entries(asked)
    .map((entry) => entry.join('='))
    .join('&');
}

export const REVIEW_FILTERS = ['all', 'unanswered', 'answered', 'rejected'] as const;
export type ReviewFilter = (typeof REVIEW_FILTERS)[number];

const REVIEWS_WANTED: Record<ReviewFilter, Record<string, string>> = {
  all: {},
  unanswered: { hasComment: 'true', hasAnswer: 'false' },
  answered: { hasAnswer: 'true' },
  rejected: { answerStatus: 'REJECTED' },
};

export const reviewsQuery = (filter: ReviewFilter, range: FeedbackRange, page: number) =>
  queryOf(range, page, REVIEWS_WANTED[filter]);

export const CLAIM_FILTERS = ['waiting', 'unresolved', 'accepted', 'rejected', 'all'] as const;
export type ClaimFilter = (typeof CLAIM_FILTERS)[number];

const [waiting, unresolved, accepted, rejected] = PLATFORM_CLAIM_ITEM_STATUSES;
const CLAIM_STATUS = { waiting, unresolved, accepted, rejected };

export const claimsQuery = (filter: ClaimFilter, range: FeedbackRange, page: number) =>
  queryOf(range, page, filter === 'all' ? {} : { statuses: CLAIM_STATUS[filter] });

// Without a count of pages a full one may have another behind it.
export const hasMorePages = (
  { page, totalPages }: { page: number; totalPages: number | null },
  received: number,
): boolean => (totalPages === null ? received >= FEEDBACK_PAGE_SIZE : page + 1 < totalPages);
