/*
 * Walks one reward through its whole life over HTTP: redeemed, refused a second time, read back on
 * the card, then returned. The order is left open throughout, because a closed order is refused by
 * the redeem routes.
 */
import { orderLoyaltyDtoSchema } from '@shared/domain/customers/loyalty';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { REGULAR } from '../customers/practice-customers';

cloudTest('ten stamps make a reward, which an order can use once and give back', async ({ cloud, till }) => {
  const { restaurant, book } = cloud;
  const order = cloud.onlineOrders.arrive(restaurant, REGULAR.id, 'İskender');
  const path = `/orders/${order.id}/loyalty`;

  const redeemed = await till.ask('POST', `${path}/redeem`);
  // The answer is the changed order itself, so its total is already 20,000 kuruş lower.
  expect(redeemed.body).toMatchObject({ grandTotalKurus: order.grandTotalKurus - 20_000 });
  expect((await till.ask('POST', `${path}/redeem`)).body).toEqual({ message: 'loyalty.already_redeemed' });
  const card = orderLoyaltyDtoSchema.parse((await till.ask('GET', path)).body);
  expect(card).toMatchObject({ customerName: REGULAR.name, redeemedKurus: 20_000 });
  await till.ask('DELETE', `${path}/redeem`);
  expect(book.find(restaurant, order.id).grandTotalKurus).toBe(order.grandTotalKurus);
});
