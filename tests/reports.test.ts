/*
 * Changes yesterday's orders at the restaurant and its branch, then compares report tabs, exported
 * files and the printed paper with sums taken straight from the cloud's orders. The changes come
 * first, because the lists of sold and lost orders are filtered by the state that they leave
 * behind. The tabs then follow one chosen day, while the Z report is moved to that day by its own
 * button.
 */
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { formatKurus } from '@shared/domain/money/kurus';
import type { OrderDto } from '@shared/domain/orders/order';
import { expect } from 'vitest';
import type { Program } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { PRACTICE_BRANCH } from '../practice-cloud/core/accounts';
import { BY_PLATFORM } from '../practice-cloud/core/order-book';
import { isCancelled, isClosed } from '../practice-cloud/core/order-record';
import { noteSplitPayment } from '../practice-cloud/core/payments';
import type { Restaurant } from '../practice-cloud/core/restaurant';
import { programTest } from './program-test';
import { openReports } from './reports-screen';
import { soon } from './soon';

/**
 * The last order picks the day, so the list must not be empty and must end with an order of
 * yesterday.
 */
const yesterdayOf = ({ orders }: Restaurant) => {
  const day = orders.at(-1)!.orderDate;
  return orders.filter(({ orderDate }) => orderDate === day);
};

// Whatever makes one sum differ from another happened yesterday.
function sellInEveryWay({ cloud: { book } }: Program, restaurant: Restaurant) {
  const sold = yesterdayOf(restaurant).filter(isClosed);
  // Each of the first five closed orders without a platform gets a change of its own. With fewer
  // than five, the later names would be undefined.
  const [cheaper, dearer, withCard, shared, lost] = sold.filter(({ platform }) => !platform);
  book.change(restaurant, cheaper!, { discountKurus: 1550 });
  book.change(restaurant, dearer!, { surchargeKurus: 2525, discountKurus: 100 });
  book.change(restaurant, withCard!, { paymentMethod: 'MEAL_CARD', mealCardBrand: 'SODEXO' });
  book.move(restaurant, lost!, 'CANCELLED', BY_PLATFORM, { cancelReason: 'Adres yanlış' });
  book.move(restaurant, sold.find(({ platform }) => platform)!, 'CANCELLED', BY_PLATFORM);
  const own = { mealCardBrand: null, paymentLabel: null };
  // The second part is whatever the first leaves, so both add up to the order's total: 20000 kuruş
  // would be 1005 in cash and 18995 as CARI.
  noteSplitPayment(restaurant, shared!.id, [
    { ...own, paymentMethod: 'CASH', amountKurus: 1005 },
    { ...own, paymentMethod: 'CARI', amountKurus: shared!.grandTotalKurus - 1005 },
  ]);
}

const sumOf = (orders: readonly OrderDto[]) =>
  orders.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0);

// What staff would note down: how many orders, and what they came to.
const noted = (orders: readonly OrderDto[]) => [String(orders.length), formatKurus(sumOf(orders))];

// As a file has the same: "₺1.234,50" is 1234,5 there.
const inFile = ([count, money]: readonly string[]) =>
  `${count};${money!.replaceAll(/[₺.]/g, '').replace(/,?0+$/, '')}`;

programTest('all reports, their files and the paper tell the same evening', async ({ program }) => {
  const { cloud, page, printer } = program;
  const { restaurant, branch } = cloud;
  sellInEveryWay(program, restaurant);
  sellInEveryWay(program, branch);
  const evening = yesterdayOf(restaurant);
  const sold = evening.filter(isClosed);
  const lost = evening.filter(isCancelled);
  const isPhone = ({ channel }: OrderDto) => channel === 'PHONE' || channel === 'WHATSAPP';
  const carried = sold.filter(({ courierId }) => courierId);

  await signIn(program);
  const { open, loaded, figure, figures, row, file } = await openReports(page);
  await page.getByRole('button', { name: 'Önceki' }).click();

  await open('Genel Özet');
  const net = noted(sold);
  expect(await figures('Toplam Sipariş Adedi', 'Toplam Ciro (Net)')).toEqual(net);
  expect(await figure('Telefon Siparişleri')).toBe(noted(sold.filter(isPhone))[1]);
  // Gross and cash aren't worked out from the orders here. They are kept to be compared with the
  // payments tab, the Z report and the paper.
  const [gross, cash] = await figures('Toplam Ciro (Brüt)', 'Nakit');
  // For 12 orders of ₺200,00 together this looks for "Net ciro;12;200;", as the comma goes along
  // with its zeros. The line break before it ties the match to the start of a line.
  expect(await file('CSV')).toContain(`\r\nNet ciro;${inFile(net)};`);

  await open('Telefon Siparişleri');
  expect(await figures('Toplam Sipariş', 'Net Ciro')).toEqual(noted(sold.filter(isPhone)));
  await open('Platform Raporları');
  expect(await figures('Toplam Sipariş', 'Net Ciro')).toEqual(noted(sold.filter(({ platform }) => platform)));
  await open('Masa Raporları');
  const bills = noted(sold.filter(({ channel }) => channel === 'TABLE'));
  expect(await figures('Kapanan Adisyon', 'Net Ciro')).toEqual(bills);
  expect(await file('CSV')).toContain(`\r\nİşletme geneli;${inFile(bills)};`);
  await open('Ürünler');
  expect(await figure('Net Ciro')).toBe(net[1]);
  await open('Ödeme Raporları');
  expect(await figure('Toplam Tahsilat')).toBe(net[1]);
  expect((await row('Nakit'))[1]).toBe(cash);
  await open('Kurye');
  expect(await figures('Toplam Teslimat', 'Toplam Tutar')).toEqual(noted(carried));
  await open('İptaller');
  // The heading is a row as well, hence one more than the cancelled orders.
  expect(await page.getByRole('row').count()).toBe(lost.length + 1);
  await open('Şubeler');
  // This table has the money before the count, the other way round from `noted`: "12", "₺200,00"
  // is expected as "₺200,00", "12".
  expect((await row(restaurant.profile.name)).slice(1, 3)).toEqual(net.toReversed());
  const branchNet = noted(yesterdayOf(branch).filter(isClosed));
  expect((await row(PRACTICE_BRANCH.name)).slice(1, 3)).toEqual(branchNet.toReversed());
  expect(await file('CSV')).toContain(`\r\n${PRACTICE_BRANCH.name};${inFile(branchNet)};`);

  await open('Z Raporu');
  await page.getByRole('button', { name: 'Önceki' }).click();
  // The click may return before the new day's figures are there, so the first comparison goes
  // through `soon`; those after it read the screen once.
  await soon(async () => expect(await figures('Sipariş Adedi', 'Net Ciro')).toEqual(net));
  expect(await figure('Nakit')).toBe(cash);
  expect(await row('Brüt Satış')).toEqual(['Brüt Satış', gross]);
  expect((await row('İptal / Red')).slice(1)).toEqual(noted(lost));
  await loaded();
  expect(await file('CSV')).toContain(`\r\nSatış;Net ciro;${inFile(net)}\r\n`);
  // The cell holds lira as a plain number, so 123450 kuruş is 1234.5. It can be found as text only
  // because the sheet lies uncompressed in the file.
  expect(await file('Excel (.xlsx)')).toContain(`<v>${sumOf(sold) / 100}</v>`);

  await page.getByRole('button', { name: 'Yazdır' }).click();
  await soon(() => expect(printer.papers).toHaveLength(1));
  // Two or more spaces part the columns, so a label with single spaces stays whole: "Sipariş Adedi
  // 12" becomes "Sipariş Adedi" and "12".
  const paper = previewEscPos(printer.papers[0]!, 48).lines.map((line) => line.split(/ {2,}/));
  const printedMoney = (money: string) => money.replace('₺', '');
  expect(paper).toContainEqual(['Sipariş Adedi', net[0]]);
  expect(paper).toContainEqual(['NET CİRO', `${printedMoney(net[1]!)} TL`]);
  expect(paper).toContainEqual(['NAKİT', `${printedMoney(cash!)} TL`]);
  expect(paper).toContainEqual([`İptal / Red (${lost.length})`, printedMoney(noted(lost)[1]!)]);
});
