/*
 * Checks the navigation's pure functions by chaining them: each takes a state and returns the
 * next, starting from START, so no store or page is needed. Times are passed in as plain numbers,
 * which lets a test choose how long a cart has been parked. The order tests rely on numbers given
 * out from 1 upwards, the others on the views that the way back leads to.
 */
import type { View } from '@screens/base/views/view';
import type { OrderDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import {
  clearParkedOrders,
  finishOrder,
  leaveOrder,
  leaveSettingsHub,
  leaveSub,
  openFromHub,
  openOrder,
  openParkedList,
  openSettings,
  openTab,
  type RootState,
  reportOrder,
  resumeParkedOrder,
  START,
  show,
  signIn,
  signOut,
} from './navigation';

const at = (view: View, state: RootState = START) => show(state, view);
const order = { id: 'order-1' } as OrderDto;
const aNewOrder = (customerName: string) => ({ orderPrefill: { customerName }, editTarget: null });
const anEdit = { orderPrefill: null, editTarget: order };

// Takes an order and puts something into its cart.
function take(state: RootState, customerName: string) {
  const taken = openOrder(state, aNewOrder(customerName), 0);
  // Only a report under the number on show counts, so the number is read from the new state.
  // Without the report the cart would count as empty and would not be parked by the next order.
  return reportOrder(taken, taken.orderMountSeq, true, customerName);
}

/**
 * The order on show comes first, then the parked ones, the longest parked first. Undefined stands
 * for no prefill.
 */
const customers = (state: RootState) => [
  state.orderPrefill?.customerName,
  ...state.parkedOrders.map(({ prefill }) => prefill?.customerName),
];

test('two interrupted orders each come back with their own customer, under a number of their own', () => {
  const third = take(take(take(START, 'Ayşe'), 'Burak'), 'Cem');
  expect(customers(third)).toEqual(['Cem', 'Ayşe', 'Burak']);

  // Cem, number 3, is parked at the end before number 1 leaves the list, so Burak and Cem remain
  // in that order.
  const first = resumeParkedOrder(third, 1, 0);
  expect([first.orderMountSeq, first.orderDirty]).toEqual([1, true]);
  expect(customers(first)).toEqual(['Ayşe', 'Burak', 'Cem']);

  // A number below the highest is on show: the next one still has never been given.
  expect(take(first, 'Deniz').orderMountSeq).toBe(4);
  // Number 1 is on show and no longer parked, so the very same state comes back.
  expect(resumeParkedOrder(first, 1, 0)).toBe(first);
});

test('an empty cart is not parked, and an edit gives way to a resumed order', () => {
  const empty = openOrder(START, aNewOrder('Ayşe'), 0);
  expect(openOrder(empty, aNewOrder('Burak'), 0).parkedOrders).toEqual([]);

  const edit = openOrder(take(START, 'Ayşe'), anEdit, 0);
  // The edit has number 2 and holds changes, yet it is dropped rather than parked. Taking Ayşe out
  // then leaves the list empty.
  const resumed = resumeParkedOrder(reportOrder(edit, 2, true, null), 1, 0);
  expect(resumed).toMatchObject({ editTarget: null, orderMountSeq: 1, parkedOrders: [] });
});

test('an order screen that was parked or left speaks for itself only', () => {
  const second = take(take(START, 'Ayşe'), 'Burak');
  // Number 1 is parked while number 2 is on show, so neither its report nor its wish to leave may
  // touch Burak's order.
  expect(reportOrder(second, 1, false, null).orderDirty).toBe(true);
  expect(leaveOrder(second, 1).view).toBe('order');
  // Ayşe's order went out while her cart was being parked.
  expect(finishOrder(second, 1)).toMatchObject({ view: 'order', orderMountSeq: 2, parkedOrders: [] });
  expect(finishOrder(second, 2)).toMatchObject({ view: 'home', orderDirty: false });
});

// An edit returns to past orders and a new order to customers, but only if it was opened from
// there. Each other pairing leads home.
test.each<{ from: View; next: Parameters<typeof openOrder>[1]; back: View }>([
  { from: 'customers', next: aNewOrder('Ayşe'), back: 'customers' },
  { from: 'pastOrders', next: anEdit, back: 'pastOrders' },
  { from: 'pastOrders', next: aNewOrder('Ayşe'), back: 'home' },
  { from: 'tables', next: anEdit, back: 'home' },
])('the order screen opened from $from leads back to $back', ({ from, next, back }) => {
  const opened = openOrder(at(from), next, 0);
  expect(leaveOrder(opened, opened.orderMountSeq).view).toBe(back);
});

test('an ended session parks the order on show beside the others', () => {
  // Burak's cart is parked before the prefill is cleared; the other way round his name would be
  // lost.
  const ended = signOut(take(take(START, 'Ayşe'), 'Burak'), 0);
  expect(ended).toMatchObject({ view: 'login', orderPrefill: null, orderDirty: false });
  expect(customers(ended)).toEqual([undefined, 'Ayşe', 'Burak']);
});

test('at midnight a cart stays that was parked within the last hour', () => {
  const HOUR = 60 * 60_000;
  const evening = openOrder(take(START, 'Ayşe'), aNewOrder('Burak'), 0);
  // Ayşe was parked at 0 and Burak at HOUR - 1. At HOUR, Ayşe's age is exactly one hour, which is
  // no longer within it, while Burak's is 1 ms. Cem is on show and not in the list, so clearing
  // doesn't touch him.
  const late = openOrder(reportOrder(evening, 2, true, 'Burak'), aNewOrder('Cem'), HOUR - 1);
  const midnight = clearParkedOrders(openParkedList(late, true), HOUR);
  expect(customers(midnight)).toEqual(['Cem', 'Burak']);
  expect(midnight.parkedListOpen).toBe(true);
  // With the last cart gone the open list closes, too.
  expect(clearParkedOrders(midnight, 25 * HOUR)).toMatchObject({ parkedOrders: [], parkedListOpen: false });
});

test('settings lead back to where they were opened from', () => {
  // Before anyone has signed in there is no hub.
  const signedOut = openSettings(at('login'));
  // At the sign-in screen the settings page opens directly and leads back to the sign-in.
  expect([signedOut.view, leaveSub(signedOut).view]).toEqual(['settings', 'login']);

  // The sign-in came back meanwhile.
  expect(leaveSub(signIn(signedOut)).view).toBe('launcher');

  const fromKitchen = openSettings(at('kitchen'));
  expect([fromKitchen.view, leaveSettingsHub(fromKitchen).view]).toEqual(['settingsHub', 'kitchen']);

  const menu = openFromHub(fromKitchen, 'menu');
  expect([menu.view, leaveSub(menu).view]).toEqual(['menu', 'settingsHub']);
  // Opening settings from a page within them keeps the first way back, or the hub would lead back
  // to the menu page.
  expect(leaveSettingsHub(openSettings(menu)).view).toBe('kitchen');
  expect(openFromHub(fromKitchen, 'callerId').view).toBe('customers');
  // Settings opened at the sign-in screen, then the hub after signing in.
  expect(leaveSettingsHub(at('settingsHub', signedOut)).view).toBe('launcher');
});

test('past orders and reports stay with the module they were opened from', () => {
  // Past orders take their source from the module that was open before and leave barModule alone,
  // as reports do. Going through orderScreen sets it to orders, so the source becomes delivery.
  const fromTables = openTab(openTab(START, 'tables'), 'pastOrders');
  expect(fromTables).toMatchObject({ view: 'pastOrders', barModule: 'tables', pastOrdersSource: 'table' });
  expect(openTab(fromTables, 'reports').barModule).toBe('tables');
  expect(openTab(openTab(fromTables, 'orderScreen'), 'pastOrders').pastOrdersSource).toBe('delivery');
});
