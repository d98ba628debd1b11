/*
 * Turns the data of one order into the printer commands for the customer's receipt.
 * renderCustomerReceipt passes one builder through the print functions, and the order of those
 * calls is the order on the paper. Alignment, boldness and size stay on in the builder until they
 * are set back, so a step that changes them affects what comes after it. Whether
 * amountToCollectKurus is present decides between delivery and other receipts. Sums come ready in
 * kuruş and are printed as given, not worked out again.
 */
import { addressDetailParts } from '@shared/domain/customers/customer';
import { type OrderTableCharges, splitSurcharge } from '@shared/records/tables/table-charges';
import { districtLine, wrapAddress } from './address-lines';
import { brandHeader, RECEIPT_BRAND_LINE } from './brand-header';
import { EscPosBuilder } from './escpos-builder';
import { pairLine, shout } from './paper-lines';
import { amount, formatTimestamp, upper } from './printed-values';
import type { ReceiptIdentity } from './receipt-identity';
import { ITEM_INDENT, itemLine, labelledLine, packedLines, rightShout } from './receipt-lines';
import { doorLine, paidLine } from './tender-line';

/**
 * The line total is printed as it comes, not checked against quantity times unit price. Both are
 * in kuruş, so 148,500 appears as 1.485,00.
 */
export type ReceiptItem = {
  qty: number;
  name: string;
  variant?: string;
  modifiers?: string[];
  note?: string;
  unitPriceKurus: number;
  lineTotalKurus: number;
};

export type CustomerReceiptData = ReceiptIdentity & {
  /**
   * Characters in a line. Wrapping, padding and the size of the QR code depend on it.
   */
  cols: 32 | 48;
  codepage: number;
  dailyNumber: number;
  createdAt: Date;
  channelLabel: string;
  fulfilmentLabel?: string;
  tableName?: string;
  confirmationCode?: string;
  items: ReceiptItem[];
  // One unit's price under each item of which there are several; false leaves it out.
  showUnitPrices?: boolean;
  note?: string;

  customerName?: string;
  customerPhone?: string;
  customerOrderCount?: number;
  address?: string;
  building?: string;
  floor?: string;
  door?: string;
  directions?: string;
  district?: string;
  distanceMeters?: number;
  // What the courier scans.
  qrData?: string;

  itemsTotalKurus: number;
  deliveryFeeKurus: number;
  /**
   * Prints the fee as free, but only while the fee is 0; a fee that is charged after all wins over
   * it.
   */
  freeDelivery?: boolean;
  discountKurus: number;
  // The promotions that make up the discount of an online order.
  discountLines?: { label: string; amountKurus: number }[];
  /**
   * The whole surcharge, cover and service included. The table charges only tell how to split it
   * and must not be added on top.
   */
  surchargeKurus?: number;
  tableCharges?: OrderTableCharges | null;
  grandTotalKurus: number;
  paymentMethodLabel: string;
  // Only deliveries have it, and it makes the paper a delivery receipt; 0 when the order is paid.
  amountToCollectKurus?: number;
};

export function renderCustomerReceipt(receipt: CustomerReceiptData) {
  const { cols, codepage, note } = receipt;
  // Resetting the printer and choosing the code page come before any text, because the Turkish
  // letters depend on them.
  const paper = new EscPosBuilder({ cols, codepage }).initialize().selectCodepage();
  brandHeader(paper);
  printShop(paper, receipt);
  printOrder(paper, receipt);
  printCustomer(paper, receipt);
  // Size and boldness are set back before the rule, else the items below would come out tall and
  // bold.
  if (note) paper.bold(true).size(1, 2).wrapped(`NOT: ${note}`).size().bold(false).hr();
  // Compares with false, so a receipt that doesn't say shows unit prices.
  for (const item of receipt.items) printItem(paper, item, receipt.showUnitPrices !== false);
  paper.hr('=');
  printAdjustments(paper, receipt);
  printPayment(paper, receipt);
  paper.hr('=').align('center');
  for (const line of receipt.footerLines ?? []) paper.wrapped(line);
  // The feed moves the last lines past the cutter before the paper is cut.
  return paper.line(RECEIPT_BRAND_LINE).align('left').feed(4).cutPartial().build();
}

/**
 * Asks for undefined and not for a falsy value, since 0 marks a delivery that is already paid.
 */
const isDelivery = (receipt: CustomerReceiptData) => receipt.amountToCollectKurus !== undefined;

function printShop(paper: EscPosBuilder, receipt: CustomerReceiptData) {
  // The first header line is the shop's name in large letters; the others follow below address and
  // phone. Without header lines the name is empty.
  const [name = '', ...otherLines] = receipt.headerLines;
  const { restaurantAddress = '', restaurantPhone = '', qrData } = receipt;

  // Stays centred at the end, which printOrder relies on for its heading.
  paper.align('center');
  if (qrData) paper.qr(qrData, { size: paper.cols === 48 ? 6 : 5 });
  shout(paper, name);
  for (const line of wrapAddress(restaurantAddress, paper.cols)) paper.line(line);
  if (restaurantPhone.trim()) paper.wrapped(`Tel: ${restaurantPhone}`);
  for (const line of otherLines) paper.wrapped(line);
  paper.line();
}

function printOrder(paper: EscPosBuilder, receipt: CustomerReceiptData) {
  const { dailyNumber, channelLabel, confirmationCode, createdAt } = receipt;
  // A delivery drops the table name even if the order carries one.
  const table = isDelivery(receipt) ? '' : upper(receipt.tableName ?? '');
  const number = `${isDelivery(receipt) ? 'PAKET' : 'SİPARİŞ'} NO ${dailyNumber}`;
  // At a table its name becomes the heading and the number moves beside the channel: "BAHÇE İÇİ 3"
  // above "MASA · SİPARİŞ NO 42". Otherwise the number is the heading and the channel stands
  // alone.
  const channel = [upper(channelLabel), table && number].filter(Boolean).join(' · ');
  const service = [receipt.fulfilmentLabel, distanceText(receipt.distanceMeters)].filter(Boolean).join(' · ');

  shout(paper, table || number);
  paper.align('left').hr('=');
  paper.align('center').bold(true).wrapped(channel).bold(false);
  paper.align('left').hr('=');
  if (confirmationCode) pairLine(paper, 'Onay Kodu', confirmationCode);
  pairLine(paper, 'Tarih', formatTimestamp(createdAt));
  if (service && !table) pairLine(paper, 'Servis', service);
  paper.hr();
}

/**
 * An unknown distance gives an empty text, which printOrder filters out together with its
 * separator, while 0 is printed as "0 m".
 */
function distanceText(meters: number | undefined): string {
  if (meters === undefined) return '';
  // By itself toFixed makes 1,1 of 1.15, and the screens 1,2.
  const km = Math.round(meters / 100) / 10;
  // 999 stays "999 m" and 1000 becomes "1,0 km". 1150 is rounded to 12 tenths and printed as "1,2
  // km".
  return meters < 1000 ? `${meters} m` : `${km.toFixed(1).replace('.', ',')} km`;
}

function printCustomer(paper: EscPosBuilder, receipt: CustomerReceiptData) {
  const {
    customerName,
    customerPhone,
    customerOrderCount,
    address = '',
    directions,
    district = '',
  } = receipt;
  // District, directions or door details alone don't bring up this block. Its closing rule is
  // skipped with it, so no two rules follow each other.
  if (!customerName && !customerPhone && !address) return;

  const orderCount = customerOrderCount === undefined ? '' : ` · ${customerOrderCount}. sipariş`;
  paper
    .bold(true)
    .wrapped((customerName || '-') + orderCount)
    .bold(false);
  for (const line of wrapAddress(address, paper.cols)) paper.line(line);
  paper.bold(true);
  packedLines(paper, addressDetailParts(receipt, { separator: ': ' }));
  paper.bold(false);
  if (directions) {
    // The label is wrapped together with the text, so that it counts towards the width of the
    // first line.
    for (const line of wrapAddress(`Tarif: ${directions}`, paper.cols)) paper.line(line);
  }
  paper.wrapped(districtLine(district, address));
  if (customerPhone) labelledLine(paper, 'Tel', customerPhone);
  paper.hr();
}

function printItem(paper: EscPosBuilder, item: ReceiptItem, showUnitPrices: boolean) {
  const { qty, variant, modifiers = [], note } = item;
  const name = variant ? `${item.name} (${variant})` : item.name;
  // Twelve portions at 148,500 give "12 x 1.485,00" under the item. A single portion has no such
  // row, as its price is the line total.
  const unitRow = qty > 1 && showUnitPrices ? `${ITEM_INDENT}${qty} x ${amount(item.unitPriceKurus)}` : '';

  itemLine(paper, { qty, name, total: amount(item.lineTotalKurus), unitRow });
  for (const modifier of modifiers) paper.wrapped(`${ITEM_INDENT}+ ${modifier}`);
  if (note) paper.bold(true).wrapped(`${ITEM_INDENT}! ${note}`).bold(false);
}

// From the items to the total; without any of it the total stands alone.
function printAdjustments(paper: EscPosBuilder, receipt: CustomerReceiptData) {
  const { itemsTotalKurus, deliveryFeeKurus, discountKurus, surchargeKurus = 0 } = receipt;
  // Free delivery needs both a fee of exactly 0 and the flag. A fee of 0 alone may just mean that
  // nothing is delivered, and prints no line.
  const isFree = deliveryFeeKurus === 0 && receipt.freeDelivery === true;
  if (deliveryFeeKurus <= 0 && !isFree && discountKurus <= 0 && surchargeKurus <= 0) return;

  paper.padLine('Ara Toplam', amount(itemsTotalKurus));
  if (isFree) paper.padLine('Paket Ücreti', 'Ücretsiz');
  else printAdded(paper, 'Paket Ücreti', deliveryFeeKurus);
  // Discounts are held as positive amounts; the minus sign is added here.
  for (const { label, amountKurus } of discountsOf(receipt)) paper.padLine(label, `-${amount(amountKurus)}`);
  printSurcharge(paper, surchargeKurus, receipt.tableCharges ?? null);
}

function printSurcharge(paper: EscPosBuilder, surchargeKurus: number, charges: OrderTableCharges | null) {
  // A part that comes out as 0 leaves no line, since printAdded skips it. Without table charges no
  // cover or service is printed, and just the extra part can show.
  const { coverKurus, serviceKurus, extraKurus } = splitSurcharge(surchargeKurus, charges);
  if (charges) {
    printAdded(paper, `Kuver ${charges.guests} x ${amount(charges.coverPerPersonKurus)}`, coverKurus);
    printAdded(paper, `Servis %${charges.servicePercent}`, serviceKurus);
  }
  printAdded(paper, 'Ek Ücret', extraKurus);
}

function printAdded(paper: EscPosBuilder, label: string, kurus: number) {
  // Leaves out 0 and less, so the callers can pass their amounts without asking first.
  if (kurus > 0) paper.padLine(label, `+${amount(kurus)}`);
}

// Promotions are named only while they still explain the whole discount.
function discountsOf({ discountKurus, discountLines = [] }: CustomerReceiptData) {
  if (discountKurus <= 0) return [];
  // Without promotions the sum is 0 and can't equal a discount above 0, so the plain discount line
  // is used.
  const sumKurus = discountLines.reduce((sum, line) => sum + line.amountKurus, 0);
  // One blank label or one amount of 0 or less is enough to drop all the names, as the rest would
  // no longer explain the discount.
  const isComplete = discountLines.every(({ label, amountKurus }) => amountKurus > 0 && label.trim());
  return isComplete && sumKurus === discountKurus
    ? discountLines
    : [{ label: 'İndirim', amountKurus: discountKurus }];
}

function printPayment(paper: EscPosBuilder, receipt: CustomerReceiptData) {
  const { grandTotalKurus, paymentMethodLabel, amountToCollectKurus } = receipt;
  paper
    .bold(true)
    .size(1, 2)
    .padLine('TOPLAM', `${amount(grandTotalKurus)} TL`)
    .size()
    .bold(false);
  // Other orders name the payment method. A delivery gets the line for payment at the door while
  // something is due, and the paid line at 0. The amount to collect only makes this choice and
  // isn't printed itself.
  if (amountToCollectKurus === undefined) labelledLine(paper, 'Ödeme', paymentMethodLabel);
  else if (amountToCollectKurus > 0) rightShout(paper, doorLine(paymentMethodLabel, paper.cols));
  else rightShout(paper, paidLine(paymentMethodLabel, paper.cols));
}
