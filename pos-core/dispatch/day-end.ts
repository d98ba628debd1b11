import {
  type ClockWindow,
  type DayRange,
  EMPTY_TIMES,
  type RangeProblem,
  rangeProblem,
} from '@core/clock-window';
import { newestFirst } from '@core/orders/by-creation';
import { MINUTES_PER_DAY, toMinutes } from '@shared/domain/delivery/weekdays';
import type { OrderDto } from '@shared/domain/orders/order';
import { isCashPayment } from '@shared/domain/payments/payment-methods';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { addIsoDays, istanbulInstant, normalStartHour } from '@shared/domain/time/istanbul';

// What couriers have brought to the doors, and the money that they hand in for it.

export type DayEndWindow = {
  // The days to ask the cloud for.
  days: DayRange;
  fromMs: number;
  // The first moment that no longer belongs to it.
  untilMs: number;
};

// Without hours of its own a window begins with the business day.
export function dayEndProblem(range: DayRange, times: ClockWindow, startHour: unknown): RangeProblem | null {
  const hour = normalStartHour(startHour);
  const dayStart = hour > 0 ? `${String(hour).padStart(2, '0')}:00` : '';
  return rangeProblem(range, { ...times, fromTime: times.fromTime || dayStart });
}

// Business days from their first to their last minute; clock times count by the calendar. A window that can't be is not
// applied.
export function dayEndWindow(range: DayRange, times: ClockWindow, startHour: unknown): DayEndWindow {
  const { fromTime, toTime } = dayEndProblem(range, times, startHour) ? EMPTY_TIMES : times;
  const dayStart = normalStartHour(startHour) * 60;
  const from = fromTime ? toMinutes(fromTime) : dayStart;
  // The closing minute counts whole.
  const until = toTime ? toMinutes(toTime) + 1 : MINUTES_PER_DAY + dayStart;
  return {
    days: {
      // The cloud keeps what is ordered before the day starts under the day before.
      from: from < dayStart ? addIsoDays(range.from, -1) : range.from,
      to: until > MINUTES_PER_DAY ? addIsoDays(range.to, 1) : range.to,
    },
    fromMs: istanbulInstant(range.from, from).getTime(),
    untilMs: istanbulInstant(range.to, until).getTime(),
  };
}

export type DayEndFilters = {
  courierId: string;
  payment: string;
  channel: string;
  search: string;
};

export const NO_FILTERS: DayEndFilters = { courierId: 'all', payment: 'all', channel: 'all', search: '' };

export type CourierOrder = OrderDto & { courierId: string };

const isBrought = (order: OrderDto): order is CourierOrder =>
  order.courierId !== null && (order.status === 'DELIVERED' || order.status === 'COMPLETED');

// Newest first.
export function broughtOrders(
  orders: readonly OrderDto[],
  { fromMs, untilMs }: Pick<DayEndWindow, 'fromMs' | 'untilMs'>,
  { courierId, payment, channel, search }: DayEndFilters,
): CourierOrder[] {
  const passes = (choice: string, value: string) => choice === 'all' || choice === value;
  const wanted = lowerTr(search.trim());
  return orders
    .filter(isBrought)
    .filter((order) => {
      const createdMs = Date.parse(order.createdAt);
      const texts = [order.customerName, order.dailyNumber, order.addressText].join(' ');
      return (
        createdMs >= fromMs &&
        createdMs < untilMs &&
        passes(courierId, order.courierId) &&
        passes(payment, order.paymentMethod) &&
        passes(channel, order.channel) &&
        lowerTr(texts).includes(wanted)
      );
    })
    .sort(newestFirst);
}

type Sum = { key: string; count: number; totalKurus: number };

export const totalKurusOf = (orders: readonly Pick<OrderDto, 'grandTotalKurus'>[]) =>
  orders.reduce((total, { grandTotalKurus }) => total + grandTotalKurus, 0);

function summedBy(orders: readonly CourierOrder[], keyOf: (order: CourierOrder) => string) {
  const groups = new Map<string, CourierOrder[]>();
  for (const order of orders) groups.set(keyOf(order), [...(groups.get(keyOf(order)) ?? []), order]);
  return [...groups]
    .map(([key, group]) => ({ key, group, count: group.length, totalKurus: totalKurusOf(group) }))
    .sort((a, b) => b.totalKurus - a.totalKurus || a.key.localeCompare(b.key, 'tr'));
}

// How an order was paid, down to the card's brand or the restaurant's own name for it.
const paymentKey = ({ paymentMethod, mealCardBrand, paymentLabel }: OrderDto) =>
  [paymentMethod, mealCardBrand, paymentLabel].join('|');

export type CourierHandover = Omit<Sum, 'key'> & {
  courierId: string;
  // Null when no order names the courier.
  courierName: string | null;
  cashKurus: number;
  payments: (Sum & { label: string })[];
};

// Whoever brought most comes first.
export const courierHandover = (
  orders: readonly CourierOrder[],
  labelOf: (order: OrderDto) => string,
): CourierHandover[] =>
  summedBy(orders, ({ courierId }) => courierId).map(({ key, group, ...sum }) => ({
    ...sum,
    courierId: key,
    courierName: group.find(({ courierName }) => courierName)?.courierName ?? null,
    cashKurus: totalKurusOf(group.filter(({ paymentMethod }) => isCashPayment(paymentMethod))),
    payments: summedBy(group, paymentKey).map(({ group: [first], ...payment }) => ({
      ...payment,
      label: first ? labelOf(first) : '',
    })),
  }));
