import type { OrderDto } from '@shared/domain/orders/order';
import { businessDateAt, normalStartHour } from '@shared/domain/time/istanbul';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { accountingPeriodQuerySchema, resolvePeriod, shiftDay } from '@shared/records/reports/report-period';
import { isIn, type Period } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { cashOf, soldOf, sum } from '../reports/figures';
import { expenses, paidDays } from './expense-book';

// What came in and what was spent in a period of the accounts.

export function askedPeriod(query: unknown): Period & { month?: string } {
  const { month, fromTime, toTime, ...asked } = accountingPeriodQuerySchema.parse(query);
  const { from, to } = resolvePeriod({ month, ...asked });
  return { from, to, ...(month && { month }), ...(fromTime && { fromTime }), ...(toTime && { toTime }) };
}

export const monthBefore = (month: string) => shiftDay(`${month}-01`, -1).slice(0, 7);

export const amountOf = ({ amountKurus }: ExpenseDto) => amountKurus;

export const spentIn = (restaurant: Restaurant, { from, to }: Period) =>
  expenses(restaurant).filter(({ spentOn }) => spentOn >= from && spentOn <= to);

// A bill that is paid later takes its cash from the drawer of that day.
export function paidFromDrawer(restaurant: Restaurant, { from, to }: Period): number {
  const paid = expenses(restaurant).filter(({ id, isPaid, paidVia, spentOn }) => {
    const paidOn = paidDays(restaurant).get(id) ?? spentOn;
    return isPaid && paidVia === 'CASH' && paidOn >= from && paidOn <= to;
  });
  return sum(paid, amountOf);
}

// An evening that ends after midnight belongs to its own day, as at the day close.
export function businessDateOf({ settings }: Restaurant) {
  const startHour = normalStartHour(settings.businessDayStartHour);
  return ({ orderDate, createdAt }: OrderDto) =>
    startHour === 0 ? orderDate : businessDateAt(new Date(createdAt), startHour);
}

export function soldIn(restaurant: Restaurant, period: Period): OrderDto[] {
  const sold = soldOf(restaurant.orders);
  // Hours of the clock are counted on the days of the clock.
  if (period.fromTime || period.toTime) return sold.filter(isIn(period));
  const dateOf = businessDateOf(restaurant);
  return sold.filter((order) => dateOf(order) >= period.from && dateOf(order) <= period.to);
}

export const cashIn = (restaurant: Restaurant, period: Period) =>
  cashOf(restaurant, soldIn(restaurant, period));
