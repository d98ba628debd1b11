/*
 * Follows an order on its way to the kitchen: choosing the lines of a round, sharing them out
 * among stations, and turning each share into a ticket for that station's printer. The routing
 * tests stop at station and dish names, while the ticket tests run all three steps and read the
 * printed text back from the bytes. One order and one menu, built from the order's own products,
 * serve them all.
 */
import type { KitchenPrinter, KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { anOrder } from '../../../tests/fixtures/order';
import { previewEscPos } from './documents/escpos-preview';
import { buildKitchenTicketJobs, kitchenRound, routeKitchenLines } from './kitchen-routing';

const order = anOrder();
const line = (name: string) => order.items.find(({ productName }) => productName === name)!;
const kunefe = line('Künefe');
const ayran = line('Ayran');

/**
 * Inactive and out of stock on purpose: a dish already ordered has to be routed all the same.
 */
const product = { priceKurus: 0, imageUrl: null, sortOrder: 0, active: false, stockOut: false };
const category = (id: string, items: OrderItemDto[]) => ({
  id,
  products: items.map((item) => ({ ...product, id: item.productId, name: item.productName })),
});
/**
 * Künefe is alone in desserts and all other lines are meals, so a station can be given one without
 * the other. The cast is needed because only the fields that routing reads are filled in.
 */
const menu = {
  categories: [
    category('desserts', [kunefe]),
    category(
      'meals',
      order.items.filter((item) => item !== kunefe),
    ),
  ],
} as unknown as MenuSnapshot;
const names = (lines: readonly OrderItemDto[]) => lines.map(({ productName }) => productName);

// In the first case Ayran is also a meal, yet goes to Bar, which names the product. Künefe has no
// station there and Depo has no lines, so neither shows up. In the second, Teras wins by its place
// in the list, not by its lower sortOrder. In the last, Izgara stands second in the list but sorts
// first, and that decides where unmatched platform dishes go.
test.each([
  {
    name: "a product's own station goes before its category's, and tickets come in the stations' order",
    stations: [
      aStation('Izgara', { sortOrder: 2, categoryIds: ['meals'] }),
      aStation('Depo', { sortOrder: 1 }),
      aStation('Bar', { sortOrder: 0, productIds: [ayran.productId!] }),
    ],
    expected: [
      ['Bar', 'Ayran'],
      ['Izgara', 'Adana Dürüm'],
    ],
  },
  {
    name: 'of two stations that name the same the later one in the list gets it',
    stations: [
      aStation('Bar', { sortOrder: 5, productIds: [ayran.productId!], categoryIds: ['desserts'] }),
      aStation('Teras', { sortOrder: 1, productIds: [ayran.productId!], categoryIds: ['desserts'] }),
    ],
    expected: [['Teras', 'Künefe', 'Ayran']],
  },
  {
    name: 'a line that no station names, or of no product, is not printed in the kitchen',
    stations: [aStation('Tatlı', { categoryIds: ['desserts'] })],
    lines: [line('Adana Dürüm'), { ...kunefe, productId: null }],
    expected: [],
  },
  {
    name: "a platform's dish that isn't matched to the menu goes to the first station",
    channel: 'GETIR' as const,
    stations: [aStation('Bar', { sortOrder: 1 }), aStation('Izgara')],
    lines: [line('Adana Dürüm'), { ...kunefe, productId: null }],
    expected: [['Izgara', 'Künefe']],
  },
])('$name', ({ stations, lines = order.items, channel = order.channel, expected }) => {
  // Cases without lines or a channel of their own use those of the shared order.
  const { routes } = routeKitchenLines({ channel, items: lines }, { menu, stations });
  expect(routes.map(({ station, lines }) => [station.name, ...names(lines)])).toEqual(expected);
});

test("dishes that the menu doesn't have are unknown, unless a station names them or there is none", () => {
  const unknown = (menu: MenuSnapshot | null, ...stations: KitchenStationDto[]) =>
    names(routeKitchenLines(order, { menu, stations }).unknown);
  // Only desserts are left in this menu. Ayran is missing from it too, but Bar names it; Künefe
  // has no station, but the menu knows it. That leaves Adana Dürüm.
  const oldMenu = { ...menu, categories: menu.categories.slice(0, 1) };
  expect(unknown(oldMenu, aStation('Bar', { productIds: [ayran.productId!] }))).toEqual(['Adana Dürüm']);
  // Without a menu every dish is unknown, as this station names none of them.
  expect(unknown(null, aStation('Bar'))).toEqual(names(order.items));
  expect(unknown(null)).toEqual([]);
});

const printer: KitchenPrinter = { transport: 'network', host: 'izgara', port: 9101, queueName: '', cols: 32 };
const grill = aStation('Izgara', { printer, categoryIds: ['meals'] });
/**
 * Runs the same three steps for the whole order, or for the given lines only, with the grill as
 * the single station.
 */
const ticketFor = (lineIds?: string[]) => {
  const now = new Date('2026-12-22T18:05:00.000Z');
  const round = kitchenRound(order, lineIds);
  const { routes } = routeKitchenLines(round, { menu, stations: [grill] });
  return buildKitchenTicketJobs(round, routes, { codepage: 13, now });
};

test("a ticket goes to the station's own printer, in its width, with the time of printing", () => {
  const [ticket] = ticketFor();
  // The target is the station's printer settings as JSON text, so the order of the keys counts
  // here.
  expect(ticket?.target).toBe('{"transport":"network","host":"izgara","port":9101,"queueName":"","cols":32}');
  const { lines } = previewEscPos(ticket!.bytes, 32);
  // 18:05 UTC is 21:05 in Turkey. Label and time are pushed to the two edges of 32 columns.
  expect(lines).toContain('TELEFON                    21:05');
  expect(lines.join('\n')).toContain('NOT: Zili çalmayın');
  expect(lines.join('\n')).toContain('2x Adana Dürüm (Büyük)');
});

test("a later round prints its own lines without the order's note, an opening with it, though a round has come since", () => {
  const text = (lineIds: string[]) => previewEscPos(ticketFor(lineIds)[0]!.bytes, 32).lines.join('\n');
  expect(text([ayran.id])).toContain('3x Ayran');
  expect(text([ayran.id])).not.toMatch(/Adana|NOT:/);
  // The last line is left out, as if it had been added since. The round still begins with the
  // order's first line, and that is what brings the note along.
  expect(text(order.items.slice(0, -1).map(({ id }) => id))).toContain('NOT: Zili çalmayın');
  // An empty list means no lines, unlike a missing one, which means the whole order.
  expect(ticketFor([])).toEqual([]);
});
