import type { LocalOrder } from '@shared/device/local-order';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';

export const KITCHEN_WARN_MINUTES = 15;
export const KITCHEN_LATE_MINUTES = 25;

const IN_KITCHEN: readonly OrderStatus[] = ['ACCEPTED', 'PREPARING'];
const MS_PER_MINUTE = 60_000;

export type KitchenTicket = {
  key: string;
  order: OrderDto;
  // Of a table, those that the kitchen has not finished yet.
  lines: readonly OrderItemDto[];
  startedAt: string;
  // When the newest of the lines came.
  lastAt: string;
  isTable: boolean;
};

// When the lines of tables came, by their ids.
export type LineTimes = Readonly<Record<string, string>>;

type Orders = readonly OrderDto[];

// Orders that the cloud lacks or refuses are made all the same, until staff delete them from the queue.
export const cookedOrders = (rows: readonly LocalOrder[]): Orders =>
  rows.filter(({ syncState }) => syncState !== 'discarded').map(({ order }) => order);

const byStart = (a: KitchenTicket, b: KitchenTicket) => Date.parse(a.startedAt) - Date.parse(b.startedAt);

// The longest wait comes first.
export const allTickets = (orders: Orders, lineTimes: LineTimes = {}): KitchenTicket[] =>
  [...kitchenTickets(orders), ...tableKitchenTickets(orders, lineTimes)].sort(byStart);

const kitchenTickets = (orders: Orders): KitchenTicket[] =>
  orders
    .filter(
      ({ status, channel, fulfilmentType }) =>
        IN_KITCHEN.includes(status) && channel !== 'TABLE' && fulfilmentType !== 'DINE_IN',
    )
    .map((order) => {
      const startedAt = order.acceptedAt ?? order.createdAt;
      return { key: order.id, order, lines: order.items, startedAt, lastAt: startedAt, isTable: false };
    });

// A table's bill stays accepted while its rounds come and go.
const tableKitchenTickets = (orders: Orders, lineTimes: LineTimes): KitchenTicket[] =>
  orders
    .filter(({ status, channel }) => status === 'ACCEPTED' && channel === 'TABLE')
    .flatMap((order) => {
      const lines = kitchenPendingLines(order);
      const times = lines.map((line) => lineTime(line, order, lineTimes)).sort();
      const [startedAt] = times;
      if (!startedAt) return [];
      return { key: `table-${order.id}`, order, lines, startedAt, lastAt: times.at(-1)!, isTable: true };
    });

// A line carries no time of its own, and its bill's moves on with each change. What the bill said when this till first saw
// the line holds.
const lineTime = ({ id }: OrderItemDto, { updatedAt, createdAt }: OrderDto, lineTimes: LineTimes) =>
  lineTimes[id] ?? updatedAt ?? createdAt;

// Those of the lines that still wait.
export const noteLineTimes = (orders: Orders, lineTimes: LineTimes): LineTimes =>
  Object.fromEntries(
    tableKitchenTickets(orders, lineTimes).flatMap(({ order, lines }) =>
      lines.map((line) => [line.id, lineTime(line, order, lineTimes)]),
    ),
  );

const kitchenPendingLines = ({ items }: OrderDto) => items.filter(({ kitchenDoneAt }) => !kitchenDoneAt);

export function ticketTone(minutes: number): 'ok' | 'warn' | 'late' {
  if (minutes >= KITCHEN_LATE_MINUTES) return 'late';
  return minutes >= KITCHEN_WARN_MINUTES ? 'warn' : 'ok';
}

// The cloud takes an order to "ready" one status at a time.
export function readyChain(status: OrderStatus): readonly OrderStatus[] {
  if (status === 'ACCEPTED') return ['PREPARING', 'READY'];
  return status === 'PREPARING' ? ['READY'] : [];
}

// Null: no order has been prepared yet.
export function averagePrepMinutes(orders: Orders): { minutes: number; count: number } | null {
  const times = orders.flatMap(({ acceptedAt, readyAt }) =>
    acceptedAt && readyAt ? [Date.parse(readyAt) - Date.parse(acceptedAt)] : [],
  );
  if (times.length === 0) return null;
  const totalMs = times.reduce((sum, time) => sum + time, 0);
  return { minutes: Math.round(totalMs / times.length / MS_PER_MINUTE), count: times.length };
}
