/*
 * Has one table order twice by its code, with the staff confirming each round and the kitchen
 * reporting it ready.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';

cloudTest(
  'a table that ordered by its code has a bill, and its kitchen is done once for each round',
  async ({ cloud, till }) => {
    const { restaurant, tableRequests } = cloud;
    const ayran = { productId: restaurant.categories.at(-1)!.products[0]!.id, qty: 2, modifiers: [] };
    const ready = (orderId: string) => till.ask('POST', `/kitchen/orders/${orderId}/ready`);
    const confirm = async () => {
      const { id } = tableRequests.ask(restaurant, 'B-2', 'ORDER', [ayran]);
      return (await till.ask('POST', `/table-qr/requests/${id}/confirm`)).body as { orderId: string };
    };

    const { orderId } = await confirm();
    expect(await ready(orderId)).toMatchObject({ status: 201, body: { tableName: 'BAHÇE / B-2' } });
    // With nothing new since the first call, ready is refused.
    expect(await ready(orderId)).toEqual({ status: 409, body: { message: 'kitchen.nothing_pending' } });
    // The second round lands on the same order, so the table still has one bill, and that round
    // can be made ready in its turn.
    expect(await confirm()).toMatchObject({ orderId });
    expect(await ready(orderId)).toMatchObject({ status: 201, body: { grandTotalKurus: 18_000 } });
  },
);
