/*
 * Lets practice orders arrive from a platform and be cancelled by it. A running count picks the
 * dishes, the customer and the external id, so successive orders differ without randomness. The
 * finished record goes into the order book, which also makes the later status moves. Restaurants
 * served by the same instance share the count.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import type { Core } from '../core/core';
import { BY_PLATFORM } from '../core/order-book';
import { orderLine } from '../core/order-lines';
import { orderRecord } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { shopOf } from '../maps/routes';
import { platformCustomer } from './platform-customer';

// What customers order on the platforms: two or three dishes of the menu, to a door nearby.
export function openPlatformOrders({ book }: Core) {
  let count = 0;

  // Without a given account the first active one is used, and a restaurant that has none gets an
  // error. A given account isn't checked for being active.
  function arrive(
    restaurant: Restaurant,
    account = restaurant.platformAccounts.find(({ active }) => active),
  ): OrderDto {
    if (!account) throw new Error(`${restaurant.profile.name} sells on no platform`);
    // Raised before the record is built, because source and orderedDishes read it too. The first
    // order gets external id 9000000001.
    count += 1;
    const order = orderRecord({
      id: newId(),
      dailyNumber: book.nextNumber(restaurant, istanbulBusinessDate(Date.now())),
      channel: account.platform,
      fulfilmentType: 'DELIVERY',
      paymentMethod: 'ONLINE_PLATFORM',
      createdAt: new Date().toISOString(),
      items: orderedDishes(restaurant),
      ...platformCustomer(count, shopOf(restaurant)),
      ...source(account),
    });
    const added = book.add(restaurant, order, BY_PLATFORM);
    // With autoAccept the order is added first and then moved, and the caller gets the order that
    // the move returns.
    return account.autoAccept ? book.move(restaurant, added, 'ACCEPTED', BY_PLATFORM) : added;
  }

  const source = ({ id, platform, label }: PlatformAccountDto): Partial<OrderDto> => ({
    platform,
    platformAccountId: id,
    platformBrand: label,
    externalId: String(9_000_000_000 + count),
    deliveredByPlatform: platform === 'GETIR',
  });

  function orderedDishes({ categories }: Restaurant) {
    // Needs at least one active product, since the picks below are taken modulo the length of this
    // list.
    const products = categories.flatMap((category) => category.products).filter(({ active }) => active);
    // Odd counts drop the first pick and order two dishes, even counts order three. Count 1 gives
    // 14 and the last product, count 2 gives 10, 25 and the last. Indexes past the end wrap
    // around: with 12 products, 14 picks index 2.
    return [count * 5, count * 11 + 3, products.length - 1].slice(count % 2).map((index, line) => {
      const { id, name, priceKurus, variants } = products[index % products.length]!;
      const [variant] = variants;
      // The first variant's price goes before the product's own, which counts only when there are
      // no variants.
      const unitPriceKurus = (variant ?? { priceKurus }).priceKurus;
      const dish = orderLine({
        productId: id,
        productName: name,
        variant,
        unitPriceKurus,
        qty: line === 1 ? 2 : 1,
      });
      return { ...dish, externalProductId: `P${index}` };
    });
  }

  return {
    arrive,
    cancel: (restaurant: Restaurant, order: OrderDto, cancelReason = 'Müşteri siparişi iptal etti') =>
      book.move(restaurant, order, 'CANCELLED', BY_PLATFORM, { cancelReason, cancelledBy: 'PLATFORM' }),
  };
}
