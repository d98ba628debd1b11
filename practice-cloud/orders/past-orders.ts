import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import { addIsoDays, istanbulInstant } from '@shared/domain/time/istanbul';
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
import { createRandom, type Random } from '../data/random';
import { OWN_PAYMENT_METHOD } from '../restaurant-settings/practice-settings';

// What a restaurant needs to have sold something.
export type House = {
  categories: MenuSnapshotCategory[];
  customers: Customer[];
  couriers: Courier[];
  areas: TableAreaDto[];
  tables: DiningTableDto[];
  platformAccounts: PlatformAccountDto[];
};

type Sale = {
  restaurant: DataRestaurant;
  house: House;
  random: Random;
  date: string;
  at: Date;
  dailyNumber: number;
};

const DAYS = 28;
const OPENS = 11 * 60;
const LAST_ORDER = 22 * 60 + 45;
const DELIVERY_FEE_KURUS = 3000;

const OWN_CHANNELS: readonly OrderChannel[] = [
  ...Array<OrderChannel>(8).fill('PHONE'),
  ...Array<OrderChannel>(5).fill('TABLE'),
  'WALK_IN',
  'WALK_IN',
];

const PAID_AT_DOOR: readonly PaymentMethod[] = ['CASH', 'CASH', 'CARD_AT_DOOR', 'MEAL_CARD'];
const PAID_IN_HOUSE: readonly PaymentMethod[] = [
  ...Array<PaymentMethod>(6).fill('CASH'),
  ...Array<PaymentMethod>(10).fill('CARD_IN_STORE'),
  ...Array<PaymentMethod>(4).fill('MEAL_CARD'),
  'CARI',
  'OTHER',
];

// The last four weeks up to yesterday.
export function pastOrders(restaurant: DataRestaurant, house: House, today: string): OrderDto[] {
  const days = Array.from({ length: DAYS }, (_, index) => addIsoDays(today, index - DAYS));
  return days.flatMap((date) => ordersOfDay(restaurant, house, date));
}

// A day always has the same orders, whenever it is looked back at.
export function ordersOfDay(restaurant: DataRestaurant, house: House, date: string): OrderDto[] {
  const random = createRandom(Number(date.replaceAll('-', '')) * 10 + restaurant);
  const midnight = istanbulInstant(date, 0).getTime();
  const count = random.between(22, 36);
  const times = Array.from({ length: count }, () => random.between(OPENS, LAST_ORDER)).sort((a, b) => a - b);
  return times.map((minutes, index) => {
    const at = new Date(midnight + minutes * 60_000);
    return soldOrder({ restaurant, house, random, date, at, dailyNumber: index + 1 });
  });
}

// An order with its whole life, from the first call to the payment.
function soldOrder(sale: Sale): OrderDto {
  const { restaurant, house, random, date, at, dailyNumber } = sale;
  const day = date.replaceAll('-', '');
  const account = random.chance(35) ? random.pick(house.platformAccounts) : undefined;
  const channel = account?.platform ?? random.pick(OWN_CHANNELS);
  const customer = channel === 'PHONE' ? regularCustomer(sale) : undefined;
  const order = orderRecord({
    id: dataId(restaurant, 'order', Number(day + String(dailyNumber).padStart(4, '0'))),
    dailyNumber,
    orderDate: date,
    channel,
    fulfilmentType: 'PICKUP',
    paymentMethod: random.pick(PAID_IN_HOUSE),
    createdAt: at.toISOString(),
    items: soldLines(sale, Number(day.slice(2) + String(dailyNumber).padStart(3, '0')), customer),
    ...(customer && deliveredTo(customer, random)),
    ...(channel === 'TABLE' && atTable(sale)),
    ...(account && fromPlatform(sale, account)),
  });
  return Object.assign(order, lifeOf(order, sale), {
    mealCardBrand:
      order.paymentMethod === 'MEAL_CARD' ? MEAL_CARD_BRANDS[dailyNumber % MEAL_CARD_BRANDS.length] : null,
    paymentLabel: order.paymentMethod === 'OTHER' ? OWN_PAYMENT_METHOD : null,
  });
}

// Some customers order far more often than others, and the first one all the time.
const regularCustomer = ({ house: { customers }, random }: Sale) =>
  customers[random.chance(12) ? 0 : random.below(random.below(customers.length) + 1)];

function deliveredTo({ id, name, phone, addresses: [address] }: Customer, random: Random): Partial<OrderDto> {
  return {
    fulfilmentType: 'DELIVERY',
    paymentMethod: random.pick(PAID_AT_DOOR),
    deliveryFeeKurus: DELIVERY_FEE_KURUS,
    customerId: id,
    customerName: name,
    customerPhone: phone,
    ...(address && {
      addressId: address.id,
      addressText: address.fullText,
      addressDistrict: address.district,
      addressDirections: address.directions,
      lat: address.lat,
      lng: address.lng,
    }),
  };
}

function atTable({ house: { tables, areas }, random }: Sale): Partial<OrderDto> {
  const table = random.pick(tables);
  const area = areas.find(({ id }) => id === table.areaId);
  return {
    fulfilmentType: 'DINE_IN',
    tableId: table.id,
    tableName: `${area?.name} / ${table.name}`,
    guestCount: random.between(1, 5),
  };
}

const fromPlatform = (
  { random, dailyNumber }: Sale,
  { id, platform, label }: PlatformAccountDto,
): Partial<OrderDto> => ({
  fulfilmentType: 'DELIVERY',
  paymentMethod: 'ONLINE_PLATFORM',
  platform,
  platformAccountId: id,
  platformBrand: label,
  externalId: String(random.between(10_000_000, 99_999_999) * 100 + (dailyNumber % 100)),
  deliveredByPlatform: platform === 'GETIR',
  customerName: 'M*** K***',
  customerPhone: '+90 850 000 00 00',
});

// Everybody has three dishes that they come back for.
function soldLines({ restaurant, house, random }: Sale, orderNumber: number, customer?: Customer) {
  const products = house.categories.flatMap((category) => category.products).filter(({ active }) => active);
  const favourites = customer ? house.customers.indexOf(customer) * 3 : 0;
  return Array.from({ length: random.between(1, 4) }, (_, line) => {
    const isFavourite = customer && random.chance(70);
    const index = isFavourite
      ? (favourites + random.below(3)) % products.length
      : random.below(products.length);
    const { id, name, priceKurus, variants, modifierGroups } = products[index]!;
    const variant = variants.at(0);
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
      () =>
        `019b3f60-0000-7000-9${restaurant}00-${String(orderNumber * 1000 + line * 100 + ids++).padStart(12, '0')}`,
    );
  });
}

function lifeOf(order: OrderDto, { house, random, at }: Sale): Partial<OrderDto> {
  let minutes = 0;
  const after = (min: number, max: number) => {
    minutes += random.between(min, max);
    return new Date(at.getTime() + minutes * 60_000).toISOString();
  };
  const acceptedAt = after(0, 2);
  if (random.chance(4)) {
    const cancelledAt = after(1, 10);
    const cancelledBy = order.platform ? 'PLATFORM' : 'STAFF';
    const cancelReason = 'Müşteri vazgeçti';
    return {
      status: 'CANCELLED',
      acceptedAt,
      cancelledAt,
      cancelledBy,
      cancelReason,
      updatedAt: cancelledAt,
    };
  }
  const readyAt = after(9, 22);
  if (order.fulfilmentType !== 'DELIVERY') {
    const paidAt = after(2, order.fulfilmentType === 'DINE_IN' ? 50 : 6);
    return { status: 'COMPLETED', acceptedAt, readyAt, paidAt, updatedAt: paidAt };
  }
  const courier = order.deliveredByPlatform ? undefined : random.pick(house.couriers);
  const pickedUpAt = after(1, 6);
  const deliveredAt = after(7, 25);
  return {
    status: 'COMPLETED',
    acceptedAt,
    readyAt,
    assignedAt: courier ? readyAt : null,
    pickedUpAt,
    deliveredAt,
    paidAt: deliveredAt,
    updatedAt: deliveredAt,
    courierId: courier?.id ?? null,
    courierName: courier?.name ?? null,
    courierSettlement: courier ? 'POSITIVE' : null,
  };
}
