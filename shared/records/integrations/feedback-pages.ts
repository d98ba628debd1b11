import { fromText } from '@shared/fields/query';
import { integer } from '@shared/fields/values';

// Reviews and claims are read page by page, counted from 0.

export const PLATFORM_FEEDBACK_PAGE_SIZE_MAX = 50;

const epochMs = fromText(integer.min(0)).optional();

export const feedbackPageQuery = {
  page: fromText(integer.min(0).max(10_000)).default(0),
  size: fromText(integer.min(1).max(PLATFORM_FEEDBACK_PAGE_SIZE_MAX)).default(20),
  startDate: epochMs,
  endDate: epochMs,
};

const count = integer.min(0);

// Null: the platform does not tell how many there are.
export const feedbackPageFields = {
  page: count,
  totalPages: count.nullable(),
  totalElements: count.nullable(),
};
