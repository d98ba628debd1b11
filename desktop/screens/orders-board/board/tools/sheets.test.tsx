/*
 * Renders the three sheets with real Turkish texts and checks what the lines say and what the
 * buttons set off. The first two tests need only props; the third replaces one bridge call to see
 * what would be discarded. The expected strings depend on the translations loaded by the import
 * below.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { PrintJob } from '@shared/device/print-jobs';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { CallsSheet } from './calls-sheet';
import { PrintSheet } from './print-sheet';
import { SyncSheet } from './sync-sheet';

afterEach(cleanup);

/**
 * Given in UTC; the lines are expected to show it three hours later, as 20:05:09.
 */
const at = '2026-12-22T17:05:09.000Z';
/**
 * textContent joins neighbouring elements without a space, which is why title, details and button
 * run together in the expected strings.
 */
const lines = () => screen.getAllByRole('listitem').map(({ textContent }) => textContent);
/**
 * This press runs the work at once and ignores the key, so busy states play no part in these
 * tests.
 */
const press = {
  showToast: () => {},
  showError: () => {},
  press: async <Answer,>(_key: string, work: () => Promise<Answer>) => work(),
};

test('a print job tells its time, its attempts and its fault, and only an ended one is printed again', () => {
  const job = (id: string, changes: Partial<PrintJob>): PrintJob => ({
    id,
    docType: 'receipt',
    status: 'pending',
    attempts: 0,
    lastError: null,
    orderId: null,
    createdAt: at,
    updatedAt: at,
    ...changes,
  });
  // One job has ended and one waits, so the reprint text must appear in the first line and be
  // missing from the second.
  const jobs = [
    job('1', { status: 'failed', attempts: 3, lastError: 'Kâğıt bitti' }),
    job('2', { docType: 'delivery_slip' as PrintJob['docType'] }),
  ];
  const summary = { pending: 1, printing: 0, done: 0, failed: 1 };
  render(<PrintSheet queue={{ summary, jobs }} onClose={() => {}} {...press} />);
  expect(lines()).toEqual([
    'Adisyon20:05:09 · 3 deneme · Kâğıt bittiBaşarısızYeniden Yazdır',
    'Kurye Fişi20:05:09Bekliyor',
  ]);
});

test('a call tells who it was as far as that is known, and comes back when it is chosen', () => {
  const call = (id: string, changes: Partial<IncomingCallPush>): IncomingCallPush => ({
    id,
    phone: { e164: '+905321112233', raw: '05321112233', isMasked: false },
    calledAt: at,
    customer: null,
    ...changes,
  });
  // The same order is used twice below, because the line only counts the orders.
  const order = { id: 'order', dailyNumber: 1, createdAt: at, grandTotalKurus: 100, itemsSummary: '' };
  const customer = {
    id: 'ayşe',
    name: 'Ayşe Yılmaz',
    note: null,
    addresses: [],
    recentOrders: [order, order],
  };
  // With no usable number and no customer, the heading must fall back to the label for masked
  // callers.
  const masked = { e164: null, raw: '0850', isMasked: true };
  // Both handlers write into one list, so the test can check their order and not just that they
  // ran.
  const opened: string[] = [];
  render(
    <CallsSheet
      calls={[call('known', { customer }), call('masked', { phone: masked })]}
      onOpenCall={({ id }) => opened.push(id)}
      onClose={() => opened.push('closed')}
    />,
  );
  expect(lines()).toEqual([
    'Ayşe Yılmaz20:05:09 · 0532 111 22 33 · 2 geçmiş sipariş',
    'Gizli / aracı numara20:05:09 · Kayıtlı müşteri yok',
  ]);
  fireEvent.click(screen.getByRole('button', { name: /Ayşe/ }));
  expect(opened).toEqual(['closed', 'known']);
});

test('an order that the cloud refused is given up only after a question', async () => {
  const discarded: string[] = [];
  fakeBridge({ 'sync:discard': (id) => void discarded.push(id) });
  // The error key has no translation, so the line should fall back to the general server error;
  // the null number is expected as a dash.
  const failure = { outboxId: 'row-7', orderId: 'order', provisionalNumber: null, errorKey: 'nobody.knows' };
  const sync = {
    online: true,
    pendingCount: 0,
    failedCount: 1,
    lastSyncAt: null,
    lastError: null,
    failed: [failure],
  };
  render(<SyncSheet sync={sync} onClose={() => {}} {...press} />);
  expect(lines()).toEqual(['—Sunucu hatası — lütfen tekrar deneyinKaydı Sil']);
  fireEvent.click(screen.getByRole('button', { name: 'Kaydı Sil' }));
  // The button in the question has the same name as the one in the line, so the second click is
  // searched for within the dialog.
  const question = screen.getByRole('dialog', { name: 'Eşitlenemeyen siparişi sil' });
  // After the first press nothing may have been discarded yet; only the answer in the dialog does
  // it.
  expect(discarded).toEqual([]);
  fireEvent.click(within(question).getByRole('button', { name: 'Kaydı Sil' }));
  // The bridge must get the outbox id, not the order's id.
  expect(discarded).toEqual(['row-7']);
});
