/*
 * Checks the limits on a paired register's settings and the shape of a bill on its way out and
 * after payment. The first test lays each change over a valid device, parses the whole state and
 * compares the paths of the refused fields.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { fiscalSaleDtoSchema, fiscalSendInputSchema, fiscalStateDtoSchema } from './fiscal-register';

const device = {
  provider: 'tokenx',
  merchantId: 'm-1',
  branchId: 'b-1',
  terminalId: 'AV0012345678',
  mode: 0,
  sectionNo: 1,
  sectionName: 'YEMEK',
  taxPercent: 1000,
  pairedAt: '2026-12-20T09:00:00Z',
};

// The pattern asks for A, then V or T, then 3 to 30 letters or digits: 30 nines still pass and 31
// don't.
test.each([
  { change: { terminalId: `AT${'9'.repeat(30)}` }, refused: [] },
  { change: { terminalId: `AT${'9'.repeat(31)}` }, refused: ['device.terminalId'] },
  { change: { terminalId: 'AX0012345678' }, refused: ['device.terminalId'] },
  { change: { terminalId: 'av0012345678' }, refused: ['device.terminalId'] },
  { change: { mode: '1' }, refused: ['device.mode'] },
  {
    change: { mode: 2, sectionNo: 0, taxPercent: 10_001 },
    refused: ['device.mode', 'device.sectionNo', 'device.taxPercent'],
  },
])('a paired register with $change', ({ change, refused }) => {
  const { error } = fiscalStateDtoSchema.safeParse({ available: true, device: { ...device, ...change } });
  // The order counts too: the last row expects mode, sectionNo and taxPercent as the schema
  // declares them.
  expect(error ? listIssues(error).map(({ path }) => path) : []).toEqual(refused);
});

test('a bill is sent without a discount and comes back paid', () => {
  expect(fiscalSendInputSchema.parse({})).toEqual({ discountKurus: 0 });

  const sale = {
    id: 'sale-1',
    orderId: 'order-1',
    status: 'PAID',
    amountKurus: 42_000,
    payments: [
      { method: 'CASH', amountKurus: 12_000 },
      { method: 'OTHER', paymentLabel: '', amountKurus: 30_000 },
    ],
    receiptNo: 17,
    zNo: null,
    createdAt: '2026-12-20T18:00:00Z',
    settledAt: '2026-12-20T18:01:00Z',
  };
  expect(fiscalSaleDtoSchema.parse(sale)).toEqual(sale);
  // The schema doesn't compare the payments' sum with the sale's amountKurus, so what refuses this
  // sale is the tender's minimum of 1.
  expect(
    fiscalSaleDtoSchema.safeParse({ ...sale, payments: [{ method: 'CASH', amountKurus: 0 }] }).success,
  ).toBe(false);
});
