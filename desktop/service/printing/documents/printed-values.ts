import { formatKurus } from '@shared/domain/money/kurus';

// Paper shows the restaurant's clock, wherever the computer thinks it is.
const TR_TIMESTAMP = new Intl.DateTimeFormat('tr-TR', {
  timeZone: 'Europe/Istanbul',
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});
const TR_TIME = new Intl.DateTimeFormat('tr-TR', {
  timeZone: 'Europe/Istanbul',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

// 21.09.2026 19:42
export const formatTimestamp = (instant: Date) => TR_TIMESTAMP.format(instant);

export const formatTime = (instant: Date) => TR_TIME.format(instant);

// 1.234,56 without the currency, which a column of amounts would only repeat.
export function amount(kurus: number): string {
  const text = formatKurus(Math.abs(kurus)).replace('₺', '').trim();
  return kurus < 0 ? `-${text}` : text;
}

// Turkish capitals: i becomes İ, ı becomes I.
export const upper = (text: string) => text.replace(/\s+/g, ' ').trim().toLocaleUpperCase('tr');
