import { istanbulBusinessDate } from '@shared/domain/time/istanbul';

// A till whose clock is slow lives in yesterday when the cloud takes the first orders of a new day.
const SLOW_CLOCK_MS = 2 * 60 * 60_000;

// Whose orders the screens show now, when those of the last `carryMs` stay on them.
export function daysToRead(now: number, carryMs: number): ReadonlySet<string> {
  const moments = [now, now - carryMs, now + SLOW_CLOCK_MS];
  return new Set(moments.map((moment) => istanbulBusinessDate(moment)));
}
