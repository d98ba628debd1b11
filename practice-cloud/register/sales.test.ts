/*
 * Follows one bill through the register, from sending to payment, while a second bill waits for
 * the same device. Staff actions on the device are made by calling registerSales directly; the
 * rest goes through HTTP as a till would do it.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';

cloudTest('a bill is paid at the register, and nobody else gets in between', async ({ cloud, till }) => {
  const { restaurant, registerSales } = cloud;
  const [first, second] = restaurant.tables.map(({ id }) => id);
  // Opens a table with a single item of 20,000 kuruş and gives the id of the new bill.
  const open = async (tableId = '') => {
    const items = [{ name: 'Tabldot', unitPriceKurus: 20_000, qty: 1 }];
    const body = { clientGeneratedId: crypto.randomUUID(), items };
    return ((await till.ask('POST', `/tables/${tableId}/open`, body)).body as { id: string }).id;
  };
  const [bill, other] = [await open(first), await open(second)];
  const send = (id: string, discountKurus = 0) =>
    till.ask('POST', `/fiscal/orders/${id}/send`, { discountKurus });

  expect((await till.ask('GET', `/fiscal/orders/${bill}`)).body).toBeNull();
  // 20,000 less the discount of 5,000 leaves 15,000, the amount paid further down.
  expect((await send(bill, 5000)).body).toMatchObject({ status: 'SENT', amountKurus: 15_000 });
  expect((await send(other)).body).toMatchObject({ message: 'fiscal.terminal_busy' });

  registerSales.openBasket(restaurant, bill);
  // Once the basket is open on the device, the till can no longer withdraw the sale.
  expect((await till.ask('DELETE', `/fiscal/orders/${bill}`)).body).toMatchObject({
    message: 'fiscal.locked',
  });
  registerSales.pay(restaurant, bill, [{ method: 'CASH', amountKurus: 15_000 }]);
  expect((await till.ask('GET', `/fiscal/orders/${bill}`)).body).toMatchObject({
    status: 'PAID',
    receiptNo: 1,
  });
  expect((await send(bill)).body).toMatchObject({ message: 'fiscal.already_paid' });
  // The same bill was refused as busy above. The payment has freed the device, so now it goes
  // through.
  expect((await send(other)).status).toBe(201);
});
