/*
 * Pins which messages extractErrorKey hands on as text keys and which give way to a general one.
 */
import { expect, test } from 'vitest';
import { extractErrorKey } from './error-key';

// Status 0 wins even over a valid key. The array would match the pattern once turned into text, so
// it is the check for a string that refuses it.
test.each([
  [409, { message: 'orders.invalid_item' }, 'orders.invalid_item'],
  [403, { message: 'manager_pin.invalid' }, 'manager_pin.invalid'],
  [400, { message: 'winback.settings.too_long' }, 'winback.settings.too_long'],
  [0, { message: 'orders.invalid_item' }, 'common.networkError'],
  [500, { message: 'Cannot read orders.' }, 'common.serverError'],
  [500, { message: 'orders.invalid-item' }, 'common.serverError'],
  [500, { message: 'Orders.invalid' }, 'common.serverError'],
  [500, { message: 'orders' }, 'common.serverError'],
  [500, { message: ['orders.invalid_item'] }, 'common.serverError'],
  [502, 'orders.invalid_item', 'common.serverError'],
  [400, null, 'common.serverError'],
])('status %i with %j is told as %s', (status, body, key) => {
  expect(extractErrorKey(status, body)).toBe(key);
});
