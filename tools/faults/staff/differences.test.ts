/*
 * Runs two of the evening's comparisons against a practice cloud in which the faults are made by
 * hand: one for bills, ordered lines and boards, one for messages to customers. Each step builds
 * on what the earlier ones left in the cloud, so their order matters.
 */
import { newId } from '@shared/domain/ids/new-id';
import { expect } from 'vitest';
import { cloudTest } from '../../../practice-cloud/cloud-test';
import { noteSplitPayment } from '../../../practice-cloud/core/payments';
import { addContact } from '../../../practice-cloud/winback/contact-book';
import { winbackDifferences } from './messages';
import { differencesAtTables } from './table-book';
import type { TableStaff } from './table-staff';

cloudTest('a bill that is paid wrongly, a lost line and an old board are found', async ({ cloud, till }) => {
  const { restaurant } = cloud;
  const [table] = restaurant.tables;
  const at = (call: string, body: object) => till.ask('POST', `/tables/${table!.id}/${call}`, body);
  const id = newId();
  await at('open', {
    clientGeneratedId: id,
    items: [{ name: 'Çay', unitPriceKurus: 1000, qty: 1, note: '#1' }],
  });
  // Only these two members are read by differencesAtTables, so the cast can leave out a whole
  // till.
  const waiter = (ordered: [string, [number, number]][], board: string[]) =>
    ({ ordered: new Map(ordered), board: async () => board }) as unknown as TableStaff;
  const open = `${table!.name} 1000`;
  expect(await differencesAtTables(cloud, [waiter([['#1', [1, 1]]], [open])])).toEqual([]);
  // No bill has a line #2, so 0 is below its minimum of 1. The empty board joins to an empty text,
  // hence the gap before the comma.
  expect(await differencesAtTables(cloud, [waiter([['#2', [1, 2]]], [])])).toEqual([
    '0 of #2 on bills, 1 to 2 ordered',
    `a board says , the cloud ${open}`,
  ]);

  await at('close', { paymentMethod: 'CASH' });
  const { dailyNumber } = cloud.book.find(restaurant, id);
  // One kuruş less than the bill of 1000.
  noteSplitPayment(restaurant, id, [
    { paymentMethod: 'CASH', mealCardBrand: null, paymentLabel: null, amountKurus: 999 },
  ]);
  // Without staff neither lines nor boards are compared, which leaves the payments alone.
  expect(await differencesAtTables(cloud, [])).toEqual([`#${dailyNumber} and its payments`]);
});

cloudTest(
  "a customer who was written to twice, or of whom the cloud doesn't know, is found",
  async ({ cloud }) => {
    const { restaurant } = cloud;
    const [{ id, name, phone }] = restaurant.customers as [(typeof restaurant.customers)[number]];
    const chat = `https://api.whatsapp.com/send?phone=${phone.slice(1)}&text=Merhaba`;
    // Taken before the first contact is noted, since older ones aren't counted.
    const since = new Date().toISOString();
    const find = (...opened: string[]) => winbackDifferences(cloud, opened, since);
    expect(find(chat)).toEqual([`${name}: 1 chats opened, 0 messages noted`]);
    addContact(restaurant, id, 'WINBACK_MESSAGE', null);
    expect(find(chat)).toEqual([]);
    addContact(restaurant, id, 'WINBACK_MESSAGE', null);
    // Two chats and two notes agree with each other, and are still one message too many.
    expect(find(chat, chat)).toEqual([`${name}: 2 chats opened, 2 messages noted`]);
  },
);
