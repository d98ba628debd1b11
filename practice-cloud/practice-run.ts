/*
 * Sets up a busy evening in the practice restaurant and keeps it going with timers. The scene is
 * laid at once; the calls and orders that follow wait until the feed has a connection. Then come
 * one fixed call and one fixed platform order, and after them two chains of random happenings that
 * renew themselves. The scene can also be set alone, which gives the same state without any
 * timers.
 */
import type { Cloud } from './cloud';
import type { Restaurant } from './core/restaurant';
import { eveningOrders } from './orders/evening-orders';

const FIRST_CALL_MS = 20_000;
const FIRST_PLATFORM_ORDER_MS = 45_000;
const QUIET_MS = { min: 90_000, max: 240_000 };
const RINGS_MS = 15_000;

const UNKNOWN_CALLERS = ['0533 710 44 21', '0216 330 12 90', '0850 222 33 44', '+4915112345678'];

/**
 * With unref, a waiting timer doesn't keep the process alive.
 */
const later = (ms: number, happen: () => void) => void setTimeout(happen, ms).unref();

/**
 * Needs at least one value: an empty list would give undefined despite the type. That is why
 * keepHappening checks the length first.
 */
const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(Math.random() * values.length)]!;

// An evening in the practice restaurant, in which calls and orders come in by themselves.
export function startPracticeRun(cloud: Cloud) {
  const { restaurant } = cloud;

  function phoneRings(phone: string) {
    const call = cloud.calls.ring(restaurant, phone);
    // ANSWERED stands twice, so two calls in three are answered.
    later(RINGS_MS, () => cloud.calls.end(restaurant, call, pick(['ANSWERED', 'ANSWERED', 'MISSED'])));
  }

  const platformOrder = () =>
    cloud.platformOrders.arrive(restaurant, pick(restaurant.platformAccounts.filter(({ active }) => active)));

  // One entry is drawn at a time with equal chance. Platform orders stand twice and so come up in
  // 2 of 7 draws, the others in 1 of 7.
  const happenings = [
    () => phoneRings(pick(restaurant.customers).phone),
    () => phoneRings(pick(UNKNOWN_CALLERS)),
    platformOrder,
    platformOrder,
    () => cloud.onlineOrders.arrive(restaurant, pick(restaurant.customers).id),
    () => cloud.tableRequests.ask(restaurant, pick(restaurant.tables).name, pick(['WAITER', 'BILL'])),
    () => cloud.platformOrders.arrive(cloud.branch),
  ];

  function keepHappening(what: readonly ((restaurant: Restaurant) => void)[]) {
    if (what.length === 0) return;
    // The pause is drawn anew each time: a random value of 0.5 gives 90,000 + 0.5 × 150,000 =
    // 165,000 ms. The next one is set only after the happening, so a chain has one timer at a
    // time.
    later(QUIET_MS.min + Math.random() * (QUIET_MS.max - QUIET_MS.min), () => {
      pick(what)(restaurant);
      keepHappening(what);
    });
  }

  // Nothing happens before somebody is there to hear it.
  function begin() {
    // Looks again every second. The delays below therefore count from the moment a connection is
    // noticed, not from the start of the cloud.
    if (cloud.feed.connections() === 0) return later(1000, begin);
    later(FIRST_CALL_MS, () => phoneRings(restaurant.customers[0]!.phone));
    later(FIRST_PLATFORM_ORDER_MS, platformOrder);
    // The two chains run independently of each other, and their first happening comes 135 seconds
    // after begin at the earliest. An empty list from the evening ends its chain at once.
    later(FIRST_PLATFORM_ORDER_MS, () => {
      keepHappening(happenings);
      keepHappening(cloud.evening.happenings);
    });
  }

  setTheScene(cloud);
  begin();
}

// The restaurant in the middle of its evening; the same on every run, with times relative to now.
export function setTheScene(cloud: Cloud) {
  const { restaurant, evening, onlineOrders } = cloud;
  restaurant.orders.push(...eveningOrders(restaurant, new Date()));
  for (const rule of restaurant.priceRules) rule.active = true;
  // Has to follow the push of the evening's orders, because it searches them for those on the way.
  sendOutCouriers(restaurant);
  onlineOrders.arrive(restaurant, restaurant.customers[1]!.id, 'Adana Dürüm');
  for (const scene of evening.scenes) scene(restaurant);
  cloud.announcements.publish({
    title: 'Deneme bulutuna hoş geldiniz',
    body: 'Burada her şey denenebilir: birazdan telefon çalar ve bir platform siparişi gelir.',
  });
}

// Whoever carries an order is halfway to its door.
function sendOutCouriers({ orders, couriers, settings: { shopLat, shopLng } }: Restaurant) {
  for (const courier of couriers) {
    const order = orders.find(({ courierId, status }) => courierId === courier.id && status === 'ON_THE_WAY');
    // Without an order on the way, or without both places, there is no midpoint, and the courier
    // keeps the ping it had.
    if (!order?.lat || !order.lng || shopLat === null || shopLng === null) continue;
    // The plain mean of both places: a shop at 40.98 and a door at 41.00 give 40.99.
    courier.lastPing = {
      lat: (shopLat + order.lat) / 2,
      lng: (shopLng + order.lng) / 2,
      recordedAt: new Date().toISOString(),
    };
  }
}
