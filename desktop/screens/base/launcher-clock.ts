import type { DayClock } from '@core/day-clock';
import { formatInstant, localeOf } from './format';

// "22 Aralık Salı" and "18:59", by the restaurant's clock or by that of this computer.
export function launcherClock(nowMs: number, clock: DayClock, language: string) {
  const format = (fields: Intl.DateTimeFormatOptions) =>
    clock === 'restaurant'
      ? formatInstant(nowMs, language, fields)
      : // Made anew each time, since somebody may put this computer's time zone right.
        new Intl.DateTimeFormat(localeOf(language), { hourCycle: 'h23', ...fields }).format(nowMs);
  const time = format({ hour: '2-digit', minute: '2-digit' });
  return {
    date: format({ weekday: 'long', day: 'numeric', month: 'long' }),
    time,
    hour: Number(time.slice(0, 2)),
  };
}
