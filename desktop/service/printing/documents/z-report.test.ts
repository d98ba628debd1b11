/*
 * Checks the Z report from raw input to printed paper. A full day is compared with a stored
 * drawing, a day without sales shows which parts remain when there is nothing to count, and a
 * malformed report must give no bytes. All three go through the entry point that validates first.
 */
import type { ZReport } from '@shared/records/reports/z-report';
import { expect, test } from 'vitest';
import { previewEscPos } from './escpos-preview';
import { drawPaper } from './fixtures/draw-paper';
import { zReportJobBytes } from './z-report';

const printer = { cols: 32, codepage: 13 } as const;
/**
 * This is 06:10 in Turkey, ten minutes after the business day below has ended.
 */
const printedAt = new Date('2026-12-23T03:10:00.000Z');

/**
 * The figures agree with each other: gross 4,123,450 less the discount of 5,000 is net 4,118,450,
 * and both the channels and the payment methods add up to that net and to 87 orders. Keep it so
 * when changing one, because the renderer prints what it is given and would not notice.
 */
const report: ZReport = {
  businessDate: '2026-12-22',
  startHour: 6,
  range: { from: '2026-12-22', to: '2026-12-23', fromTime: '06:00', toTime: '06:00' },
  totals: {
    orderCount: 87,
    grossKurus: 4_123_450,
    deliveryFeeKurus: 60_000,
    surchargeKurus: 12_500,
    discountKurus: 5000,
    netKurus: 4_118_450,
    cashKurus: 1_250_000,
  },
  byChannel: [
    { channel: 'PHONE', orderCount: 40, totalKurus: 2_000_000 },
    { channel: 'TIKLA_GELSIN', orderCount: 47, totalKurus: 2_118_450 },
  ],
  byPayment: [
    { method: 'CASH', mealCardBrand: null, paymentLabel: null, orderCount: 30, totalKurus: 1_250_000 },
    { method: 'MEAL_CARD', mealCardBrand: 'SODEXO', paymentLabel: null, orderCount: 5, totalKurus: 268_450 },
    {
      method: 'OTHER',
      mealCardBrand: null,
      paymentLabel: 'EFT / Havale',
      orderCount: 52,
      totalKurus: 2_600_000,
    },
  ],
  cancellations: { count: 2, totalKurus: 45_000 },
  couriers: [
    { courierId: '1', name: 'Mehmet Çağlar', orderCount: 12, totalKurus: 540_000, cashKurus: 120_000 },
    { courierId: '2', name: 'Gülşah Yıldırım Öztürkoğlu', orderCount: 9, totalKurus: 410_000, cashKurus: 0 },
  ],
};

test('a full day', async () => {
  const bytes = zReportJobBytes(report, printer, ['Lezzet Durağı', 'Kebap ve Künefe'], printedAt);
  await expect(drawPaper(bytes!, 32)).toMatchFileSnapshot('./fixtures/z-report.txt');
});

test('a day without sales that starts at midnight', () => {
  const zeros = { grossKurus: 0, deliveryFeeKurus: 0, surchargeKurus: 0, discountKurus: 0, netKurus: 0 };
  const emptyDay: ZReport = {
    ...report,
    startHour: 0,
    totals: { ...zeros, orderCount: 0, cashKurus: 0 },
    byChannel: [],
    byPayment: [],
    cancellations: { count: 0, totalKurus: 0 },
    couriers: [],
  };
  const { lines } = previewEscPos(zReportJobBytes(emptyDay, printer, [], printedAt)!);

  // Keeps the label of each row: the split cuts at the first run of two or more blanks or at a
  // full-width rule. Rules and blank rows become empty and are filtered out. The cancellations
  // block stays even at zero.
  expect(lines.map((line) => line.split(/ {2,}|[-=]{32}/)[0]).filter(Boolean)).toEqual([
    ...['Z RAPORU', 'İş Günü: 22.12.2026', 'Basım: 23.12.2026 06:10'],
    ...['Sipariş Adedi', 'Brüt Satış', 'NET CİRO', 'İPTALLER', 'İptal / Red (0)', 'NAKİT'],
    'Tarlemo Pos ile hazırlandı',
  ]);
});

test('what is no Z report is not printed', () => {
  expect(zReportJobBytes({ ...report, businessDate: 'dün' }, printer, [], printedAt)).toBeNull();
});
