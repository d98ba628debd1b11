/*
 * Pins down what the voucher schemas accept, refuse and change. Most cases run safeParse and turn
 * the error into field paths with listIssues, so a case fails when the wrong field is blamed, not
 * only when the verdict is wrong.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { giftVoucherCodeInputSchema, giftVoucherInputSchema, giftVoucherListSchema } from './gift-vouchers';

test.each([
  { issued: { amountKurus: 100 }, refused: [] },
  { issued: { amountKurus: 99 }, refused: ['amountKurus'] },
  { issued: { amountKurus: 10_000, customerPhone: '0532 000 00 00' }, refused: [] },
  { issued: { amountKurus: 10_000, count: 5, customerPhone: null, expiresOn: '2026-02-30' }, refused: [] },
  { issued: { amountKurus: 10_000, count: 101 }, refused: ['count'] },
  { issued: { amountKurus: 10_000, expiresOn: '31.12.2026' }, refused: ['expiresOn'] },
])('issuing $issued', ({ issued, refused }) => {
  // `error` is undefined after a successful parse, which is why an empty `refused` list stands for
  // acceptance. The date 2026-02-30 passes because only its shape is checked here.
  const { error } = giftVoucherInputSchema.safeParse(issued);

  expect(error ? listIssues(error).map(({ path }) => path) : []).toEqual(refused);
});

test('a batch belongs to nobody', () => {
  const batch = { amountKurus: 10_000, count: 5, customerPhone: '0532 000 00 00' };

  expect(listIssues(giftVoucherInputSchema.safeParse(batch).error!)).toEqual([
    { path: 'customerPhone', message: 'giftVouchers.batch_with_phone' },
  ]);
});

test('a voucher is named by its code', () => {
  const voucher = {
    id: '41',
    code: 'HEDIYE42',
    amountKurus: 10_000,
    balanceKurus: 2500,
    status: 'PARTIAL',
    source: 'BIRTHDAY',
    expiresAt: null,
    customerPhone: '+905320000000',
    customerName: 'Ayşe Yılmaz',
    note: null,
    createdAt: '2026-12-22T18:30:00.000Z',
    uses: 1,
  };

  expect(giftVoucherListSchema.parse({ vouchers: [voucher] }).vouchers).toEqual([voucher]);
  expect(giftVoucherCodeInputSchema.parse({ code: ' HEDIYE42 ' })).toEqual({ code: 'HEDIYE42' });
  // Length counts after trimming: the input has nine characters, but HEDIYE4 keeps seven, one
  // short of the minimum of eight.
  expect(giftVoucherCodeInputSchema.safeParse({ code: ' HEDIYE4 ' }).success).toBe(false);
});
