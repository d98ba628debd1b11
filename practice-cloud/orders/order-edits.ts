/*
 * Serves `PATCH /orders/:id`. The handler parses the edit, finds the order and lets `check` refuse
 * what may not be changed; the helpers at the bottom then turn the edit into partial orders that
 * are merged into a single `book.change`. Pricing runs while that merge is being built, so an
 * unacceptable item throws before anything is written. Only after the change is an audit event
 * noted, because it carries the new grand total.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { type OrderEditInput, orderEditInputSchema } from '@shared/domain/orders/order-changes';
import { pricingChannelOf } from '@shared/domain/pricing/price-rules';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { byStaff } from '../core/order-book';
import { priceItems } from '../core/order-lines';
import { isCancelled, isClosed, NO_ADDRESS, NO_CUSTOMER } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { pricingOf } from './online-orders';
import { chosenCustomer, chosenPayment } from './order-choices';

// What was sold and to whom stays as it was once the order is closed.
const CHANGEABLE_WHEN_CLOSED: readonly string[] = [
  'paymentMethod',
  'mealCardBrand',
  'paymentLabel',
  'note',
  'discountKurus',
  'deliveryFeeKurus',
] satisfies (keyof OrderEditInput)[];

export function openOrderEdits({ app, enter, book }: Core) {
  function check(restaurant: Restaurant, order: OrderDto, edit: OrderEditInput) {
    if (order.platform || order.channel === 'TABLE' || isCancelled(order)) {
      throw new CloudError(409, 'orders.not_editable');
    }
    // Judged by the names of the fields sent, not by their values: `items` identical to the
    // present ones are still refused on a closed order. One field outside the list refuses the
    // whole edit.
    if (isClosed(order) && !Object.keys(edit).every((field) => CHANGEABLE_WHEN_CLOSED.includes(field))) {
      throw new CloudError(409, 'orders.closed_limited_edit');
    }
    // A discount may not fall below the credit spent on the order. With 2000 kuruş of credit, 1500
    // is refused and 2000 passes; an order without pricing counts as 0, and an edit that leaves
    // the discount out is not checked.
    const creditKurus = pricingOf(restaurant, order.id)?.creditSpentKurus ?? 0;
    if (edit.discountKurus !== undefined && edit.discountKurus < creditKurus) {
      throw new CloudError(409, 'orders.discount_below_credit');
    }
  }

  app.patch<{ Params: { id: string } }>('/orders/:id', async (request) => {
    const { restaurant, user } = enter(request);
    const edit = orderEditInputSchema.parse(request.body);
    const order = book.find(restaurant, request.params.id);
    check(restaurant, order, edit);

    const actor = byStaff(user);
    // Items are repriced only when sent, with the order's creation time and the fulfilment type it
    // has after the edit. Its present lines go along as `ordered`, so a dish that has run out
    // since can stay.
    const edited = book.change(restaurant, order, {
      ...changedFields(order, edit),
      ...changedCustomer(restaurant, edit),
      ...(edit.items && { items: priceItems(edit.items, pricesOf(restaurant, order, edit)) }),
      editedAt: new Date().toISOString(),
      editedByName: user.name,
    });
    const meta = { grandTotalKurus: edited.grandTotalKurus };
    book.note(restaurant, order.id, actor, { kind: 'audit', action: 'ORDER_EDITED', meta });
    return edited;
  });
}

/**
 * `??` keeps the order's figure when a field is absent but accepts 0, so a fee can be removed. The
 * note has three cases: absent keeps it, empty text makes it null, other text replaces it.
 */
const changedFields = (order: OrderDto, edit: OrderEditInput): Partial<OrderDto> => ({
  fulfilmentType: edit.fulfilmentType ?? order.fulfilmentType,
  deliveryFeeKurus: edit.deliveryFeeKurus ?? order.deliveryFeeKurus,
  discountKurus: edit.discountKurus ?? order.discountKurus,
  surchargeKurus: edit.surchargeKurus ?? order.surchargeKurus,
  note: edit.note === undefined ? order.note : edit.note || null,
  ...chosenPayment(edit),
});

/**
 * `clearCustomer` wins over a customer sent with it. A new customer is laid over `NO_CUSTOMER`, so
 * no field of the former one survives, and `NO_ADDRESS` comes last so that pickup also drops an
 * address just chosen.
 */
function changedCustomer(restaurant: Restaurant, edit: OrderEditInput): Partial<OrderDto> {
  if (edit.clearCustomer) return NO_CUSTOMER;
  const isPickup = edit.fulfilmentType === 'PICKUP';
  if (!edit.customerId && !edit.customer) return isPickup ? NO_ADDRESS : {};
  return { ...NO_CUSTOMER, ...chosenCustomer(restaurant, edit), ...(isPickup && NO_ADDRESS) };
}

// An edit is priced as if it had been ordered so at once.
const pricesOf = (restaurant: Restaurant, order: OrderDto, { fulfilmentType }: OrderEditInput) => ({
  ...restaurant,
  channel: pricingChannelOf(order.channel, fulfilmentType ?? order.fulfilmentType),
  at: new Date(order.createdAt),
  ordered: order.items,
});
