import { type ClockWindow, type DayRange, EMPTY_TIMES, timesQuery, wireTimes } from '@core/clock-window';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import * as z from 'zod';
import { rowsOf, useCloudRead } from './cloud-read';

// An order that can't be read is left out, and counted for those who sum up money.
type PeriodOrders = { orders: readonly OrderDto[]; unreadable: number };

const readable = rowsOf(orderDtoSchema);

const periodOrders = z.array(z.unknown()).transform((rows): PeriodOrders => {
  const orders = readable.parse(rows);
  return { orders, unreadable: rows.length - orders.length };
});

// All orders of these business days, or with times all that were made between them. Nothing is asked while `range` is null.
export const usePeriodOrders = (range: DayRange | null, times: ClockWindow = EMPTY_TIMES) =>
  useCloudRead(
    range && `/orders?from=${range.from}&to=${range.to}${timesQuery(wireTimes(times))}`,
    periodOrders,
  );
