/*
 * Gives two accounts of one day: what the orders in the practice cloud add up to, and what the
 * till shows on its screens, in its files and on paper. Both use the same names, and the shown
 * figures are grouped by the place they were read from, so that a test can compare them one by
 * one. Figures are whole hundredths, counts included, because kurusOf reads both kinds of text
 * alike: 12 orders and ₺12,00 are both 1200. shownFigures takes one window along a fixed route,
 * and each reading relies on the screen opened before it.
 */
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import type { OrderDto } from '@shared/domain/orders/order';
import { expect } from 'vitest';
import { expenses } from '../../practice-cloud/accounting/expense-book';
import type { Cloud } from '../../practice-cloud/cloud';
import { isCancelled, isClosed } from '../../practice-cloud/core/order-record';
import { paymentsOf } from '../../practice-cloud/core/payments';
import { openReports } from '../reports-screen';
import { soon } from '../soon';
import type { Hands } from './hands';

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

// "₺1.234,50", "−₺10,00", "1.234,50 TL" and a file's "1234,5".
export const kurusOf = (text = '') =>
  Math.round(
    Number(
      text
        .replace(/[−-]/, '')
        .replace(/[^\d,]/g, '')
        .replace(',', '.'),
    ) * 100,
  );

/**
 * ayranLeft counts down from here: with 7 sold, 89 are left, given as 8900.
 */
const AYRAN_IN_THE_MORNING = 96;

// What the day came to, by the orders themselves.
export function knownFigures({ restaurant, branch }: Cloud, day: string) {
  const ofDay = ({ orderDate }: OrderDto) => orderDate === day;
  const orders = restaurant.orders.filter(ofDay);
  const sold = orders.filter(isClosed);
  const total = (some: typeof orders) => sum(some.map(({ grandTotalKurus }) => grandTotalKurus));
  // The empty list drops what is not cash: a bill paid with 1000 in cash and 39000 by card adds
  // 1000.
  const cash = (some: typeof orders) =>
    sum(
      some
        .flatMap((order) => paymentsOf(restaurant, order))
        .flatMap(({ paymentMethod, amountKurus }) => (paymentMethod === 'CASH' ? amountKurus : [])),
    );
  const carried = sold.filter(({ courierId }) => courierId);
  const spent = expenses(restaurant).filter(({ spentOn }) => spentOn === day);
  // Taken from closed orders alone, so an Ayran on a cancelled order counts as still in stock.
  const ayran = sold.flatMap(({ items }) => items).filter(({ productName }) => productName === 'Ayran');
  // Gross is net with the discounts put back: bills of 40000 and 0 that had 1250 and 30000 taken
  // off make 40000 net and 71250 gross. An order cancelled without any items stays out of
  // `cancelled`.
  return {
    orders: sold.length * 100,
    net: total(sold),
    gross: total(sold) + sum(sold.map(({ discountKurus }) => discountKurus)),
    branch: total(branch.orders.filter(ofDay).filter(isClosed)),
    cash: cash(sold),
    tables: total(sold.filter(({ channel }) => channel === 'TABLE')),
    phone: total(sold.filter(({ channel }) => channel === 'PHONE' || channel === 'WHATSAPP')),
    platforms: total(sold.filter(({ platform }) => platform)),
    carried: total(carried),
    courierCash: cash(carried),
    cancelled: total(orders.filter((order) => isCancelled(order) && order.items.length > 0)),
    dishes: sum(sold.flatMap(({ items }) => items.map(({ qty }) => qty))) * 100,
    expenses: sum(spent.map(({ amountKurus }) => amountKurus)),
    cashExpenses: sum(
      spent.flatMap(({ isPaid, paidVia, amountKurus }) => (isPaid && paidVia === 'CASH' ? amountKurus : [])),
    ),
    ayranLeft: (AYRAN_IN_THE_MORNING - sum(ayran.map(({ qty }) => qty))) * 100,
  };
}

export type Known = ReturnType<typeof knownFigures>;
/**
 * A place shows some of the figures, and it is compared for those alone.
 */
type Shown = Partial<Known>;

// Each figure that two places show for the same hours, by place.
export async function shownFigures(hands: Hands, daysAgo: 0 | 1): Promise<Record<string, Shown>> {
  const { page, till } = hands;
  // Needed again on each screen that has a day of its own. Among the reports, one press serves all
  // but the Z report.
  const toThatDay = async () => {
    if (daysAgo) await page.getByRole('button', { name: 'Önceki' }).first().click();
  };
  const shown: Record<string, Shown> = {};

  await hands.open('Raporlar');
  const { open, loaded, figure, row, file } = await openReports(page);
  const money = async (label: string) => kurusOf(await figure(label));
  // kurusOf takes a missing cell as empty text and makes it 0, so a wrong column shows up as a
  // wrong figure, not as an error here.
  const cell = async (name: string, index: number) => kurusOf((await row(name))[index]);
  await toThatDay();
  await open('Genel Özet');
  shown['general summary'] = {
    orders: await money('Toplam Sipariş Adedi'),
    net: await money('Toplam Ciro (Net)'),
    gross: await money('Toplam Ciro (Brüt)'),
    cash: await money('Nakit'),
    phone: await money('Telefon Siparişleri'),
  };
  const summary = await file('CSV');
  const workbook = await file('Excel (.xlsx)');
  // Reads the third field: "Net ciro;42;1234,5" gives 123450.
  shown['general summary, CSV'] = { net: kurusOf(/^Net ciro;\d+;([\d,]+)/m.exec(summary)?.[1]) };
  // The workbook writes its decimals with a point, which kurusOf would drop: 1234.5 would become
  // 1234500 instead of 123450. The pattern passes over the first value after the label and takes
  // the second.
  shown['general summary, XLSX'] = {
    net: Math.round(Number(/Net ciro<.*?<v>.*?<v>([\d.]+)/.exec(workbook)?.[1]) * 100),
  };
  await open('Platform Raporları');
  shown['platform report'] = { platforms: await money('Net Ciro') };
  await open('Masa Raporları');
  shown['table report'] = { tables: await money('Net Ciro') };
  await open('Telefon Siparişleri');
  shown['phone report'] = { phone: await money('Net Ciro') };
  await open('Ürünler');
  shown['product report'] = { net: await money('Net Ciro'), dishes: await money('Toplam Satılan Adet') };
  await open('Ödeme Raporları');
  shown['payment report'] = { net: await money('Toplam Tahsilat'), cash: await cell('Nakit', 1) };
  await open('Kurye');
  shown['courier report'] = { carried: await money('Toplam Tutar') };
  await open('Şubeler');
  shown['branch report'] = {
    net: await cell('Çınar Kebap', 1),
    orders: await cell('Çınar Kebap', 2),
    branch: await cell('Çınar Kebap Moda', 1),
  };
  await open('İptaller');
  // Amounts are told from the other cells by the ₺ they begin with.
  const lost = await page.getByRole('row').locator('td', { hasText: /^₺/ }).allInnerTexts();
  shown['cancellation report'] = { cancelled: sum(lost.map(kurusOf)) };

  await open('Z Raporu');
  await toThatDay();
  // Without this the figures could still be those of the day shown before.
  await loaded();
  const zReport = async () => ({
    orders: await money('Sipariş Adedi'),
    net: await money('Net Ciro'),
    gross: await cell('Brüt Satış', 1),
    cash: await money('Nakit'),
    tables: await cell('Masa', 2),
    cancelled: await cell('İptal / Red', 2),
  });
  shown['Z report'] = await zReport();
  // Counted before the press, so that the last paper is known to be this report and not an earlier
  // one.
  const printed = till.printer.papers.length;
  await hands.press('Yazdır');
  await soon(() => expect(till.printer.papers.length).toBe(printed + 1));
  // Two or more spaces part the label from its amount, while a single one belongs to the label:
  // "NET CİRO      1.234,50" becomes "NET CİRO" and "1.234,50".
  const lines = previewEscPos(till.printer.papers.at(-1)!, 48).lines.map((line) => line.split(/ {2,}/));
  const line = (name: RegExp) => kurusOf(lines.find(([label]) => name.test(label!))?.[1]);
  shown['Z report on paper'] = {
    orders: line(/^Sipariş Adedi$/),
    net: line(/^NET CİRO$/),
    cash: line(/^NAKİT$/),
    cancelled: line(/^İptal \/ Red/),
  };

  await hands.open('Online Sipariş', 'Kurye Gün Sonu');
  await toThatDay();
  const foot = page.getByText(/^Kurye Dip Toplam/).locator('..');
  const carried = async () => kurusOf(/₺[\d.,]+$/.exec(await foot.innerText())?.[0]);
  // The line may stand there before its sum does. This needs a day on which a courier carried
  // something, otherwise it waits in vain.
  await soon(async () => expect(await carried()).toBeGreaterThan(0));
  shown['courier day end'] = { carried: await carried() };

  await hands.open('Online Sipariş', 'Geçmiş Siparişler');
  await toThatDay();
  const rows = page.getByRole('listitem').filter({ hasText: '₺' });
  const next = page.getByRole('button', { name: 'Sonraki sayfa' });
  // Adds up one page, goes to the next and calls itself, until the button for the next page is
  // disabled: pages of 900, 700 and 200 lira make 1800. A list without any row is not provided
  // for, since the first one is waited for.
  const sold = async (): Promise<number> => {
    await rows.first().waitFor();
    // These rows are listed but were not sold, and the known net leaves them out as well.
    const texts = (await rows.allInnerTexts()).filter((text) => !/İptal|Reddedildi|silindi/.test(text));
    const onPage = sum(texts.map((text) => kurusOf(/₺[\d.,]+/.exec(text)?.[0])));
    if (!(await next.isEnabled())) return onPage;
    await next.click();
    return onPage + (await sold());
  };
  const outside = await sold();
  await page.getByText('Masa Siparişleri').click();
  // The rows must be those of the tables by the time they are added up.
  await page.getByText('Masa Durumu').waitFor();
  const tables = await sold();
  shown['past orders'] = { net: outside + tables, tables };

  await hands.open('Ön Muhasebe', 'Gün Sonu');
  await toThatDay();
  const turnover = page.locator('section', { hasText: 'Günün Cirosu' }).getByText(/^−?₺/);
  await turnover.first().waitFor();
  const handed = page.getByRole('row', { name: /^Teslim ettiği nakit/ }).locator('td:nth-child(2)');
  // The first amount is the turnover and the second the cash expenses. Those may carry a minus,
  // which kurusOf drops, so −₺312,40 compares as 31240.
  shown['day close'] = {
    net: kurusOf(await turnover.first().innerText()),
    cashExpenses: kurusOf(await turnover.nth(1).innerText()),
    courierCash: sum((await handed.allInnerTexts()).map(kurusOf)),
  };
  await hands.press('Giderler');
  await hands.press('Gün');
  await toThatDay();
  const booked = page.getByRole('row', { name: /^Toplam/ }).first();
  await booked.waitFor();
  shown.expenses = { expenses: kurusOf(/₺[\d.,]+/.exec(await booked.innerText())?.[0]) };

  await hands.open('Stok');
  const ayran = page.getByRole('row').filter({ hasText: 'Ayran (kutu)' }).getByRole('cell');
  // A plain 89 reads as 8900, the form knownFigures gives it in.
  shown.stock = { ayranLeft: kurusOf(await ayran.nth(1).innerText()) };
  return shown;
}
