import { newId } from '@shared/domain/ids/new-id';
import { type CreateOrderInput, createOrderInputSchema } from '@shared/domain/orders/create-order';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { serveRound } from './bills/serve-round';
import type { Cloud } from './cloud';
import { byStaff } from './core/order-book';
import { orderLine } from './core/order-lines';
import type { Customer } from './customers/practice-customers';
import { dishNamed } from './menu/menu';
import { ordersOfDay } from './orders/past-orders';

const FIRST_CALL_MS = 20_000;
const FIRST_PLATFORM_ORDER_MS = 45_000;
const QUIET_MS = { min: 90_000, max: 240_000 };
const RINGS_MS = 15_000;

const UNKNOWN_CALLERS = ['0533 710 44 21', '0216 330 12 90', '0850 222 33 44', '+4915112345678'];

const STAFF = byStaff({ name: 'Ece Aydın' });
const STEPS: readonly OrderStatus[] = ['ACCEPTED', 'PREPARING', 'READY'];

const later = (ms: number, happen: () => void) => void setTimeout(happen, ms).unref();

const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(Math.random() * values.length)]!;

// An evening in the practice restaurant: it is half full at the start, then calls and orders come in by themselves.
export function startPracticeRun(cloud: Cloud) {
  const { restaurant } = cloud;

  function phoneRings(phone: string) {
    const call = cloud.calls.ring(restaurant, phone);
    later(RINGS_MS, () => cloud.calls.end(restaurant, call, pick(['ANSWERED', 'ANSWERED', 'MISSED'])));
  }

  const platformOrder = () =>
    cloud.platformOrders.arrive(restaurant, pick(restaurant.platformAccounts.filter(({ active }) => active)));

  const happenings = [
    () => phoneRings(pick(restaurant.customers).phone),
    () => phoneRings(pick(UNKNOWN_CALLERS)),
    platformOrder,
    platformOrder,
    () => cloud.onlineOrders.arrive(restaurant, pick(restaurant.customers).id),
    () => cloud.tableRequests.ask(restaurant, pick(restaurant.tables).name, pick(['WAITER', 'BILL'])),
    () => cloud.platformOrders.arrive(cloud.branch),
    ...cloud.evening.happenings.map((happen) => () => happen(restaurant)),
  ];

  function goOn() {
    later(QUIET_MS.min + Math.random() * (QUIET_MS.max - QUIET_MS.min), () => {
      pick(happenings)();
      goOn();
    });
  }

  // Nothing happens before somebody is there to hear it.
  function begin() {
    if (cloud.feed.connections() === 0) return later(1000, begin);
    later(FIRST_CALL_MS, () => phoneRings(restaurant.customers[0]!.phone));
    later(FIRST_PLATFORM_ORDER_MS, platformOrder);
    later(FIRST_PLATFORM_ORDER_MS, goOn);
  }

  setTheScene(cloud);
  for (const scene of cloud.evening.scenes) scene(restaurant);
  begin();
}

function setTheScene(cloud: Cloud) {
  const { restaurant, book } = cloud;
  const now = new Date();
  const today = ordersOfDay(1, restaurant, istanbulBusinessDate(now));
  restaurant.orders.push(...today.filter(({ updatedAt }) => updatedAt && updatedAt < now.toISOString()));
  for (const rule of restaurant.priceRules) rule.active = true;

  const begun = (order: OrderDto, steps: number) =>
    STEPS.slice(0, steps).reduce((latest, to) => book.move(restaurant, latest, to, STAFF), order);
  restaurant.customers.slice(1, 1 + STEPS.length).forEach((customer, index) => {
    begun(cloud.orders.take(restaurant, phoneOrder(cloud, customer), STAFF), index + 1);
  });
  // In the kitchen already: one that was only just accepted would be printed as soon as somebody signs in.
  begun(cloud.platformOrders.arrive(restaurant), 2);

  for (const table of restaurant.tables.slice(0, 4)) {
    const { id, name, priceKurus } = dishNamed(restaurant, 'Karışık Pide');
    const items = [orderLine({ productId: id, productName: name, unitPriceKurus: priceKurus, qty: 2 })];
    serveRound(book, { restaurant, table, items, actor: STAFF });
  }
  const { id: productId } = dishNamed(restaurant, 'Çay');
  cloud.tableRequests.ask(restaurant, 'SALON-3', 'ORDER', [{ productId, qty: 2, modifiers: [] }]);
  cloud.announcements.publish({
    title: 'Deneme bulutuna hoş geldiniz',
    body: 'Burada her şey denenebilir: birazdan telefon çalar ve bir platform siparişi gelir.',
  });
}

function phoneOrder({ restaurant }: Cloud, { id: customerId, addresses }: Customer): CreateOrderInput {
  const dishes = ['Lahmacun', 'Çoban Salata', 'Ayran'].map((name) => dishNamed(restaurant, name));
  return createOrderInputSchema.parse({
    clientGeneratedId: newId(),
    channel: 'PHONE',
    fulfilmentType: 'DELIVERY',
    paymentMethod: 'CASH',
    customerId,
    addressId: addresses[0]?.id,
    deliveryFeeKurus: restaurant.settings.defaultDeliveryFeeKurus,
    items: dishes.map(({ id }) => ({ productId: id, qty: 2 })),
  });
}
