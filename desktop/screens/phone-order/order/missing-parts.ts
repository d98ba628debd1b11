/*
 * Works out from the order pad's state what staff still have to fill in or take out. A chosen
 * customer is checked for an address, otherwise the new-customer form and the search text are
 * checked, and the cart lines are held against the menu. The result is a list of keys with their
 * fields or dish names, which the caller turns into text.
 */
import { linesOffSale } from '@core/cart/off-sale';
import { looksLikePhone } from '@core/customers/phone-query';
import { lineTitle } from '@core/orders/line-title';
import { missingCustomerParts } from '../new-customer';
import type { OrderPadState } from './pad-state';

// What staff have to add before the order goes out as they mean it.
export type MissingPart =
  | { key: 'addressRequired' | 'addressUnsaved' }
  // Of a new customer. Without an address to go to, the order also goes out without one.
  | { key: 'missing' | 'customerLeftOut'; fields: readonly ('name' | 'phone' | 'address')[] }
  | { key: 'soldOut'; items: readonly string[] };

export function missingParts(state: OrderPadState): MissingPart[] {
  if (state.lines.length === 0) return [];
  // A chosen customer wins over whatever is still in the new-customer form. Either check gives at
  // most one part.
  const ofCustomer = state.customer ? missingAddress(state) : missingCustomer(state);
  const items = linesOffSale(state.menu, state.lines).map(lineTitle);
  return [
    ...(ofCustomer ? [ofCustomer] : []),
    ...(items.length > 0 ? [{ key: 'soldOut', items } as const] : []),
  ];
}

function missingAddress({ isAddressUnsaved, fulfilment, addressId }: OrderPadState): MissingPart | null {
  // This comes first, so an address in the making is reported for a pickup too, and even when
  // another address is already selected.
  if (isAddressUnsaved) return { key: 'addressUnsaved' };
  return fulfilment === 'DELIVERY' && addressId === null ? { key: 'addressRequired' } : null;
}

function missingCustomer({ newCustomer, fulfilment, customerQuery }: OrderPadState): MissingPart | null {
  const isDelivery = fulfilment === 'DELIVERY';
  if (!newCustomer.isOpen) {
    if (isDelivery) return { key: 'addressRequired' };
    // A phone number left in the search field belongs to nobody yet, so a pickup would go out
    // without it.
    return looksLikePhone(customerQuery) ? { key: 'customerLeftOut', fields: ['name'] } : null;
  }
  const fields = missingCustomerParts(newCustomer);
  const hasAddress = newCustomer.addressText.trim() !== '';
  if (isDelivery) {
    // A form with only a number gives name and address here, in that order.
    const all = hasAddress ? fields : ([...fields, 'address'] as const);
    return all.length > 0 ? { key: 'missing', fields: all } : null;
  }
  // Name and phone both missing and no address means an untouched form, which is normal for a
  // pickup. With only a number, fields is just the name, so the part is reported.
  const isEmpty = fields.length === 2 && !hasAddress;
  return fields.length > 0 && !isEmpty ? { key: 'customerLeftOut', fields } : null;
}
