import '@screens/i18n/start';
import { directDraft } from '@core/menu/product-picker';
import { fakeBridge } from '@screens/base/bridge.fake';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { createTableService } from '../service/create-table-service';
import { OrderSheet } from './order-sheet';

test('who sends a round goes on in the search, where a second Enter adds no dish', async () => {
  fakeBridge();
  const service = createTableService();
  const entry = { kind: 'open' as const, tableId: 'b1', tableName: 'B-1', areaName: 'Bahçe' };
  service.store.setState({ entry, menu: { menu: aMenu(), happyHour: new Map() }, isMenuRead: true });
  service.add(directDraft(aMenu().categories[1]!.products[0]!));
  render(<OrderSheet service={service} showToast={() => {}} />);
  const search = screen.getByPlaceholderText(/^Ürün ara/);
  fireEvent.change(search, { target: { value: 'künefe' } });
  const send = screen.getByRole('button', { name: /^Masayı Aç/ });
  send.focus();
  await act(async () => fireEvent.click(send));
  expect(document.activeElement).toBe(search);
  fireEvent.keyDown(search, { key: 'Enter' });
  expect(service.store.getState().cart).toHaveLength(1);
});
