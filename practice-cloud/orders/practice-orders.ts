/*
 * Builds one invented order as it stood when taken. A `Sale` says where, when and with which
 * random source, a `Buyer` says through which channel and for whom. `practiceOrder` starts from a
 * plain pickup and lays over it what a customer, a table or a platform account brings. Ids are
 * computed from restaurant, day and number, so the number must be unique within its day.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { MenuSnapshotCategory, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import {
  MEAL_CARD_BRANDS,
  type OrderChannel,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import type { DiningTableDto, TableAreaDto } from '@shared/records/tables/tables-board';
import { orderLine } from '../core/order-lines';
import { orderRecord } from '../core/order-record';
import type { Courier } from '../couriers/practice-couriers';
import type { Customer } from '../customers/practice-customers';
import { type DataRestaurant, dataId } from '../data/ids';
import type { Random } from '../data/random';
import { platformCustomer } from '../platforms/platform-customer';
import { OWN_PAYMENT_METHOD, practiceShop } from '../restaurant-settings/practice-settings';
import { orderAddress } from './order-address';

// What a restaurant needs to have sold something.
export type House = {
  categories: MenuSnapshotCategory[];
  customers: Customer[];
  couriers: Courier[];
  areas: TableAreaDto[];
  tables: DiningTableDto[];
  platformAccounts: PlatformAccountDto[];
};

type Seller = { restaurant: DataRestaurant; house: House; shop: MapPoint; products: MenuSnapshotProduct[] };

/**
 * Inactive dishes are left out here, so the lines further down can pick by index without checking
 * again.
 */
export const sellerOf = (restaurant: DataRestaurant, house: House): Seller => ({
  restaurant,
  house,
  shop: practiceShop(restaurant),
  products: house.categories.flatMap(({ products }) => products).filter(({ active }) => active),
});

export type Sale = Seller & {
  random: Random;
  at: Date;
  // Of the day; its ids are made of it.
  number: number;
};

export type Buyer = {
  channel: OrderChannel;
  account?: PlatformAccountDto;
  customer?: Customer;
  table?: DiningTableDto;
};

const DELIVERY_FEE_KURUS = 3000;

const PAID_AT_DOOR: readonly PaymentMethod[] = ['CASH', 'CASH', 'CARD_AT_DOOR', 'MEAL_CARD'];
/**
 * Weights again: of 22 entries 10 are card, 6 cash, 4 meal card and one each of the rest.
 */
const PAID_IN_HOUSE: readonly PaymentMethod[] = [
  ...Array<PaymentMethod>(6).fill('CASH'),
  ...Array<PaymentMethod>(10).fill('CARD_IN_STORE'),
  ...Array<PaymentMethod>(4).fill('MEAL_CARD'),
  'CARI',
  'OTHER',
];

// An order as it was taken.
export function practiceOrder(sale: Sale, { channel, account, customer, table }: Buyer): OrderDto {
  const { restaurant, random, at, number } = sale;
  const date = istanbulBusinessDate(at);
  // The date without its dashes, read as a number. Multiplied by 10,000 it leaves the last four
  // digits for the order number, so ids stay distinct up to 9,999 orders a day.
  const day = Number(date.replaceAll('-', ''));
  // The spreads stand last so that they replace the pickup defaults. The in-house payment is drawn
  // in any case, even where a delivery or a platform then overrides it.
  const order = orderRecord({
    id: dataId(restaurant, 'order', day * 10_000 + number),
    dailyNumber: number,
    orderDate: date,
    channel,
    fulfilmentType: 'PICKUP',
    paymentMethod: random.pick(PAID_IN_HOUSE),
    createdAt: at.toISOString(),
    items: orderedLines(sale, (day % 1_000_000) * 1000 + number, customer),
    ...(customer && deliveredTo(customer, sale)),
    ...(table && atTable(table, sale)),
    ...(account && fromPlatform(sale, account)),
  });
  // Read from the finished record, since the payment method may have come from any of the layers.
  // The meal card brand goes round by order number and uses no draw.
  const { paymentMethod } = order;
  return Object.assign(order, {
    mealCardBrand: paymentMethod === 'MEAL_CARD' ? MEAL_CARD_BRANDS[number % MEAL_CARD_BRANDS.length] : null,
    paymentLabel: paymentMethod === 'OTHER' ? OWN_PAYMENT_METHOD : null,
  });
}

/**
 * Only the customer's first address is used. Without one the order is still a delivery, but gets
 * no address fields from here.
 */
function deliveredTo(
  { id, name, phone, addresses: [address] }: Customer,
  { random, shop }: Sale,
): Partial<OrderDto> {
  return {
    fulfilmentType: 'DELIVERY',
    paymentMethod: random.pick(PAID_AT_DOOR),
    deliveryFeeKurus: DELIVERY_FEE_KURUS,
    customerId: id,
    customerName: name,
    customerPhone: phone,
    ...(address && orderAddress(address, shop)),
  };
}

const atTable = (table: DiningTableDto, { house: { areas }, random }: Sale): Partial<OrderDto> => ({
  fulfilmentType: 'DINE_IN',
  tableId: table.id,
  tableName: `${areas.find(({ id }) => id === table.areaId)?.name} / ${table.name}`,
  guestCount: random.between(1, 5),
});

/**
 * The external id is eight random digits followed by the last two of the order number: 12345678
 * and number 107 give 1234567807. Thus neighbouring orders cannot end up with the same one.
 */
const fromPlatform = (
  { random, number, shop }: Sale,
  { id, platform, label }: PlatformAccountDto,
): Partial<OrderDto> => ({
  fulfilmentType: 'DELIVERY',
  paymentMethod: 'ONLINE_PLATFORM',
  platform,
  platformAccountId: id,
  platformBrand: label,
  externalId: String(random.between(10_000_000, 99_999_999) * 100 + (number % 100)),
  deliveredByPlatform: platform === 'GETIR',
  ...platformCustomer(number, shop),
});

// Everybody has three dishes that they come back for.
function orderedLines(
  { restaurant, house, products, random }: Sale,
  orderNumber: number,
  customer?: Customer,
) {
  // The three favourites lie side by side and wrap round the menu. The customer at index 4 starts
  // at 12, which with 10 dishes means indexes 2, 3 and 4. `indexOf` compares identity, so the
  // customer must be an object from `house.customers`; otherwise −1 would lead to a negative
  // index.
  const favourites = customer ? house.customers.indexOf(customer) * 3 : 0;
  return Array.from({ length: random.between(1, 4) }, (_, line) => {
    const isFavourite = customer && random.chance(70);
    const index = isFavourite
      ? (favourites + random.below(3)) % products.length
      : random.below(products.length);
    const { id, name, priceKurus, variants, modifierGroups } = products[index]!;
    // The first variant is taken where there is one, and its price then replaces the dish's own.
    // Options are picked only from groups that demand a choice.
    const variant = variants.at(0);
    // Counts the ids handed out for this line. With 100 set aside per line, the third id of the
    // second line ends in 102, and lines of the same order do not collide.
    let ids = 0;
    return orderLine(
      {
        productId: id,
        productName: name,
        variant,
        modifiers: modifierGroups
          .filter(({ minSelect }) => minSelect > 0)
          .map((group) => random.pick(group.modifiers)),
        unitPriceKurus: (variant ?? { priceKurus }).priceKurus,
        qty: random.chance(25) ? 2 : 1,
      },
      () => dataId(restaurant, 'orderLine', orderNumber * 1000 + line * 100 + ids++),
    );
  });
}
