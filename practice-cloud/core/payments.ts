import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { isClosed } from './order-record';
import { perRestaurant } from './per-restaurant';
import type { Restaurant } from './restaurant';

export type Payment = Pick<OrderDto, 'paymentMethod' | 'mealCardBrand' | 'paymentLabel'> & {
  amountKurus: number;
};

// Of bills that were paid in several ways: an order itself names only the way that brought most.
const splitPayments = perRestaurant(pastSplits);

export const noteSplitPayment = (restaurant: Restaurant, orderId: string, payments: Payment[]) =>
  void splitPayments(restaurant).set(orderId, payments);

// What an order brought in by each way of payment; nothing until it is closed.
export function paymentsOf(restaurant: Restaurant, order: OrderDto): readonly Payment[] {
  if (!isClosed(order)) return [];
  const { paymentMethod, mealCardBrand, paymentLabel, grandTotalKurus } = order;
  const whole = { paymentMethod, mealCardBrand, paymentLabel, amountKurus: grandTotalKurus };
  return splitPayments(restaurant).get(order.id) ?? [whole];
}

// Up to yesterday every fifth table shared its bill: one guest paid a third of it in another way.
function pastSplits({ practice, orders }: Restaurant): Map<string, Payment[]> {
  const today = istanbulBusinessDate(Date.now());
  const past = practice ? orders.filter(({ orderDate }) => orderDate < today) : [];
  const bills = past.filter((order) => order.channel === 'TABLE' && isClosed(order));
  return new Map(
    bills
      .filter((_, index) => index % 5 === 0)
      .map(({ id, paymentMethod, mealCardBrand, paymentLabel, grandTotalKurus }) => {
        const thirdKurus = Math.round(grandTotalKurus / 3);
        const other = paymentMethod === 'CASH' ? 'CARD_IN_STORE' : 'CASH';
        return [
          id,
          [
            { paymentMethod, mealCardBrand, paymentLabel, amountKurus: grandTotalKurus - thirdKurus },
            { paymentMethod: other, mealCardBrand: null, paymentLabel: null, amountKurus: thirdKurus },
          ],
        ];
      }),
  );
}
