/*
 * Boils the lists of orders, tables, couriers and calls down to the few figures that the
 * launcher's tiles show. The functions keep no state and read no clock: whoever needs the present
 * time passes it in as milliseconds. Their input lists are left unchanged.
 */
import { belongsToOrderScreen, classifyBand } from '@core/board/bands';
import { elapsedMinutes } from '@core/board/waiting-time';
import { newestFirst } from '@core/orders/by-creation';
import type { CallLogRow } from '@shared/domain/calls/calls';
import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import type { TablesBoard } from '@shared/records/tables/tables-board';

// `count` is the number of all of them, `items` the first ones.

// Tables have a tile of their own.
const isActive = ({ channel, status }: OrderDto) =>
  belongsToOrderScreen(channel) && classifyBand(status) !== 'closed';

export function activeOrdersSummary(orders: readonly OrderDto[], limit: number) {
  // `filter` returns a new array, so sorting in place does not disturb the caller's list.
  const active = orders.filter(isActive).sort(newestFirst);
  return { count: active.length, items: active.slice(0, limit) };
}

export function openTablesSummary({ areas }: TablesBoard, nowMs: number, limit: number) {
  const tables = areas.flatMap((area) => area.tables);
  const open = tables
    .flatMap(({ id, name, openOrder }) => {
      // An empty array makes `flatMap` drop the table, so free tables count in `total` only.
      if (!openOrder) return [];
      const minutes = elapsedMinutes(openOrder.openedAt, nowMs);
      return { id, name, minutes, totalKurus: openOrder.grandTotalKurus };
    })
    .sort((a, b) => b.minutes - a.minutes);
  // Sorting comes before the cut, so with 9 open tables and a limit of 6 the three opened last are
  // left out.
  return { count: open.length, total: tables.length, items: open.slice(0, limit) };
}

export function couriersSummary(couriers: readonly DispatchCourier[]) {
  // Load and position are counted among these only; someone off shift may still have both.
  const onShift = couriers.filter((courier) => courier.onShift);
  return {
    onShift: onShift.length,
    busy: onShift.filter(({ activeLoad }) => activeLoad > 0).length,
    located: onShift.filter(({ lastPing }) => lastPing).length,
  };
}

const distanceKm = (from: MapPoint, to: MapPoint) => haversineMeters(from, to) / 1000;

// Whoever is far off would shrink the map to a country. Nobody is left out before the shop's place is known.
export function nearCouriers(
  couriers: readonly DispatchCourier[],
  shop: MapPoint | null,
  radiusKm: number,
): readonly DispatchCourier[] {
  if (!shop) return couriers;
  // A courier without a position cannot stretch the map and is kept. The radius itself still
  // counts as near.
  return couriers.filter(({ lastPing }) => !lastPing || distanceKm(shop, lastPing) <= radiusKm);
}

// Null: nobody has called today.
export function lastCallSummary(calls: readonly CallLogRow[], nowMs: number) {
  const [first, ...others] = calls;
  if (!first) return null;
  // The list need not be sorted. Times are compared as they stand, which needs one common format;
  // of two equal ones the earlier in the list wins.
  const last = others.reduce((latest, call) => (call.calledAt > latest.calledAt ? call : latest), first);
  return { count: calls.length, last, minutesAgo: elapsedMinutes(last.calledAt, nowMs) };
}
