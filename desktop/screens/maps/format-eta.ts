import { localeOf } from '@screens/base/format';

const oneDecimal = (locale: string) => new Intl.NumberFormat(locale, { maximumFractionDigits: 1 });
const KILOMETERS = { 'tr-TR': oneDecimal('tr-TR'), 'en-GB': oneDecimal('en-GB') };

// 1234 m is "1,2 km", in English "1.2 km".
export const formatKilometers = (meters: number, language: string) =>
  `${KILOMETERS[localeOf(language)].format(meters / 1000)} km`;

// "14 dk · 1,2 km"; null: nobody has reckoned how long the way takes.
export function formatEta(
  etaMinutes: number | null | undefined,
  distanceMeters: number | null | undefined,
  language: string,
): string | null {
  if (etaMinutes == null) return null;
  const minutes = `${etaMinutes} dk`;
  return distanceMeters == null ? minutes : `${minutes} · ${formatKilometers(distanceMeters, language)}`;
}
