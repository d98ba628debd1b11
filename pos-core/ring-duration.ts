/*
 * Turns the ringing time of a call into a short Turkish text, and a row of the call log into the
 * cell that shows it. A cell has a text only when both outcome and time are known.
 */
import type { CallLogRow } from '@shared/domain/calls/calls';
import { twoDigits } from './two-digits';

const SECONDS_PER_MINUTE = 60;
const SECONDS_PER_HOUR = 3600;

// 65 → "1 dk 05 sn"; from an hour on the seconds no longer matter.
export function formatRingDuration(seconds: number): string {
  if (seconds < 1) return '<1 sn';
  // Rounding comes before the unit is chosen; otherwise 59.5 would read "60 sn" instead of "1 dk".
  const total = Math.round(seconds);
  if (total < SECONDS_PER_MINUTE) return `${total} sn`;
  if (total < SECONDS_PER_HOUR) {
    const rest = total % SECONDS_PER_MINUTE;
    return `${Math.floor(total / SECONDS_PER_MINUTE)} dk${rest ? ` ${twoDigits(rest)} sn` : ''}`;
  }
  // 3725 leaves 125 after the hour, which is 2 whole minutes: "1 sa 02 dk".
  const minutes = Math.floor((total % SECONDS_PER_HOUR) / SECONDS_PER_MINUTE);
  return `${Math.floor(total / SECONDS_PER_HOUR)} sa${minutes ? ` ${twoDigits(minutes)} dk` : ''}`;
}

export type RingCell = { kind: 'none' } | { kind: 'answered' | 'rang'; text: string };

export function ringCell({ outcome, ringSeconds }: Pick<CallLogRow, 'outcome' | 'ringSeconds'>): RingCell {
  if (outcome === null || ringSeconds === null) return { kind: 'none' };
  return { kind: outcome === 'ANSWERED' ? 'answered' : 'rang', text: formatRingDuration(ringSeconds) };
}
