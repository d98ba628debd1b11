/*
 * Prepares courier figures for display: the busiest hour as a span, the label key of the top
 * channel, and a full day of hour cells built from rows that may leave hours out.
 */
import { twoDigits } from '@core/two-digits';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import type { HourlyRow } from '@shared/records/reports/daily-reports';
import { eachHour, HOURS_IN_DAY, rowAt } from './hours';

// "07" → "07:00 – 08:00"
export function busiestHourLabel(hour: string | null): string | null {
  // The pattern also keeps out the empty text, which Number would turn into 0 and so into
  // midnight.
  if (hour === null || !/^([01]?\d|2[0-3])$/.test(hour)) return null;
  // The remainder takes 23 to 0, so the last span ends at 00:00.
  const next = (Number(hour) + 1) % HOURS_IN_DAY;
  return `${twoDigits(Number(hour))}:00 – ${twoDigits(next)}:00`;
}

export const topChannelLabelKey = (channel: OrderChannel | null) =>
  channel && (`channel.${channel}` as const);

export const courierHourCells = (rows: readonly HourlyRow[]) =>
  eachHour((hour, label) => {
    const row = rowAt(rows, label);
    return { hour, label, value: row?.orderCount ?? 0, totalKurus: row?.grandTotalKurus ?? 0 };
  });
