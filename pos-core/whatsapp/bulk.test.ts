import { customerDtoSchema } from '@shared/domain/customers/customer';
import { defaultLoyaltySettings } from '@shared/domain/customers/loyalty';
import { expect, test } from 'vitest';
import { type BulkDraft, bulkDraftOf, bulkTemplate, giftOfDraft, isStillMeant } from './bulk-message';
import { filterPickerRows, type PickerSegment, pickerRows } from './customer-picker';

const draft = bulkDraftOf(null);

test.each<[Partial<BulkDraft>, object]>([
  [{}, { gift: { kind: 'percent', percent: 10 }, wrong: null }],
  [
    { giftKind: 'amount', giftAmountText: '12,50' },
    { gift: { amountKurus: 1250 }, wrong: null },
  ],
  [
    { giftKind: 'amount', giftAmountText: '' },
    { gift: null, wrong: 'giftAmount' },
  ],
  [
    { giftPercentText: '0', giftValidDaysText: '0' },
    { gift: null, wrong: 'giftPercent' },
  ],
  [{ giftValidDaysText: '45' }, { gift: null, wrong: 'giftValidDays' }],
  [{ giftMinBasketText: 'abc' }, { gift: null, wrong: 'giftMinBasket' }],
])('a gift as it was typed: %o', (changes, expected) => {
  expect(giftOfDraft({ ...draft, giftEnabled: true, ...changes })).toMatchObject(expected);
});

test('the gift stands where the message wants it, and a stored draft survives a wrong field', () => {
  const { gift } = giftOfDraft({ ...draft, giftEnabled: true });
  expect(bulkTemplate('Merhaba {ad}! {hediye}\n{link}', gift)).toBe(
    'Merhaba {ad}! Size özel %10 indirim (7 gün geçerli).\n{link}',
  );
  expect(bulkTemplate('Merhaba {ad}! {hediye}\n{link}', null)).toBe('Merhaba {ad}!\n{link}');
  expect(bulkDraftOf({ message: 'Merhaba', giftKind: 7 })).toEqual({ ...draft, message: 'Merhaba' });
});

test.each([
  { name: 'nothing has changed', newest: {}, isMeant: true },
  { name: 'the customer wants no messages any more', newest: { optedOut: true }, isMeant: false },
  {
    name: 'another till has written',
    newest: { lastContactAt: '2026-12-23T12:05:00.000Z' },
    isMeant: false,
  },
  { name: 'the customer has left the list', newest: { customerId: 'c2' }, isMeant: false },
])('in the middle of a long queue: $name', ({ newest, isMeant }) => {
  const member = {
    customerId: 'c1',
    name: 'Deniz',
    phone: '+905320000001',
    orderCount: 3,
    totalSpentKurus: 90_000,
    lastOrderAt: null,
    daysSince: null,
    lastContactAt: null,
    optedOut: false,
    optedOutByCustomer: false,
    optOut: { code: 'K7M4RT', url: 'https://siparis.example/dur/K7M4RT' },
  };
  expect(isStillMeant(member, [{ ...member, ...newest }])).toBe(isMeant);
});

const NOW = Date.parse('2026-12-23T12:00:00Z');
const customer = (name: string, phone: string, days: number | null) =>
  customerDtoSchema.parse({
    id: `019b3f60-0000-7000-8000-${phone.slice(-12).padStart(12, '0')}`,
    name,
    phone,
    note: null,
    addresses: [],
    orderCount: days === null ? 0 : 6,
    lastOrderAt: days === null ? null : new Date(NOW - days * 86_400_000).toISOString(),
    createdAt: '2026-01-01T00:00:00.000Z',
    updatedAt: '2026-01-01T00:00:00.000Z',
  });

test('customers are found by when they last ordered, by name and by number', () => {
  const rows = pickerRows(
    [
      customer('Zeynep', '+905320000001', null),
      customer('IŞIK', '+905320000002', 29),
      customer('İnci', '+905320000003', 180),
      customer('Ali', '+905320000004', null),
      customer('Platform', '08502223344', 1),
    ],
    [],
    NOW,
  );
  const find = (segment: PickerSegment, query = '') =>
    filterPickerRows(rows, query, segment, defaultLoyaltySettings).map(({ name }) => name);
  expect(find('all')).toEqual(['IŞIK', 'İnci', 'Ali', 'Zeynep']);
  expect([find('recent'), find('dormant'), find('loyal'), find('never')]).toEqual([
    ['IŞIK'],
    ['İnci'],
    ['IŞIK'],
    ['Ali', 'Zeynep'],
  ]);
  expect([find('all', 'ışı'), find('all', '0532 000 00 03')]).toEqual([['IŞIK'], ['İnci']]);
});
