/*
 * Checks how calls are matched by customer id against the customers already loaded, using one call
 * without a customer, one with a loaded customer and one whose customer is still to come.
 */
import { expect, test } from 'vitest';
import { callRowCustomer, callsNameUnloadedCustomers } from './call-customers';

const loaded = new Map([['ayse', { note: 'kapıda köpek var' }]]);
const stranger = { customerId: null, customerName: null };
const ayse = { customerId: 'ayse', customerName: 'Ayşe' };
const newcomer = { customerId: 'mert', customerName: 'Mert' };

test('a call shows its customer, or the name it came with until the customer is loaded', () => {
  expect([stranger, ayse, newcomer].map((call) => callRowCustomer(call, loaded))).toEqual([
    { kind: 'unknown' },
    { kind: 'known', customer: { note: 'kapıda köpek var' } },
    { kind: 'pending', name: 'Mert' },
  ]);
  // The stranger has no id to wait for, so it doesn't count as unloaded.
  expect(callsNameUnloadedCustomers([stranger, ayse], loaded)).toBe(false);
  expect(callsNameUnloadedCustomers([ayse, newcomer], loaded)).toBe(true);
});
