/*
 * Turns instants, business days, phone numbers and counts into the texts that screens show.
 * Instants go through `formatInstant`, which sets the time zone and the 24-hour clock, while
 * business days are rearranged as text and never become a `Date`. Languages differ only as Turkish
 * or not. A missing business day gives a dash; a missing phone number or badge gives null, so that
 * the caller can leave it out.
 */
import { dateFormat } from '@core/date-format';
import { nameInitials } from '@core/name-initials';
import { formatKurus } from '@shared/domain/money/kurus';
import type { NormalizedPhone } from '@shared/domain/text/turkish-phone';

export const DISPLAY_TIME_ZONE = 'Europe/Istanbul';
/**
 * The anchors make it all or nothing: a number with a digit too many, or from another country,
 * does not match and is not regrouped.
 */
export const TR_E164 = /^\+90(\d{3})(\d{3})(\d{2})(\d{2})$/;
export const UNREAD_BADGE_MAX = 99;

export const formatMoney = formatKurus;

/**
 * British English keeps the day before the month: 5 March is 05/03, where American English would
 * write 03/05.
 */
export const localeOf = (language: string) => (language === 'tr' ? 'tr-TR' : 'en-GB');

type Fields = Intl.DateTimeFormatOptions;

const DATE: Fields = { day: '2-digit', month: '2-digit', year: 'numeric' };
const TIME: Fields = { hour: '2-digit', minute: '2-digit' };

// By the restaurant's clock, wherever this computer thinks it is.
export const formatInstant = (instant: string | number | Date, language: string, fields: Fields) =>
  dateFormat(localeOf(language), { timeZone: DISPLAY_TIME_ZONE, hourCycle: 'h23', ...fields }).format(
    new Date(instant),
  );

// 09:07:08
export const formatClock = (instant: string, language: string) =>
  formatInstant(instant, language, { ...TIME, second: '2-digit' });

// 09:07
export const formatShortTime = (instant: string, language: string) => formatInstant(instant, language, TIME);

// 21.12.2026, in English 21/12/2026
export const formatDate = (instant: string, language: string) => formatInstant(instant, language, DATE);

// "05.03 09:07", in English "05/03, 09:07"
export function formatDayTime(instant: string, language: string): string {
  // Date and time are formatted apart, so that the separator between them is set here and not by
  // Intl.
  const day = formatInstant(instant, language, { day: '2-digit', month: '2-digit' });
  const time = formatShortTime(instant, language);
  // Intl joins a Turkish day and month with a slash too.
  return language === 'tr' ? `${day.replace('/', '.')} ${time}` : `${day}, ${time}`;
}

// "21.12.2026 09:07" in every language, with what else belongs to it.
export const formatDateTime = (instant: string, fields?: Fields) =>
  formatInstant(instant, 'tr', { ...DATE, ...TIME, ...fields });

// "2026-12-21" → 21.12.2026, in English 21/12/2026
export function formatBusinessDay(day: string | null | undefined, language: string): string {
  // Without a match the empty array leaves `year` undefined, which gives the dash. Only the shape
  // is checked, not whether the calendar has such a day.
  const [, year, month, date] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day ?? '') ?? [];
  return year ? [date, month, year].join(language === 'tr' ? '.' : '/') : '—';
}

// +905001112233 → 0500 111 22 33; any other number stays as it is.
export const displayPhone = (e164: string) => e164.replace(TR_E164, '0$1 $2 $3 $4');

// null: there is no number to show.
export function callerPhoneText({ e164, raw, isMasked }: NormalizedPhone): string | null {
  if (e164) return displayPhone(e164);
  // `||` and not `??`: a `raw` of nothing but spaces trims to '', which must count as no number
  // too.
  return isMasked ? null : raw.trim() || null;
}

export const initialsOf = nameInitials;

// null: no badge.
export function unreadBadgeLabel(count: number | null): string | null {
  if (count === null || count <= 0) return null;
  // The limit itself is still shown exactly: 99 gives "99", 100 gives "99+".
  return count > UNREAD_BADGE_MAX ? `${UNREAD_BADGE_MAX}+` : String(count);
}
