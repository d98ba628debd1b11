/*
 * Renders a customer receipt from an invented order, set in the restaurant's own identity and its
 * printer's width and code page. The order is fixed. Section switches, when given, are applied to
 * the data before it goes to the same renderer that takes customer receipts.
 */
import { orderQrPayload } from '@shared/domain/ids/order-qr';
import {
  FULFILMENT_TYPE_LABELS_TR,
  ORDER_CHANNEL_LABELS_TR,
  PAYMENT_METHOD_LABELS_TR,
} from '@shared/domain/vocabulary/labels-tr';
import type { ReceiptSections } from '@shared/records/settings-blocks/receipt-sections';
import { type CustomerReceiptData, type ReceiptItem, renderCustomerReceipt } from './customer-receipt';
import type { ReceiptIdentity } from './receipt-identity';
import { applyReceiptSections } from './receipt-sections';

/**
 * Each line total is quantity times unit price, and together they make 37,000 + 7,000 + 12,050 =
 * 56,050 kuruş, the items total below. Adding 2,000 for delivery and taking off 5,000 leaves the
 * grand total of 53,050. These sums are typed in, not computed, so a changed price has to be
 * carried through by hand.
 */
const SAMPLE_ITEMS: ReceiptItem[] = [
  {
    qty: 2,
    name: 'Adana Dürüm',
    variant: 'Acılı',
    modifiers: ['Ekstra soğan'],
    note: 'Birinde soğan olmasın',
    unitPriceKurus: 18_500,
    lineTotalKurus: 37_000,
  },
  { qty: 2, name: 'Ayran', variant: 'Büyük', unitPriceKurus: 3500, lineTotalKurus: 7000 },
  { qty: 1, name: 'Künefe', unitPriceKurus: 12_050, lineTotalKurus: 12_050 },
];

// A delivery that shows every section the restaurant can switch off. Its amounts add up.
const SAMPLE_ORDER = {
  dailyNumber: 128,
  createdAt: new Date('2026-09-21T19:42:00+03:00'),
  channelLabel: ORDER_CHANNEL_LABELS_TR.TRENDYOL,
  fulfilmentLabel: FULFILMENT_TYPE_LABELS_TR.DELIVERY,
  confirmationCode: 'm190-5597-rv4h',
  items: SAMPLE_ITEMS,
  note: 'Kapıda kart okuyucu gerekli. Zili çalmayın, bebek uyuyor.',
  customerName: 'Örnek Müşteri',
  customerPhone: '+90 500 000 00 00',
  customerOrderCount: 7,
  address: 'Örnektepe Mah. Deneme Yolu Bulvarı',
  building: '10',
  floor: '3',
  door: '7',
  directions: 'Fırının yanındaki apartman, zil çalışmıyor, arayın',
  district: 'Örnektepe · Merkez',
  distanceMeters: 870,
  qrData: orderQrPayload('0199c0de-0000-7000-8000-000000000128'),
  itemsTotalKurus: 56_050,
  deliveryFeeKurus: 2000,
  discountKurus: 5000,
  surchargeKurus: 0,
  grandTotalKurus: 53_050,
  amountToCollectKurus: 53_050,
  paymentMethodLabel: PAYMENT_METHOD_LABELS_TR.CARD_AT_DOOR,
} satisfies Partial<CustomerReceiptData>;

type Printer = Pick<CustomerReceiptData, 'cols' | 'codepage'>;

// What the printer settings show before anything is printed.
export function sampleCustomerReceipt(
  { cols, codepage }: Printer,
  identity: ReceiptIdentity,
  sections?: ReceiptSections,
) {
  const receipt = { ...SAMPLE_ORDER, ...identity, cols, codepage };
  // Without sections nothing is taken out, so the whole sample is shown.
  return renderCustomerReceipt(sections ? applyReceiptSections(receipt, sections) : receipt);
}
