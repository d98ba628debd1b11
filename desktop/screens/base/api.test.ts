/*
 * Checks how a refused call becomes something staff can read: apiRequest picks the key of the text
 * to show from status and body, and describeIssues turns the cloud's list of form faults into
 * lines.
 */
import { expect, test } from 'vitest';
import { apiRequest, describeIssues } from './api';
import { cloud, fakeBridge } from './bridge.fake';

// Status 0 wins over a key in the body. Otherwise a message that looks like a key is passed on,
// and a plain sentence gives way to the general server error.
test.each([
  {
    name: 'no network',
    answer: { status: 0, body: { message: 'orders.gone' } },
    errorKey: 'common.networkError',
  },
  {
    name: 'a key',
    answer: { status: 422, body: { message: 'orders.invalid_item' } },
    errorKey: 'orders.invalid_item',
  },
  {
    name: 'a sentence',
    answer: { status: 500, body: { message: 'It broke.' } },
    errorKey: 'common.serverError',
  },
])('a refused call names the text to show: $name', async ({ answer, errorKey }) => {
  fakeBridge({ 'api:request': cloud({ 'POST /orders': () => ({ ok: false, ...answer }) }) });
  expect(await apiRequest('POST', '/orders', {})).toMatchObject({ ok: false, errorKey });
});

test('what is wrong with a form is told in at most eight lines', () => {
  const issues = Array.from({ length: 9 }, (_, index) => ({
    path: ['items', index, 'qty'],
    message: 'too many',
  }));
  expect(describeIssues(issues)).toHaveLength(8);
  // Broken entries count towards the limit, and give no line.
  expect(describeIssues([5, ...issues])).toHaveLength(7);
  // A path that is no array stands as it is, a missing part takes its colon with it, and an entry
  // with neither part gives no line.
  expect(describeIssues([issues[0], { message: 'empty' }, { path: 'note' }, {}])).toEqual([
    'items.0.qty: too many',
    'empty',
    'note',
  ]);
  expect(describeIssues('none')).toEqual([]);
});
