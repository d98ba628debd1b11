/*
 * Checks the customer receipt as it would look on paper. Two file snapshots hold the whole layout,
 * one for a delivery on 48 columns and one for a table on 32. The other tests decode the rendered
 * bytes into lines with linesOf and compare just the lines that a case is about. They build their
 * receipts by spreading changes over the shared table order.
 */
import { DEFAULT_RECEIPT_SECTIONS } from '@shared/records/settings-blocks/receipt-sections';
import { describe, expect, test } from 'vitest';
import { type CustomerReceiptData, renderCustomerReceipt } from './customer-receipt';
import { previewEscPos } from './escpos-preview';
import { drawPaper } from './fixtures/draw-paper';
import { receiptIdentity } from './receipt-identity';
import { applyReceiptSections } from './receipt-sections';
import { sampleCustomerReceipt } from './sample-receipt';

const identity = receiptIdentity({
  name: 'Lezzet Durağı',
  receiptHeader: ' Kebap ve Künefe \n\n',
  receiptFooter: 'Afiyet olsun, yine bekleriz!',
  phone: ' 0212 000 00 00 ',
  address: 'Örnektepe Mah. Gül Sokağı No: 4/2 Kağıthane / İstanbul',
});

/**
 * The sums agree: 12 x 148,500 + 12,000 = 1,794,000, less 94,000 discount, plus 200,000 surcharge,
 * makes 1,900,000. Cover is 4 x 2500 and service a tenth of the items, 189,400 together, which
 * leaves 10,600 of the surcharge beyond them. Long names and an emoji try the wrapping and the
 * printer's character set.
 */
const tableReceipt: CustomerReceiptData = {
  ...identity,
  cols: 32,
  codepage: 13,
  dailyNumber: 42,
  createdAt: new Date('2026-12-22T21:05:00.000Z'),
  channelLabel: 'Masa',
  fulfilmentLabel: 'Masada Servis',
  tableName: 'Bahçe içi 3',
  items: [
    {
      qty: 12,
      name: 'Özel Karışık Izgara Tabağı Bol Lavaşlı',
      variant: 'Dört kişilik',
      modifiers: ['Ekstra közlenmiş biber ve domates'],
      note: 'İkisi az pişmiş olsun 🥩',
      unitPriceKurus: 148_500,
      lineTotalKurus: 1_782_000,
    },
    { qty: 1, name: 'Kadayıf dolması, ballı', unitPriceKurus: 12_000, lineTotalKurus: 12_000 },
  ],
  itemsTotalKurus: 1_794_000,
  deliveryFeeKurus: 0,
  discountKurus: 94_000,
  surchargeKurus: 200_000,
  tableCharges: {
    guests: 4,
    coverPerPersonKurus: 2500,
    coverKurus: 10_000,
    servicePercent: 10,
    serviceKurus: 179_400,
  },
  grandTotalKurus: 1_900_000,
  paymentMethodLabel: 'Yemek Kartı · Multinet',
};

/**
 * Takes the table's name and charges out, so that the receipts built from the rest have neither.
 * The charges come back in one case below.
 */
const { tableName, tableCharges, ...counterOrder } = tableReceipt;
/**
 * The grand total stays at 1,900,000 although discount and surcharge are gone. The renderer prints
 * it as given, and the tests below look for that line.
 */
const delivery: CustomerReceiptData = {
  ...counterOrder,
  fulfilmentLabel: 'Paket Servis',
  surchargeKurus: 0,
  discountKurus: 0,
  amountToCollectKurus: 1_794_000,
  paymentMethodLabel: 'Nakit',
};

/**
 * Shrinks the first gap of two or more blanks after a character to two, so that expected lines
 * don't depend on the padding. The indent at the start of a line stays.
 */
const linesOf = (receipt: CustomerReceiptData) =>
  previewEscPos(renderCustomerReceipt(receipt)).lines.map((line) => line.replace(/(?<=\S) {2,}/, '  '));

test('a delivery on wide paper', async () => {
  const paper = drawPaper(sampleCustomerReceipt({ cols: 48, codepage: 13 }, identity), 48);
  await expect(paper).toMatchFileSnapshot('./fixtures/delivery-receipt.txt');
});

test('a table on narrow paper', async () => {
  await expect(drawPaper(renderCustomerReceipt(tableReceipt), 32)).toMatchFileSnapshot(
    './fixtures/table-receipt.txt',
  );
});

test('without a restaurant and without extras little is left', () => {
  // The items total is still that of the table order, but without adjustments no subtotal is
  // printed, so it doesn't show.
  const bare = { ...counterOrder, ...receiptIdentity(null), restaurantAddress: '', restaurantPhone: '' };
  const items = [{ qty: 1, name: 'Ayran', unitPriceKurus: 4000, lineTotalKurus: 4000 }];
  // A table name of one blank counts as none: the order number remains the heading.
  const lines = linesOf({ ...bare, items, discountKurus: 0, surchargeKurus: 0, tableName: ' ' });
  // Accepts either kind of rule, as long as it fills the 32 columns.
  const rule = expect.stringMatching(/^[-=]{32}$/);

  // 21:05 UTC is 00:05 of the next day in Turkey, so the date on the paper moves on as well.
  expect(lines).toEqual([
    ...['', 'Tarlemo Pos ile hazırlandı', '', '', 'SİPARİŞ NO 42'],
    ...[rule, 'MASA', rule, 'Tarih  23.12.2026 00:05', 'Servis  Masada Servis', rule],
    ...[' 1x Ayran  40,00', rule, 'TOPLAM  19.000,00 TL', 'Ödeme: Yemek Kartı · Multinet'],
    ...[rule, 'Tarlemo Pos ile hazırlandı'],
  ]);
});

describe('between items and total', () => {
  const discountLines = [
    { label: 'İlk Sipariş İnd.', amountKurus: 3000 },
    { label: 'Cüzdan', amountKurus: 2000 },
  ];

  // Promotions of 3000 and 2000 are named for a discount of 5000, but at 5001 a single discount
  // line replaces them. A surcharge of 9000 is less than the cover of 10,000 alone, so it is
  // printed as one extra charge without cover or service.
  test.each<{ name: string; changes: Partial<CustomerReceiptData>; lines: string[] }>([
    { name: 'nothing', changes: {}, lines: [] },
    {
      name: 'free delivery',
      changes: { freeDelivery: true },
      lines: ['Ara Toplam  17.940,00', 'Paket Ücreti  Ücretsiz'],
    },
    {
      name: 'a fee that is taken after all',
      changes: { freeDelivery: true, deliveryFeeKurus: 2000 },
      lines: ['Ara Toplam  17.940,00', 'Paket Ücreti  +20,00'],
    },
    {
      name: 'promotions',
      changes: { discountKurus: 5000, discountLines },
      lines: ['Ara Toplam  17.940,00', 'İlk Sipariş İnd.  -30,00', 'Cüzdan  -20,00'],
    },
    {
      name: 'promotions that no longer make up the discount',
      changes: { discountKurus: 5001, discountLines },
      lines: ['Ara Toplam  17.940,00', 'İndirim  -50,01'],
    },
    {
      name: 'a surcharge typed over cover and service',
      changes: { surchargeKurus: 9000, tableCharges },
      lines: ['Ara Toplam  17.940,00', 'Ek Ücret  +90,00'],
    },
  ])('$name', ({ changes, lines }) => {
    const printed = linesOf({ ...delivery, ...changes });
    // Finds the last double rule before the total. The search has to run backwards from there,
    // because such rules also stand around the channel and after the payment.
    const items = printed.lastIndexOf('='.repeat(32), printed.indexOf('TOPLAM  19.000,00 TL'));
    expect(printed.slice(items + 1, printed.indexOf('TOPLAM  19.000,00 TL'))).toEqual(lines);
  });
});

// This delivery has a phone but neither name nor address. Without the phone nothing is left of the
// customer, so the "-" that stands for the name goes too.
test('a section that the restaurant switched off is not printed', () => {
  const receipt = { ...delivery, customerPhone: '+905320000000', qrData: 'app://o/1', distanceMeters: 1150 };
  const off = { qr: false, customerPhone: false, distance: false, unitPrices: false, shopPhone: false };
  const all = linesOf(applyReceiptSections(receipt, DEFAULT_RECEIPT_SECTIONS));
  const some = linesOf(applyReceiptSections(receipt, { ...DEFAULT_RECEIPT_SECTIONS, ...off }));

  // Compares by content, so a dashed rule that went with the customer block isn't listed while an
  // equal one remains elsewhere.
  const missing = all.filter((line) => !some.includes(line));
  expect(missing).toEqual([
    'Tel: 0212 000 00 00',
    'Servis  Paket Servis · 1,2 km',
    '-',
    'Tel: +905320000000',
    '    12 x 1.485,00  17.820,00',
  ]);
  // The service line counts as missing because its distance is gone; the rest of it must still be
  // there.
  expect(some).toContain('Servis  Paket Servis');
});
