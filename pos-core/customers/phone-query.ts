const MIN_PHONE_DIGITS = 7;

// Whether staff typed a number into the customer search.
export const looksLikePhone = (query: string) =>
  /^\+?[\d\s().-]+$/.test(query.trim()) && query.replace(/\D/g, '').length >= MIN_PHONE_DIGITS;
