/**
 * Writes distances, decimals and percentages as short texts. Each is rounded as a number first and
 * then turned into text, so trailing zeros don't appear; only the locale "en" keeps the decimal
 * point, and others get a comma.
 */
const DISTANCE_UNAVAILABLE = '—';
const MAX_DECIMALS = 3;

const roundTo = (value: number, decimals: number) => Math.round(value * 10 ** decimals) / 10 ** decimals;

const decimalText = (value: number, locale: string) =>
  locale === 'en' ? String(value) : String(value).replace('.', ',');

// "850 m", "1,3 km"
export function formatDistance(meters: number | null, locale: string): string {
  if (meters === null) return DISTANCE_UNAVAILABLE;
  if (meters < 1000) return `${Math.round(meters)} m`;
  return `${decimalText(Math.round(meters / 100) / 10, locale)} km`;
}

// One decimal, or as many as it takes to show that a small figure isn't 0.
export function formatDecimal(value: number, locale: string): string {
  // Stops at the first rounding that isn't 0: 12.34 ends at once as 12.3, while 0.004 needs all
  // three rounds. A true 0 runs through them and falls to the text below.
  for (let decimals = 1; decimals <= MAX_DECIMALS; decimals++) {
    const rounded = roundTo(value, decimals);
    if (rounded !== 0) return decimalText(rounded, locale);
  }
  return '0';
}

// "%12,5", in English "12.5%"
export const formatPercent = (value: number, locale: string) =>
  locale === 'en' ? `${formatDecimal(value, locale)}%` : `%${formatDecimal(value, locale)}`;
