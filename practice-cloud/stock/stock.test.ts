/*
 * Follows one ingredient through purchase, waste, count and the life of an order, checking the
 * level after the steps and the list of movements at the end. Purchases, waste and counts go
 * through the routes, while the order is moved and changed directly in the book. The numbers rest
 * on the 60 that one Lahmacun takes.
 */
import type { StockItemDto, StockMovementPageDto } from '@shared/records/stock/stock-items';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { byStaff } from '../core/order-book';

cloudTest('levels follow what is bought, thrown away, counted and sold', async ({ cloud, till }) => {
  const { restaurant, book } = cloud;
  const item = async (name: string) =>
    ((await till.ask('GET', '/stock/items')).body as StockItemDto[]).find((each) => each.name === name)!;
  const { id, quantityMilli: first } = await item('Dana kıyma');
  const move = (what: string, body: object) => till.ask('POST', `/stock/items/${id}/${what}`, body);

  await move('purchase', { quantityMilli: 2500, unitCostKurus: 55_000 });
  await move('waste', { quantityMilli: 500, note: 'Bozuldu' });
  expect(await item('Dana kıyma')).toMatchObject({ quantityMilli: first + 2000, unitCostKurus: 55_000 });
  // A count sets the level outright, so the sums below do not depend on the opening stock.
  await move('count', { actualMilli: 10_000 });

  const dish = restaurant.categories
    .flatMap(({ products }) => products)
    .find(({ name }) => name === 'Lahmacun')!;
  const bill = (await till.ask('POST', `/tables/${restaurant.tables[0]?.id}/open`, {
    clientGeneratedId: crypto.randomUUID(),
    items: [{ productId: dish.id, qty: 2, modifiers: [] }],
  })) as { body: { id: string } };
  const order = book.find(restaurant, bill.body.id);
  book.move(restaurant, order, 'COMPLETED', byStaff({ name: 'Ayşe' }));
  expect((await item('Dana kıyma')).quantityMilli).toBe(10_000 - 2 * 60);
  const five = book.change(restaurant, order, { items: order.items.map((line) => ({ ...line, qty: 5 })) });
  // Going from 2 to 5 books only the three more, 180, which leaves 9700.
  expect((await item('Dana kıyma')).quantityMilli).toBe(10_000 - 5 * 60);
  book.move(restaurant, five, 'CANCELLED', byStaff({ name: 'Ayşe' }));
  expect((await item('Dana kıyma')).quantityMilli).toBe(10_000);

  const { movements } = (await till.ask('GET', `/stock/movements?itemId=${id}`)).body as StockMovementPageDto;
  // Newest first: the cancelled order gives back 300 in one movement, after sales of 180 and 120.
  expect(movements.map(({ kind }) => kind)).toEqual([
    'REVERSE',
    'SALE',
    'SALE',
    'COUNT',
    'WASTE',
    'PURCHASE',
  ]);
});
