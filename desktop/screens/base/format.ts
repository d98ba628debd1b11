import { nameInitials } from '@core/name-initials';
import { formatKurus } from '@shared/domain/money/kurus';
import type { NormalizedPhone } from '@shared/domain/text/turkish-phone';

export const DISPLAY_TIME_ZONE = 'Europe/Istanbul';
export const TR_E164 = /^\+90(\d{3})(\d{3})(\d{2})(\d{2})$/;
export const UNREAD_BADGE_MAX = 99;

export const formatMoney = formatKurus;

export const localeOf = (language: string) => (language === 'tr' ? 'tr-TR' : 'en-GB');

function timeFormats(locale: string) {
  const format = (fields: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { timeZone: DISPLAY_TIME_ZONE, hourCycle: 'h23', ...fields });
  const shortTime = { hour: '2-digit', minute: '2-digit' } as const;
  return {
    clock: format({ ...shortTime, second: '2-digit' }),
    shortTime: format(shortTime),
    dayAndMonth: format({ day: '2-digit', month: '2-digit' }),
  };
}

const FORMATS = { 'tr-TR': timeFormats('tr-TR'), 'en-GB': timeFormats('en-GB') };

// 09:07:08
export const formatClock = (instant: string, language: string) =>
  FORMATS[localeOf(language)].clock.format(new Date(instant));

// 09:07
export const formatShortTime = (instant: string, language: string) =>
  FORMATS[localeOf(language)].shortTime.format(new Date(instant));

// "05.03 09:07", in English "05/03, 09:07"
export function formatDayTime(instant: string, language: string): string {
  const day = FORMATS[localeOf(language)].dayAndMonth.format(new Date(instant));
  const time = formatShortTime(instant, language);
  // Intl joins a Turkish day and month with a slash too.
  return language === 'tr' ? `${day.replace('/', '.')} ${time}` : `${day}, ${time}`;
}

// "2026-12-21" → 21.12.2026, in English 21/12/2026
export function formatBusinessDay(day: string | null | undefined, language: string): string {
  const [, year, month, date] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day ?? '') ?? [];
  return year ? [date, month, year].join(language === 'tr' ? '.' : '/') : '—';
}

// +905001112233 → 0500 111 22 33; any other number stays as it is.
export const displayPhone = (e164: string) => e164.replace(TR_E164, '0$1 $2 $3 $4');

// null: there is no number to show.
export function callerPhoneText({ e164, raw, isMasked }: NormalizedPhone): string | null {
  if (e164) return displayPhone(e164);
  return isMasked ? null : raw.trim() || null;
}

export const initialsOf = nameInitials;

// null: no badge.
export function unreadBadgeLabel(count: number | null): string | null {
  if (count === null || count <= 0) return null;
  return count > UNREAD_BADGE_MAX ? `${UNREAD_BADGE_MAX}+` : String(count);
}
