import { newestFirst, oldestFirst } from '@core/orders/by-creation';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderChannel, OrderStatus } from '@shared/domain/vocabulary/enumerations';

// The bands that the board shows, from top to bottom.
export const OPEN_BANDS = ['new', 'toDispatch', 'enRoute'] as const;
export type Band = (typeof OPEN_BANDS)[number] | 'closed';

const BANDS: Readonly<Record<OrderStatus, Band>> = {
  NEW: 'new',
  ACCEPTED: 'toDispatch',
  PREPARING: 'toDispatch',
  READY: 'toDispatch',
  ON_THE_WAY: 'enRoute',
  DELIVERED: 'closed',
  COMPLETED: 'closed',
  CANCELLED: 'closed',
  REJECTED: 'closed',
};

export const classifyBand = (status: OrderStatus): Band => BANDS[status];

// Table bills have a screen of their own.
export const belongsToOrderScreen = (channel: OrderChannel) => channel !== 'TABLE';

type BandedOrder = Pick<OrderDto, 'channel' | 'status' | 'createdAt'>;

// Who has waited longest stands first; of the closed orders, the latest.
export function groupByBand<Row>(
  rows: readonly Row[],
  orderOf: (row: Row) => BandedOrder,
): Record<Band, Row[]> {
  const bands: Record<Band, Row[]> = { new: [], toDispatch: [], enRoute: [], closed: [] };
  for (const row of rows) {
    const { channel, status } = orderOf(row);
    if (belongsToOrderScreen(channel)) bands[classifyBand(status)].push(row);
  }
  for (const band of OPEN_BANDS) bands[band].sort((a, b) => oldestFirst(orderOf(a), orderOf(b)));
  bands.closed.sort((a, b) => newestFirst(orderOf(a), orderOf(b)));
  return bands;
}
