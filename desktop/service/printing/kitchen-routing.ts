import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { isPlatformOrderChannel } from '@shared/domain/vocabulary/order-status';
import { type KitchenTicketLine, renderKitchenTicket } from './documents/kitchen-ticket';
import { printerTargetOf } from './station-printer';

export type KitchenRoute = { station: KitchenStationDto; lines: OrderItemDto[] };
export type KitchenTicketJob = { bytes: Uint8Array; target: string };

// What of an order is to be cooked together: a table's round, or all of it.
export type KitchenRound = Pick<OrderDto, 'id' | 'channel' | 'dailyNumber' | 'tableName' | 'note' | 'items'>;

export function kitchenRound(order: OrderDto, lineIds?: readonly string[]): KitchenRound {
  const { id, channel, dailyNumber, tableName } = order;
  const items = lineIds ? order.items.filter((line) => lineIds.includes(line.id)) : order.items;
  // It was written for the first round, to which another till may have added one meanwhile. When a later one comes, the
  // kitchen has it already.
  const note = items[0] === order.items[0] ? order.note : null;
  return { id, channel, dailyNumber, tableName, note, items };
}

type Kitchen = { menu: MenuSnapshot | null; stations: readonly KitchenStationDto[] };

// Which station prints which lines. A product's own station goes before its category's, and of two stations that name
// the same thing the later one gets it. What no station names is not printed in the kitchen. `unknown` are dishes that
// this menu doesn't have: they may be new.
export function routeKitchenLines(
  { channel, items }: Pick<KitchenRound, 'channel' | 'items'>,
  { menu, stations }: Kitchen,
): { routes: KitchenRoute[]; unknown: OrderItemDto[] } {
  if (stations.length === 0) return { routes: [], unknown: [] };
  const inOrder = stations.toSorted((one, other) => one.sortOrder - other.sortOrder);
  const byProduct = new Map(stations.flatMap((station) => station.productIds.map((id) => [id, station])));
  const byCategory = new Map(stations.flatMap((station) => station.categoryIds.map((id) => [id, station])));
  const categories = new Map(
    menu?.categories.flatMap(({ id, products }) => products.map((product) => [product.id, id])),
  );
  const stationOf = ({ productId }: OrderItemDto) => {
    if (productId !== null)
      return byProduct.get(productId) ?? byCategory.get(categories.get(productId) ?? '');
    // A platform's dish that the cloud couldn't match to the menu is cooked all the same. Staff's own one-off lines aren't.
    return isPlatformOrderChannel(channel) ? inOrder[0] : undefined;
  };
  return {
    routes: inOrder
      .map((station) => ({ station, lines: items.filter((line) => stationOf(line) === station) }))
      .filter((route) => route.lines.length > 0),
    unknown: items.filter(
      ({ productId }) => productId !== null && !byProduct.has(productId) && !categories.has(productId),
    ),
  };
}

export function buildKitchenTicketJobs(
  { channel, dailyNumber, tableName, note }: KitchenRound,
  routes: readonly KitchenRoute[],
  { codepage, now }: { codepage: number; now: Date },
): KitchenTicketJob[] {
  const head = {
    dailyNumber,
    channelLabel: ORDER_CHANNEL_LABELS_TR[channel],
    tableName,
    createdAt: now,
    note,
  };
  return routes.map(({ station, lines }) => ({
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
