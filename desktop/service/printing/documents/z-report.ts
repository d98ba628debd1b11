/*
 * Prints the end-of-day report of a restaurant as printer bytes. Input is checked against the
 * schema first, and the blocks then go onto one shared paper builder from top to bottom. Nothing
 * is added up here: the totals are printed as the report carries them. Because the builder keeps
 * its bold, size and alignment between calls, each block has to switch back what it switched on.
 */
import {
  MEAL_CARD_BRAND_LABELS_TR,
  ORDER_CHANNEL_LABELS_TR,
  PAYMENT_METHOD_LABELS_TR,
} from '@shared/domain/vocabulary/labels-tr';
import { type ZReport, type ZReportPaymentRow, zReportSchema } from '@shared/records/reports/z-report';
import { RECEIPT_BRAND_LINE } from './brand-header';
import { EscPosBuilder } from './escpos-builder';
import { pairLine } from './paper-lines';
import { amount, formatTimestamp } from './printed-values';

type Printer = { cols: number; codepage: number };
// The restaurant's name comes first; without a known restaurant there are no header lines.
type ZReportPrint = { report: ZReport; printer: Printer; headerLines: string[]; printedAt: Date };

// Null: the screens sent something that is no Z report.
export function zReportJobBytes(raw: unknown, printer: Printer, headerLines: string[], printedAt: Date) {
  // safeParse doesn't throw; on a mismatch data is undefined, which becomes null below.
  const { data: report } = zReportSchema.safeParse(raw);
  return report ? renderZReport({ report, printer, headerLines, printedAt }) : null;
}

export function renderZReport({ report, printer, headerLines, printedAt }: ZReportPrint) {
  const paper = new EscPosBuilder(printer).initialize().selectCodepage();
  printHeader(paper, report, headerLines, printedAt);
  salesBlock(paper, report.totals);
  printChannels(paper, report);
  printPayments(paper, report);
  printCancellations(paper, report);
  printCouriers(paper, report);
  // Bold is left on for the cash row and switched off in the chain that follows.
  paper.hr('=').bold(true);
  pairLine(paper, 'NAKİT', `${amount(report.totals.cashKurus)} TL`);
  return paper
    .bold(false)
    .hr('=')
    .align('center')
    .line(RECEIPT_BRAND_LINE)
    .align('left')
    .feed(4)
    .cutPartial()
    .build();
}

function printHeader(paper: EscPosBuilder, report: ZReport, headerLines: string[], printedAt: Date) {
  // The name is taken off the front so that it alone is bold. With no header lines it falls back
  // to an empty text.
  const [name = '', ...otherLines] = headerLines;
  paper.align('center').bold(true).wrapped(name).bold(false);
  for (const line of otherLines) paper.wrapped(line);
  paper.bold(true).size(2, 2).line('Z RAPORU').size().bold(false);
  paper.line(`İş Günü: ${trDate(report.businessDate)}`);
  paper
    .wrapped(clockWindow(report))
    .line(`Basım: ${formatTimestamp(printedAt)}`)
    .align('left');
}

// A business day that starts at midnight needs no explanation.
function clockWindow({ startHour, range }: ZReport): string {
  // For a day that starts at six this gives '22.12 06:00 - 23.12 06:00'. It is also left out when
  // either clock time is missing.
  const { from, fromTime, to, toTime } = range;
  if (startHour === 0 || !fromTime || !toTime) return '';
  return `${dayAndMonth(from)} ${fromTime} - ${dayAndMonth(to)} ${toTime}`;
}

function salesBlock(paper: EscPosBuilder, totals: ZReport['totals']) {
  paper.hr('=');
  pairLine(paper, 'Sipariş Adedi', String(totals.orderCount));
  moneyLine(paper, 'Brüt Satış', totals.grossKurus);
  // Fees and discount get a row only when there is one. The two indented rows stand under the
  // gross figure.
  if (totals.deliveryFeeKurus > 0) moneyLine(paper, '  Paket Ücreti', totals.deliveryFeeKurus);
  if (totals.surchargeKurus > 0) moneyLine(paper, '  Ek Ücret', totals.surchargeKurus);
  // The report holds the discount as a positive amount, so the sign is turned for the paper.
  if (totals.discountKurus > 0) moneyLine(paper, 'İndirim', -totals.discountKurus);
  paper.hr('=').bold(true);
  pairLine(paper, 'NET CİRO', `${amount(totals.netKurus)} TL`);
  paper.bold(false);
}

function printChannels(paper: EscPosBuilder, { byChannel }: ZReport) {
  // An empty list prints no heading either; payments and couriers below follow the same rule.
  if (byChannel.length > 0) section(paper, 'KANALLAR');
  for (const { channel, orderCount, totalKurus } of byChannel) {
    moneyLine(paper, countLabel(ORDER_CHANNEL_LABELS_TR[channel], orderCount), totalKurus);
  }
}

function printPayments(paper: EscPosBuilder, { byPayment }: ZReport) {
  if (byPayment.length > 0) section(paper, 'ÖDEMELER');
  for (const row of byPayment) {
    moneyLine(paper, countLabel(zReportPaymentLabelTr(row), row.orderCount), row.totalKurus);
  }
}

function printCancellations(paper: EscPosBuilder, { cancellations }: ZReport) {
  // Printed on every report, so a day without cancellations says so with a count of 0.
  section(paper, 'İPTALLER');
  moneyLine(paper, countLabel('İptal / Red', cancellations.count), cancellations.totalKurus);
}

function printCouriers(paper: EscPosBuilder, { couriers }: ZReport) {
  if (couriers.length > 0) section(paper, 'KURYELER');
  for (const { name, orderCount, totalKurus, cashKurus } of couriers) {
    moneyLine(paper, countLabel(name, orderCount), totalKurus);
    // The indented row is the cash part of this courier's orders, left out when there was none.
    if (cashKurus > 0) moneyLine(paper, '  Nakit', cashKurus);
  }
}

/**
 * Returns to normal weight after the title, so the rows below it aren't bold.
 */
const section = (paper: EscPosBuilder, title: string) => paper.hr().bold(true).line(title).bold(false);

const moneyLine = (paper: EscPosBuilder, label: string, kurus: number) =>
  pairLine(paper, label, amount(kurus));

const countLabel = (label: string, count: number) => `${label} (${count})`;

/**
 * '2026-12-22' becomes '22.12.2026'.
 */
const trDate = (date: string) => date.split('-').reverse().join('.');

/**
 * The first five characters, '22.12', are day and month only because both have two digits.
 */
const dayAndMonth = (date: string) => trDate(date).slice(0, 5);

/**
 * A method of the restaurant's own goes by the name it was given. OTHER without such a name, and a
 * meal card without a brand, fall back to the general label of the method.
 */
export function zReportPaymentLabelTr({ method, mealCardBrand, paymentLabel }: ZReportPaymentRow): string {
  if (method === 'OTHER' && paymentLabel) return paymentLabel;
  const label = PAYMENT_METHOD_LABELS_TR[method];
  return method === 'MEAL_CARD' && mealCardBrand
    ? `${label} · ${MEAL_CARD_BRAND_LABELS_TR[mealCardBrand]}`
    : label;
}
