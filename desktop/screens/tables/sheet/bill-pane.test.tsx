/*
 * Follows a price correction from the button on a sent line, through the price dialog, to the body
 * that reaches the cloud.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { anOrder } from '../../../../tests/fixtures/order';
import { createTableService } from '../service/create-table-service';
import { BillPane } from './bill-pane';

test("one and a half portions that were sent go back to the menu's price of one", async () => {
  const bill = anOrder({ channel: 'TABLE', status: 'ACCEPTED', tableId: 'b1' });
  // One and a half times the menu's 22_000 is 33_000, and only the note tells of the portion.
  const sent = { ...bill.items[1]!, unitPriceKurus: 33_000, note: '1,5 porsiyon' };
  bill.items = [sent];
  const path = `/tables/b1/items/${sent.id}/adjust`;
  const bridge = fakeBridge({ 'api:request': cloud({ [`POST ${path}`]: bill }) });
  const service = createTableService();
  // Written straight into the store, without a board. The sent lines show only for an entry of
  // kind 'round', and their price buttons only while editing.
  service.store.setState({
    entry: { kind: 'round', tableId: 'b1', tableName: 'B-1', areaName: 'Bahçe', orderId: bill.id },
    bill,
    menu: { menu: aMenu(), happyHour: new Map() },
    isEditing: true,
  });
  render(<BillPane service={service} onSend={() => {}} />);

  fireEvent.click(screen.getByTitle('Ürün Fiyatı Düzelt'));
  fireEvent.click(screen.getByRole('button', { name: '1 porsiyon · ₺220,00' }));
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));
  // The second argument of a bridge call is the path, the third the body.
  expect(bridge.asked.find(({ args }) => args[1] === path)?.args[2]).toEqual({ unitPriceKurus: 22_000 });
});
