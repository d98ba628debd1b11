/*
 * Works out what a business day should have brought in, from its sold orders, their payments and
 * the expenses paid in cash. Each payment goes to the courier who brought the order, to the shop
 * or to the rest. Nothing is stored, so the result follows the orders each time it is asked for.
 */
import { normalStartHour } from '@shared/domain/time/istanbul';
import type { CourierCashHandoverDto, DayCloseExpected } from '@shared/records/accounting/day-close';
import { paidFromDrawer } from '../accounting/money-in-period';
import { paymentsOf } from '../core/payments';
import { businessDay, isIn } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { soldOf, totalKurus } from '../reports/figures';

type CourierFigures = DayCloseExpected['couriers'][number];

// What the day's orders and expenses say should be there.
export function expectedOn(
  restaurant: Restaurant,
  date: string,
  handovers: readonly CourierCashHandoverDto[],
): DayCloseExpected {
  const startHour = normalStartHour(restaurant.settings.businessDayStartHour);
  const sold = soldOf(restaurant.orders.filter(isIn(businessDay(date, startHour))));
  const couriers = new Map<string, CourierFigures>();
  const shop = { cashKurus: 0, cardKurus: 0 };
  let otherKurus = 0;

  // Returns the entry itself and adds one at first sight, so the loops below can add to its sums
  // directly. The name comes from the courier list, then from the order, and is otherwise empty.
  function courier(courierId: string, name?: string | null): CourierFigures {
    const known = couriers.get(courierId);
    if (known) return known;
    const called = restaurant.couriers.find(({ id }) => id === courierId)?.name ?? name ?? '';
    const figures = { courierId, name: called, cashKurus: 0, cardKurus: 0, orderCount: 0 };
    couriers.set(courierId, figures);
    return figures;
  }

  // Active couriers are entered first and appear even on a day without orders. Others come in only
  // through an order or a handover.
  for (const { id, active, deletedAt } of restaurant.couriers) if (active && !deletedAt) courier(id);
  for (const order of sold) {
    const brought = order.courierId ? courier(order.courierId, order.courierName) : null;
    if (brought) brought.orderCount += 1;
    for (const { paymentMethod, amountKurus } of paymentsOf(restaurant, order)) {
      // An order with a courier, paid with 10,000 in cash and 5,000 by card in the store, adds
      // 10,000 to the courier and 5,000 to the shop. Without a courier both go to the shop.
      if (paymentMethod === 'CASH') (brought ?? shop).cashKurus += amountKurus;
      else if (paymentMethod === 'CARD_AT_DOOR') (brought ?? shop).cardKurus += amountKurus;
      else if (paymentMethod === 'CARD_IN_STORE') shop.cardKurus += amountKurus;
      else otherKurus += amountKurus;
    }
  }
  // This changes no sum. It only makes sure that a courier who handed in cash has a row, even
  // without an order that day.
  for (const { courierId } of handovers) courier(courierId);

  return {
    revenueKurus: totalKurus(sold),
    otherKurus,
    cashExpenseKurus: paidFromDrawer(restaurant, { from: date, to: date }),
    shop,
    couriers: [...couriers.values()],
  };
}
