/*
 * Tries the schemas for status changes, order lists, edits and the audit log at the edges of their
 * rules. A table of inputs names the fields at which each is refused, and the tests after it look
 * at what comes out of accepted input.
 */
import { expect, test } from 'vitest';
import { newId } from '../ids/new-id';
import { orderEditInputSchema, orderListQuerySchema, orderStatusChangeInputSchema } from './order-changes';
import { auditLogQuerySchema } from './order-history';

const [from, to] = ['2026-12-21', '2026-12-22'];

// A blank reason is trimmed to nothing and is then too short. The hours 22:00 to 02:00 pass
// because from and to differ. With date alone both are undefined and so equal, which counts as a
// single day.
test.each([
  { schema: orderStatusChangeInputSchema, input: { to: 'READY' }, refusedAt: [] },
  { schema: orderStatusChangeInputSchema, input: { to: 'CANCELLED' }, refusedAt: ['reason'] },
  { schema: orderStatusChangeInputSchema, input: { to: 'REJECTED', reason: ' ' }, refusedAt: ['reason'] },
  { schema: orderListQuerySchema, input: { from: to, to: from }, refusedAt: ['to'] },
  { schema: orderListQuerySchema, input: { from, to, fromTime: '22:00', toTime: '02:00' }, refusedAt: [] },
  {
    schema: orderListQuerySchema,
    input: { date: from, fromTime: '22:00', toTime: '22:00' },
    refusedAt: ['toTime'],
  },
  { schema: orderEditInputSchema, input: {}, refusedAt: [] },
  {
    schema: orderEditInputSchema,
    input: { clearCustomer: true, addressId: newId() },
    refusedAt: ['clearCustomer'],
  },
  { schema: auditLogQuerySchema, input: { days: '91' }, refusedAt: ['days'] },
])('$input is refused at $refusedAt', ({ schema, input, refusedAt }) => {
  // Accepted input has no error, which gives an empty list to match refusedAt: [].
  const issues = schema.safeParse(input).error?.issues ?? [];
  expect(issues.map((issue) => issue.path.join('.'))).toEqual(refusedAt);
});

test('an edit changes only what it names, and a blank note clears the note', () => {
  // The note must come out as an empty text: leaving it out would mean no change.
  expect(orderEditInputSchema.parse({ note: '  ' })).toEqual({ note: '' });
});

test('the audit log covers 30 days unless asked otherwise', () => {
  expect(auditLogQuerySchema.parse({})).toEqual({ days: 30, kind: 'all' });
  // The days arrive as text, as in a query string, and come out as a number.
  expect(auditLogQuerySchema.parse({ days: '7', kind: 'removed' })).toEqual({ days: 7, kind: 'removed' });
});
