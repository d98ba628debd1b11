import '@screens/i18n/start';
import { directDraft } from '@core/menu/product-picker';
import { fakeBridge } from '@screens/base/bridge.fake';
import { BUSY_HANDS_MS } from '@screens/kit/hands';
import type { ServerResult } from '@shared/device/server-result';
import { act, cleanup, createEvent, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { createTableService } from '../service/create-table-service';
import { OrderSheet } from './order-sheet';

const LOST: ServerResult = { ok: false, status: 0, body: null };

afterEach(() => {
  cleanup();
  localStorage.clear();
});

test('who has written a note or sent a round goes on in the search, where a second Enter adds no dish', async () => {
  fakeBridge();
  const service = createTableService();
  const entry = { kind: 'open' as const, tableId: 'b1', tableName: 'B-1', areaName: 'Bahçe' };
  service.store.setState({ entry, menu: { menu: aMenu(), happyHour: new Map() }, isMenuRead: true });
  service.add(directDraft(aMenu().categories[1]!.products[0]!));
  render(<OrderSheet service={service} showToast={() => {}} />);
  const search = screen.getByPlaceholderText(/^Ürün ara/);
  const note = screen.getByPlaceholderText(/^Kalem notu/);
  note.focus();
  fireEvent.keyDown(note, { key: 'Enter' });
  expect(document.activeElement).toBe(search);
  fireEvent.change(search, { target: { value: 'künefe' } });
  const send = screen.getByRole('button', { name: /^Masayı Aç/ });
  send.focus();
  // A busy till gets to it long after it was pressed.
  const secondEnter = createEvent.keyDown(search, { key: 'Enter' });
  await act(async () => fireEvent.click(send));
  expect(document.activeElement).toBe(search);
  await act(() => new Promise((resolve) => setTimeout(resolve, BUSY_HANDS_MS + 50)));
  fireEvent(search, secondEnter);
  expect(service.store.getState().cart).toHaveLength(1);
  fireEvent.keyDown(search, { key: 'Enter' });
  expect(service.store.getState().cart).toHaveLength(2);
});

test('guests and note rest while they open the table, and a note stays when another till opens it first', async () => {
  let arrive = (_: ServerResult) => {};
  fakeBridge({
    'api:request': (method) => (method === 'POST' ? new Promise((resolve) => (arrive = resolve)) : LOST),
  });
  const service = createTableService();
  const entry = { tableId: 'b1', tableName: 'B-1', areaName: 'Bahçe' };
  service.store.setState({ entry: { kind: 'open', ...entry } });
  service.add(directDraft(aMenu().categories[1]!.products[0]!));
  render(<OrderSheet service={service} showToast={() => {}} />);
  const note = screen.getByRole('textbox', { name: 'Sipariş Notu' });
  fireEvent.change(note, { target: { value: 'FISTIK ALERJİSİ' } });
  await act(async () => fireEvent.click(screen.getByRole('button', { name: /^Masayı Aç/ })));
  const isResting = () => note.closest('fieldset')!.disabled;
  expect(isResting()).toBe(true);
  await act(async () => arrive({ ok: false, status: 409, body: { message: 'tables.table_occupied' } }));
  expect(isResting()).toBe(false);

  act(() => service.store.setState({ entry: { kind: 'round', orderId: 'bill', ...entry } }));
  expect(screen.getByRole('textbox', { name: 'Sipariş Notu' })).toBe(note);
  expect(note).toHaveProperty('value', 'FISTIK ALERJİSİ');
});
