import type { SessionUser } from '@shared/device/session';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { ReportRange } from '@shared/records/reports/report-period';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import type { Restaurant } from '../core/restaurant';
import { soldOf, totalKurus } from './figures';
import type { Table } from './spreadsheet';

// Who asks for which period, and the orders that were made in it, cancelled ones too.
export type Asked = {
  core: Core;
  restaurant: Restaurant;
  user: Omit<SessionUser, 'restaurantId'>;
  range: ReportRange;
  query: Readonly<Record<string, string | undefined>>;
  orders: OrderDto[];
};

// Screens and files get their figures from the same functions.
export type Report = {
  answer?: (asked: Asked) => object;
  file?: (asked: Asked) => Table;
};

// "2026-12-24 19:05"
export function clockText(instant: string): string {
  const { date, minutes } = istanbulClock(new Date(instant));
  const [hour, minute] = [Math.floor(minutes / 60), minutes % 60].map((part) =>
    String(part).padStart(2, '0'),
  );
  return `${date} ${hour}:${minute}`;
}

export const lira = (kurus: number) => kurus / 100;

// A row for each key; what has none belongs to no row.
export const totalsBy =
  (heading: string, keyOf: (order: OrderDto) => string | null) =>
  ({ orders }: Pick<Asked, 'orders'>): Table => [
    [heading, 'Sipariş', 'Tutar'],
    ...[...groupBy(soldOf(orders), keyOf)].flatMap(([key, group]) =>
      key === null ? [] : [[key, group.length, lira(totalKurus(group))]],
    ),
  ];
