/*
 * Replaces a run of past days in a restaurant's order list with freshly generated orders, and
 * leaves today and the days outside that run as they were.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { shiftDay } from '@shared/records/reports/report-period';
import type { Restaurant } from '../core/restaurant';
import { ordersOfDay } from '../orders/past-orders';

// Fills the days up to yesterday anew, with more than the practice restaurant ever sells.
export function sellMuch(restaurant: Restaurant, days: number, ordersPerDay: number) {
  const today = istanbulBusinessDate(Date.now());
  // With 3 days the shifts are -3, -2 and -1, so today stays out.
  const dates = Array.from({ length: days }, (_, index) => shiftDay(today, index - days));
  restaurant.orders = [
    ...restaurant.orders.filter(({ orderDate }) => !dates.includes(orderDate)),
    ...dates.flatMap((date) =>
      ordersOfDay(restaurant.practice ?? 1, restaurant, date, undefined, ordersPerDay),
    ),
  ].sort((a, b) => a.createdAt.localeCompare(b.createdAt));
}
