/*
 * Checks the order messages from three sides: the text a customer reads, the reason a message is
 * held back, and the reading of switches and template rows. The READY message serves as the sample
 * for texts and blocks.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  defaultOrderMessages,
  ORDER_MESSAGE_KINDS,
  ORDER_MESSAGE_TEMPLATE_NAMES,
  type OrderMessageTemplatesDto,
  orderMessageBlock,
  orderMessageBodyParams,
  orderMessageEnabled,
  orderMessagesPatchSchema,
  orderMessagesSchema,
  orderMessageTemplatesDtoSchema,
  renderOrderMessageBody,
} from './order-messages';

test.each([
  {
    order: { customerName: '  Ayşe   Yılmaz ', restaurantName: 'Örnek Lokanta', dailyNumber: 7 },
    text: 'Merhaba Ayşe, Örnek Lokanta siparişiniz (No: 7) hazır. Kuryemiz birazdan yola çıkacak.',
  },
  {
    order: { customerName: '{{3}}', restaurantName: "$& $1 {{1}} $'", dailyNumber: 12 },
    text: "Merhaba {{3}}, $& $1 {{1}} $' siparişiniz (No: 12) hazır. Kuryemiz birazdan yola çıkacak.",
  },
  {
    order: { customerName: ' ', restaurantName: null, dailyNumber: 128 },
    text: 'Merhaba değerli müşterimiz, Restoranımız siparişiniz (No: 128) hazır. Kuryemiz birazdan yola çıkacak.',
  },
])('the customer reads: $text', ({ order, text }) => {
  expect(renderOrderMessageBody('READY', orderMessageBodyParams(order))).toBe(text);
});

test('a placeholder without a value stays', () => {
  expect(renderOrderMessageBody('READY', ['Deniz', 'Örnek Lokanta'])).toContain('(No: {{3}})');
});

/**
 * Spreading `false` adds nothing, so `change` touches the READY row alone and the other four stay
 * approved.
 */
const templates = (change: Partial<OrderMessageTemplatesDto['templates'][number]> = {}) =>
  ORDER_MESSAGE_KINDS.map((kind) => ({
    kind,
    name: ORDER_MESSAGE_TEMPLATE_NAMES[kind],
    status: 'APPROVED' as const,
    rejectedReason: null,
    ...(kind === 'READY' && change),
  }));

test.each([
  { connected: true, status: 'APPROVED', block: null },
  { connected: true, status: 'REJECTED', block: 'template_rejected' },
  { connected: true, status: null, block: 'template_missing' },
  { connected: false, status: 'APPROVED', block: 'not_connected' },
] as const)('connected $connected and template $status: $block', ({ connected, status, block }) => {
  // In the last case the template is approved, yet the missing connection decides.
  expect(orderMessageBlock({ connected, templates: templates({ status }) }, 'READY')).toBe(block);
});

test('every message has one template row', () => {
  const issuesOf = (rows: unknown[]) =>
    listIssues(orderMessageTemplatesDtoSchema.safeParse({ connected: true, templates: rows }).error!);

  expect(orderMessageTemplatesDtoSchema.safeParse({ connected: true, templates: templates() }).success).toBe(
    true,
  );
  // There are still five rows, so the length check passes; RECEIVED now occurs twice and READY
  // never, which leaves four distinct kinds. The refinement covers the whole object, hence the
  // empty path.
  expect(issuesOf(templates({ kind: 'RECEIVED' }))).toEqual([
    { path: '', message: 'One template row per message' },
  ]);
  // Four rows fail the length check, which reports on the array itself.
  expect(issuesOf(templates().slice(1))[0]?.path).toBe('templates');
});

test('switches that an older version did not know are off', () => {
  const older = { enabled: true, onTheWay: true, approaching: false, delivered: true };

  const read = orderMessagesSchema.parse(older);
  expect(ORDER_MESSAGE_KINDS.filter((kind) => orderMessageEnabled(read, kind))).toEqual([
    'ON_THE_WAY',
    'DELIVERED',
  ]);
  expect(orderMessageEnabled({ ...read, enabled: false }, 'DELIVERED')).toBe(false);
  // Unlike the reading schema, the patch adds no `false` for the two missing switches.
  expect(orderMessagesPatchSchema.parse(older)).toEqual(older);
  expect(orderMessagesPatchSchema.safeParse({ ...older, delivered: undefined }).success).toBe(false);
  expect(defaultOrderMessages().enabled).toBe(false);
});
