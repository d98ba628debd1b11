import { MINUS } from './money/money-texts';

// The change in whole percent; null when there was nothing before.
export const percentDelta = (current: number, previous: number) =>
  previous === 0 ? null : wholePercent(current - previous, Math.abs(previous));

// Null: of nothing there is no share.
export const sharePercent = (part: number, whole: number) => (whole <= 0 ? null : wholePercent(part, whole));

// Dividing first makes 29 of 200 just under 14.5, so 14 on every screen. Adding 0 turns the −0 of a tiny fall into 0.
const wholePercent = (part: number, whole: number) => Math.round((part / whole) * 100) + 0;

// "+%12", in English "+12%"
export function signedPercent(delta: number, locale: string): string {
  const sign = delta > 0 ? '+' : delta < 0 ? MINUS : '';
  const percent = Math.abs(delta);
  return locale === 'en' ? `${sign}${percent}%` : `${sign}%${percent}`;
}

// "%12", in English "12%"; only a fall has a sign.
export const percentText = (percent: number, locale: string) =>
  signedPercent(percent, locale).replace(/^\+/, '');
