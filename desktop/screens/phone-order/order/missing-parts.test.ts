/*
 * Runs missingParts over a table of order states and compares the exact list of gaps it reports.
 * Each row gives only the state that differs from a new order pad; the test body builds the pad,
 * puts one dish in the cart and lays the row's state over it. The rows cover deliveries, pickups
 * and a dish that is no longer on the menu.
 */
import { directDraft } from '@core/menu/product-picker';
import { fakeBridge } from '@screens/base/bridge.fake';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { missingParts } from './missing-parts';
import { createOrderPad } from './order-pad';
import type { OrderPadState } from './pad-state';

const menu = aMenu();
const kunefe = menu.categories[1]!.products[0]!;
const ayse = { id: 'customer-1', name: 'Ayşe', phone: '+905320000000', addresses: [] };
/**
 * The new pad's blank form is the base for the rows, so each names only the fields that matter to
 * it.
 */
const { newCustomer: closed } = createOrderPad(null, null).store.getState();
const selin = { ...closed, isOpen: true, phone: '0532 111 22 33' };
const moda = { addressText: 'Moda Cad. No: 5' };
const pickup = { fulfilment: 'PICKUP' } as const;

test.each<{ name: string; typed: Partial<OrderPadState>; parts: ReturnType<typeof missingParts> }>([
  { name: 'a delivery to nobody', typed: {}, parts: [{ key: 'addressRequired' }] },
  {
    name: 'a new customer with an address, but no name',
    typed: { newCustomer: { ...selin, ...moda } },
    parts: [{ key: 'missing', fields: ['name'] }],
  },
  {
    name: 'a new customer of whom only the number is known',
    typed: { newCustomer: selin },
    parts: [{ key: 'missing', fields: ['name', 'address'] }],
  },
  {
    name: 'another address that is not saved yet',
    typed: { customer: ayse, addressId: 'address-1', isAddressUnsaved: true },
    parts: [{ key: 'addressUnsaved' }],
  },
  {
    name: 'a number without a name, for an order that is picked up',
    typed: { ...pickup, newCustomer: selin },
    parts: [{ key: 'customerLeftOut', fields: ['name'] }],
  },
  {
    name: 'a number that was only searched for',
    typed: { ...pickup, customerQuery: '0532 111 22 33' },
    parts: [{ key: 'customerLeftOut', fields: ['name'] }],
  },
  {
    name: 'nobody, at the counter',
    typed: { ...pickup, newCustomer: { ...closed, isOpen: true } },
    parts: [],
  },
  {
    name: 'a dish that was sold out since',
    typed: { ...pickup, menu: { ...menu, categories: menu.categories.slice(0, 1) } },
    parts: [{ key: 'soldOut', items: [kunefe.name] }],
  },
])('staff are told what is missing: $name', ({ typed, parts }) => {
  fakeBridge();
  const pad = createOrderPad(null, null);
  // With no lines nothing is missing yet, though a new order is a delivery without an address.
  expect(missingParts(pad.store.getState())).toEqual([]);
  pad.add(directDraft(kunefe));
  // The row is spread after menu so that it can replace it: the sold-out row keeps only the first
  // category, while kunefe is in the second.
  pad.change(() => ({ menu, ...typed }));
  expect(missingParts(pad.store.getState())).toEqual(parts);
});
