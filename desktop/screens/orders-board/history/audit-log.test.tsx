/*
 * Renders the audit log on a fake bridge and checks what staff see: the rows and the way into a
 * history, the answers of changed filters, and a failed read. Answers are looked up by method and
 * path, query included, so a change of the default filters or of their order in the path changes
 * the keys needed here.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { AuditLogEntryDto } from '@shared/domain/orders/order-history';
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import AuditLog from './audit-log';

afterEach(cleanup);

const ORDER = '019b3f60-5a00-7a10-8c00-000000000001';

/**
 * A complete, readable entry of a removed line; a test names just the fields in which its own
 * entry differs.
 */
const entry = (changes: Partial<AuditLogEntryDto> = {}): AuditLogEntryDto => ({
  id: 'e1',
  at: '2026-12-21T18:05:00.000Z',
  kind: 'audit',
  action: 'LINE_REMOVED',
  actorName: 'Ece Aydın',
  actorKind: 'STAFF',
  meta: { qty: 2, name: 'Ayran' },
  orderId: ORDER,
  dailyNumber: 12,
  orderDate: '2026-12-21',
  channel: 'TABLE',
  status: 'PREPARING',
  tableName: 'BAHÇE / B-2',
  ...changes,
});

function open(answers: Parameters<typeof cloud>[0]) {
  fakeBridge({ 'api:request': cloud(answers) });
  render(<AuditLog />);
}

// Three entries go in and two rows come out, because the unknown channel FAX makes one entry
// unreadable and it is dropped alone. The history does the same with the kind fax, so two events
// are counted as one.
test('who took what away, with the way to the whole story of an order', async () => {
  open({
    'GET /orders/audit-log?days=30&kind=all': [
      entry(),
      { ...entry(), channel: 'FAX' },
      entry({ id: 'e2', action: 'DRAFT_LINE_REMOVED', orderId: null, dailyNumber: null, actorName: null }),
    ],
    [`GET /orders/${ORDER}/history`]: { orderId: ORDER, events: [entry(), { ...entry(), kind: 'fax' }] },
  });
  const [removed, draft] = await screen.findAllByRole('listitem');
  // 18:05 UTC is expected as 21:05, so the test relies on a time three hours ahead of UTC.
  expect(removed?.textContent).toBe('21.12 21:05#12BAHÇE / B-2Silindi: 2× AyranEce Aydın');
  expect(draft?.textContent).toContain('Gönderilmedi');
  // The draft has neither an order id nor a number, so there is no history to open.
  expect(within(draft as HTMLElement).queryByRole('button')).toBeNull();

  fireEvent.click(within(removed as HTMLElement).getByRole('button', { name: 'Personel Geçmişi' }));
  const story = await screen.findByRole('dialog', { name: 'Sipariş #12 · Geçmiş' });
  expect(await within(story).findByText('1 kayıt')).toBeDefined();
});

test('a late answer of another filter is not shown', async () => {
  // Holds the first answer back until the test lets it go. That way the 7-day list is on the
  // screen before the 30-day one arrives.
  let answerLate = () => {};
  const late = new Promise<void>((resolve) => {
    answerLate = resolve;
  });
  open({
    'GET /orders/audit-log?days=30&kind=all': async () => {
      await late;
      return { ok: true, status: 200, body: [entry()] };
    },
    'GET /orders/audit-log?days=7&kind=all': [entry({ dailyNumber: 77 })],
  });
  fireEvent.click(screen.getByRole('button', { name: '7 gün' }));
  await screen.findByText('#77');
  answerLate();
  await late;
  // Entry 77 must still be the single row after the older request has been answered.
  expect(screen.getAllByRole('listitem')).toHaveLength(1);
  expect(screen.getByText('#77')).toBeDefined();
});

test('a log that could not be read is not an empty one', async () => {
  // An object where a list is expected can't be read. It has to end in the alert and not in the
  // text for an empty log.
  open({ 'GET /orders/audit-log?days=30&kind=all': { rows: [] } });
  expect((await screen.findByRole('alert')).textContent).toBe('Sunucu hatası — lütfen tekrar deneyin');
  expect(screen.queryByText('Kayıt yok')).toBeNull();
});
