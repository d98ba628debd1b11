import { digitsOf } from '@shared/domain/text/digits-of';

const MIN_PHONE_DIGITS = 7;

// Whether staff typed a number into the customer search.
export const looksLikePhone = (query: string) =>
  /^\+?[\d\s().-]+$/.test(query.trim()) && digitsOf(query).length >= MIN_PHONE_DIGITS;
