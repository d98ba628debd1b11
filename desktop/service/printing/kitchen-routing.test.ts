import type { KitchenPrinter } from '@shared/device/kitchen-stations';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { expect, test } from 'vitest';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { anOrder } from '../../../tests/fixtures/order';
import { previewEscPos } from './documents/escpos-preview';
import { buildKitchenTicketJobs, routeKitchenLines } from './kitchen-routing';

const order = anOrder();
const line = (name: string) => order.items.find(({ productName }) => productName === name)!;
const kunefe = line('Künefe');
const ayran = line('Ayran');
const categoryOf = (id: string) => (id === kunefe.productId ? 'desserts' : 'meals');

const routes = (stations: ReturnType<typeof aStation>[], lines = order.items) =>
  routeKitchenLines(lines, categoryOf, stations).map(({ station, lines }) => [
    station.name,
    ...lines.map(({ productName }) => productName),
  ]);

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
])('$name', ({ stations, lines, expected }) => expect(routes(stations, lines)).toEqual(expected));

const product = { priceKurus: 0, imageUrl: null, sortOrder: 0, active: false, stockOut: false };
const menu = {
  categories: [
    {
      id: 'meals',
      products: order.items.map((item) => ({ ...product, id: item.productId, name: item.productName })),
    },
  ],
} as unknown as MenuSnapshot;

const printer: KitchenPrinter = { transport: 'network', host: 'izgara', port: 9101, queueName: '', cols: 32 };
const grill = aStation('Izgara', { printer, categoryIds: ['meals'] });
const ticketFor = (changes: { lineIds?: string[]; menu?: null }) => {
  const now = new Date('2026-12-22T18:05:00.000Z');
  return buildKitchenTicketJobs(order, { menu, stations: [grill], codepage: 13, now, ...changes });
};

test("a ticket goes to the station's own printer, in its width, with the time of printing", () => {
  const [ticket] = ticketFor({});
  expect(ticket?.target).toBe('{"transport":"network","host":"izgara","port":9101,"queueName":"","cols":32}');
  const { lines } = previewEscPos(ticket!.bytes, 32);
  expect(lines).toContain('TELEFON                    21:05');
  expect(lines.join('\n')).toContain('NOT: Zili çalmayın');
  expect(lines.join('\n')).toContain('2x Adana Dürüm (Büyük)');
});

test("a later round prints its own lines without the order's note, an opening with it, though a round has come since", () => {
  const text = (lineIds: string[]) => previewEscPos(ticketFor({ lineIds })[0]!.bytes, 32).lines.join('\n');
  expect(text([ayran.id])).toContain('3x Ayran');
  expect(text([ayran.id])).not.toMatch(/Adana|NOT:/);
  expect(text(order.items.slice(0, -1).map(({ id }) => id))).toContain('NOT: Zili çalmayın');
  expect(ticketFor({ lineIds: [] })).toEqual([]);
  expect(ticketFor({ menu: null })).toEqual([]);
});
