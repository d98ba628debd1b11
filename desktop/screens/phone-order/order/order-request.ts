/*
 * Turns an order draft into what the cloud takes: a full input for a new order, or only the
 * differing fields for one being changed. Both are put together from the same helpers for items,
 * customer and money. For a change, editInput builds a whole edit twice, from the draft and from
 * the order as it was opened, and compares them group by group.
 */
import type { CartLine } from '@core/cart/cart-line';
import { toToldItems } from '@core/cart/order-items';
import { quickCreateAddressInput } from '@core/customers/new-address';
import { mealCardBrandPatch, paymentLabelPatch } from '@core/orders/payment-details';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { CreateOrderInput, InlineCustomerInput } from '@shared/domain/orders/create-order';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderEditInput } from '@shared/domain/orders/order-changes';
import {
  editedOrder,
  effectiveFeeKurus,
  type NewCustomer,
  type OrderDraft,
  quickCreateReady,
} from './order-draft';

function inlineCustomer(customer: NewCustomer): InlineCustomerInput {
  const { name, phone, addressText, pick, seed, details } = customer;
  const address = quickCreateAddressInput({ text: addressText, pick, seed, details });
  // An address without text is left out altogether.
  return { name: name.trim(), phone: phone.trim(), ...(address.fullText && { address }) };
}

function customerFields(draft: OrderDraft) {
  const { customer, addressId, fulfilment, newCustomer } = draft;
  // A picked customer wins over a typed one, and the address goes along only for delivery.
  if (customer) {
    return { customerId: customer.id, ...(fulfilment === 'DELIVERY' && addressId && { addressId }) };
  }
  // Null spreads to nothing in a new order; in an edit it lets clearCustomer take its place.
  return quickCreateReady(draft) ? { customer: inlineCustomer(newCustomer) } : null;
}

function moneyFields(draft: OrderDraft) {
  const { discountKurus, surchargeKurus, payment } = draft;
  return {
    deliveryFeeKurus: effectiveFeeKurus(draft),
    discountKurus,
    surchargeKurus,
    paymentMethod: payment.method,
    ...mealCardBrandPatch(payment.method, payment.mealCardBrand),
    ...paymentLabelPatch(payment.method, payment.label),
  };
}

// The service adds the order's id and the time.
export function createInput(
  draft: OrderDraft,
  menu: MenuSnapshot | null,
): Omit<CreateOrderInput, 'clientGeneratedId'> {
  const note = draft.note.trim();
  return {
    channel: draft.channel,
    fulfilmentType: draft.fulfilment,
    items: toToldItems(draft.lines, menu),
    ...customerFields(draft),
    ...moneyFields(draft),
    ...(note && { note }),
    ...(draft.callLogId && { callLogId: draft.callLogId }),
  };
}

const wholeEdit = (draft: OrderDraft, hadCustomer: boolean, menu: MenuSnapshot | null): OrderEditInput => ({
  items: toToldItems(draft.lines, menu),
  fulfilmentType: draft.fulfilment,
  ...(customerFields(draft) ?? (hadCustomer && { clearCustomer: true })),
  ...moneyFields(draft),
  // An empty one takes the note off the order.
  note: draft.note.trim(),
});

// What is only right together.
const GROUPS: readonly (readonly (keyof OrderEditInput)[])[] = [
  ['items'],
  ['fulfilmentType'],
  ['customerId', 'addressId', 'customer', 'clearCustomer'],
  ['deliveryFeeKurus'],
  ['discountKurus'],
  ['surchargeKurus'],
  ['paymentMethod', 'mealCardBrand', 'paymentLabel'],
  ['note'],
];

// Only what staff changed: another till may have changed the rest meanwhile. Null: nothing. What was in an `unheard` change
// is sent again, also when staff have taken it back: the cloud may have it.
export function editInput(
  draft: OrderDraft,
  edited: OrderDto,
  storedLines: readonly CartLine[] | null,
  menu: MenuSnapshot | null,
  unheard: OrderEditInput = {},
): OrderEditInput | null {
  // If a lost change had added a customer who was then taken back, this is still true, and
  // clearCustomer goes out.
  const hadCustomer = [edited.customerId, unheard.customerId, unheard.customer].some(Boolean);
  const now = wholeEdit(draft, hadCustomer, menu);
  // Same builder on both sides, so only real differences show. Without stored lines, each line in
  // the draft counts as new.
  const before = wholeEdit({ ...editedOrder(edited), lines: storedLines ?? [] }, hadCustomer, menu);
  // Picks the fields in the group's order, which keeps the JSON comparison free of insertion
  // order.
  const part = (edit: OrderEditInput, group: readonly (keyof OrderEditInput)[]) =>
    Object.fromEntries(group.flatMap((field) => (field in edit ? [[field, edit[field]]] : [])));
  const changes = GROUPS.filter(
    (group) =>
      group.some((field) => field in unheard) ||
      JSON.stringify(part(now, group)) !== JSON.stringify(part(before, group)),
  ).map((group) => part(now, group));
  // No field is in two groups, so merging them overwrites nothing.
  return changes.length > 0 ? Object.assign({}, ...changes) : null;
}
