import { MINUTES_PER_DAY, toMinutes } from '@shared/domain/delivery/weekdays';
import type { OrderDto } from '@shared/domain/orders/order';
import { businessDateAt, istanbulBusinessDate, istanbulInstant } from '@shared/domain/time/istanbul';
import {
  daysBetween,
  type ReportQuery,
  type ReportRange,
  shiftDay,
} from '@shared/records/reports/report-period';
import type { Restaurant } from './restaurant';

export type Period = Pick<ReportRange, 'from' | 'to' | 'fromTime' | 'toTime'>;

export const periodStart = ({ from, fromTime = '00:00' }: Pick<Period, 'from' | 'fromTime'>) =>
  istanbulInstant(from, toMinutes(fromTime));

// The last time that can be picked stands for the end of the day.
export const periodEnd = ({ to, toTime = '23:59' }: Pick<Period, 'to' | 'toTime'>) =>
  istanbulInstant(to, toTime === '23:59' ? MINUTES_PER_DAY : toMinutes(toTime));

// With clock times an order counts by the moment it was made, without them by its business day.
export function isIn({ from, to, fromTime, toTime }: Period) {
  if (!fromTime && !toTime) {
    return ({ orderDate }: Pick<OrderDto, 'orderDate'>) => orderDate >= from && orderDate <= to;
  }
  const start = periodStart({ from, fromTime }).toISOString();
  const end = periodEnd({ to, toTime }).toISOString();
  return ({ createdAt }: Pick<OrderDto, 'createdAt'>) => createdAt >= start && createdAt < end;
}

// An evening that ends after midnight belongs to the day on which it began.
export const businessToday = ({ settings }: Restaurant) =>
  businessDateAt(Date.now(), settings.businessDayStartHour);

// A business day that doesn't begin at midnight is counted by the clock, up to the same hour of the next day.
export function businessDay(date: string, startHour: number): ReportRange {
  if (startHour === 0) return { from: date, to: date, basis: 'businessDay' };
  const time = `${String(startHour).padStart(2, '0')}:00`;
  return { from: date, to: shiftDay(date, 1), fromTime: time, toTime: time, basis: 'clock' };
}

export function askedPeriod({ from, to, fromTime, toTime }: ReportQuery): ReportRange {
  const today = istanbulBusinessDate(Date.now());
  return {
    from: from ?? to ?? today,
    to: to ?? from ?? today,
    ...(fromTime && { fromTime }),
    ...(toTime && { toTime }),
    basis: fromTime || toTime ? 'clock' : 'businessDay',
  };
}

// The same number of days right before.
export function periodBefore(period: ReportRange): ReportRange {
  const days = daysBetween(period.from, period.to) + 1;
  return { ...period, from: shiftDay(period.from, -days), to: shiftDay(period.to, -days) };
}
