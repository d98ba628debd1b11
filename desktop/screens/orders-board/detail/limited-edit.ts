import { closedTotalParts, editScope } from '@core/orders/order-edits';
import { mealCardBrandPatch, nextMealCardBrand, paymentLabelPatch } from '@core/orders/payment-details';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PaymentChoice, PaymentSwitches } from '@shared/domain/payments/payment-choices';

// What can still be put right on an order that is closed. Its products stay as they were sold.
export type LimitedEdit = Pick<
  OrderDto,
  'paymentMethod' | 'mealCardBrand' | 'paymentLabel' | 'grandTotalKurus' | 'courierId'
> & { note: string };

export function limitedEditOf(order: OrderDto): LimitedEdit {
  const { paymentMethod, mealCardBrand, paymentLabel, grandTotalKurus, courierId, note } = order;
  return { paymentMethod, mealCardBrand, paymentLabel, grandTotalKurus, courierId, note: note ?? '' };
}

// Of an order that can't be edited here, a delivery can still get another courier.
export function editPath(order: OrderDto, hasCouriers: boolean): 'full' | 'limited' | 'courier' | null {
  const scope = editScope(order);
  if (scope !== 'none') return scope;
  return order.fulfilmentType === 'DELIVERY' && hasCouriers ? 'courier' : null;
}

export const withPayment = (
  edit: LimitedEdit,
  { method, label }: PaymentChoice,
  switches: PaymentSwitches,
): LimitedEdit => ({
  ...edit,
  paymentMethod: method,
  paymentLabel: label,
  mealCardBrand: nextMealCardBrand(method, edit.mealCardBrand, switches),
});

// No choice is no change: the cloud has no way to take a courier off a delivered order.
export const changesCourier = ({ courierId }: Pick<OrderDto, 'courierId'>, edit: LimitedEdit) =>
  edit.courierId !== null && edit.courierId !== courierId;

// Only what was changed here: another till may have put right the rest since this order was opened.
export function limitedEditBody(order: OrderDto, edit: LimitedEdit, creditSpentKurus = 0) {
  const { paymentMethod, mealCardBrand, paymentLabel, grandTotalKurus } = edit;
  const { discountKurus, deliveryFeeKurus } = closedTotalParts(order, grandTotalKurus, creditSpentKurus);
  const note = edit.note.trim();
  return {
    ...(changesPayment(order, edit) && {
      paymentMethod,
      ...mealCardBrandPatch(paymentMethod, mealCardBrand),
      ...paymentLabelPatch(paymentMethod, paymentLabel),
    }),
    ...(note !== (order.note ?? '') && { note }),
    ...(grandTotalKurus !== order.grandTotalKurus && { discountKurus, deliveryFeeKurus }),
  };
}

const changesPayment = (order: OrderDto, edit: LimitedEdit) =>
  edit.paymentMethod !== order.paymentMethod ||
  edit.mealCardBrand !== order.mealCardBrand ||
  edit.paymentLabel !== order.paymentLabel;
