import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { type KitchenTicketLine, renderKitchenTicket } from './documents/kitchen-ticket';
import { printerTargetOf } from './station-printer';

type CategoryOf = (productId: string) => string | null;
export type KitchenRoute = { station: KitchenStationDto; lines: OrderItemDto[] };
export type KitchenTicketJob = { bytes: Uint8Array; target: string };

export function categoryLookup(menu: MenuSnapshot): CategoryOf {
  const categories = new Map(
    menu.categories.flatMap(({ id, products }) => products.map((product) => [product.id, id])),
  );
  return (productId) => categories.get(productId) ?? null;
}

// Which station prints which lines. A product's own station goes before its category's, and of two stations that name
// the same thing the later one gets it. What no station names is not printed in the kitchen.
export function routeKitchenLines(
  lines: readonly OrderItemDto[],
  categoryOf: CategoryOf,
  stations: readonly KitchenStationDto[],
): KitchenRoute[] {
  const byProduct = new Map(stations.flatMap((station) => station.productIds.map((id) => [id, station])));
  const byCategory = new Map(stations.flatMap((station) => station.categoryIds.map((id) => [id, station])));
  const stationOf = ({ productId }: OrderItemDto) =>
    productId === null
      ? undefined
      : (byProduct.get(productId) ?? byCategory.get(categoryOf(productId) ?? ''));

  return stations
    .toSorted((one, other) => one.sortOrder - other.sortOrder)
    .map((station) => ({ station, lines: lines.filter((line) => stationOf(line) === station) }))
    .filter((route) => route.lines.length > 0);
}

type TicketOptions = {
  menu: MenuSnapshot | null;
  stations: readonly KitchenStationDto[];
  codepage: number;
  now: Date;
  // A later round of a table prints its own lines. Without ids every line is printed.
  lineIds?: readonly string[];
};

export function buildKitchenTicketJobs(
  order: OrderDto,
  { menu, stations, codepage, now, lineIds }: TicketOptions,
): KitchenTicketJob[] {
  if (!menu) return [];
  const lines = lineIds ? order.items.filter(({ id }) => lineIds.includes(id)) : order.items;
  const head = {
    dailyNumber: order.dailyNumber,
    channelLabel: ORDER_CHANNEL_LABELS_TR[order.channel],
    tableName: order.tableName,
    createdAt: now,
    // It was written for the first round, to which another till may have added one meanwhile. When a later one comes, the
    // kitchen has it already.
    note: lines[0] === order.items[0] ? order.note : null,
  };
  return routeKitchenLines(lines, categoryLookup(menu), stations).map(({ station, lines }) => ({
    bytes: renderKitchenTicket(
      { ...head, stationName: station.name, lines: lines.map(ticketLine) },
      { cols: station.printer.cols, codepage },
    ),
    target: printerTargetOf(station.printer),
  }));
}

const ticketLine = ({ qty, productName, variantName, modifiers, note }: OrderItemDto): KitchenTicketLine => ({
  qty,
  productName,
  variantName,
  modifiers: modifiers.map(({ modifierName }) => modifierName),
  note,
});
