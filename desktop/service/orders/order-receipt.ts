/*
 * Builds the data a customer receipt is printed from out of a stored order. The totals are taken
 * over as the order states them, while the parts for customer, delivery and promotions are made by
 * helpers and spread into one object. Nulls of the order become undefined, so a missing value
 * reads as an absent field. Nothing is stored or fetched here: paper size, restaurant identity and
 * pricing are handed in by the caller.
 */
import type { CustomerReceiptData, ReceiptItem } from '@service/printing/documents/customer-receipt';
import type { ReceiptIdentity } from '@service/printing/documents/receipt-identity';
import { isDoorPayment } from '@service/printing/documents/tender-line';
import type { PrinterSettings } from '@shared/device/device-settings';
import { orderQrPayload } from '@shared/domain/ids/order-qr';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { paymentTextTr } from '@shared/domain/payments/payment-text';
import {
  explainsPrice,
  type OrderPricingDto,
  onlineDiscountReceiptLabelTr,
} from '@shared/domain/pricing/online-pricing';
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { FULFILMENT_TYPE_LABELS_TR, ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

/**
 * A method missing here counts as already paid, and the courier's paper then says 0 to collect.
 * OTHER is left out because its label decides.
 */
const COLLECT_AT_DOOR_METHODS: readonly PaymentMethod[] = ['CASH', 'CARD_AT_DOOR', 'MEAL_CARD'];

type Paper = Pick<PrinterSettings, 'cols' | 'codepage'>;

// What the receipt of an order says. `pricing` is known for some orders of the restaurant's own page.
export function orderReceipt(
  order: OrderDto,
  { cols, codepage }: Paper,
  identity: ReceiptIdentity,
  pricing: OrderPricingDto | null,
): CustomerReceiptData {
  return {
    cols,
    codepage,
    ...identity,
    dailyNumber: order.dailyNumber,
    createdAt: new Date(order.createdAt),
    channelLabel: ORDER_CHANNEL_LABELS_TR[order.channel],
    tableName: order.tableName ?? undefined,
    confirmationCode: order.externalId ?? undefined,
    items: order.items.map(toReceiptItem),
    note: order.note ?? undefined,
    ...customerPart(order),
    ...deliveryPart(order),
    itemsTotalKurus: order.itemsTotalKurus,
    deliveryFeeKurus: order.deliveryFeeKurus,
    discountKurus: order.discountKurus,
    surchargeKurus: order.surchargeKurus,
    tableCharges: order.tableCharges,
    grandTotalKurus: order.grandTotalKurus,
    paymentMethodLabel: paymentTextTr(order),
    ...receiptPricingFields(order, pricing),
  };
}

const customerPart = (order: OrderDto) => ({
  customerName: order.customerName ?? undefined,
  customerPhone: order.customerPhone ?? undefined,
  customerOrderCount: order.customerOrderCount ?? undefined,
  address: order.addressText ?? undefined,
  building: order.addressBuilding ?? undefined,
  floor: order.addressFloor ?? undefined,
  door: order.addressDoor ?? undefined,
  directions: order.addressDirections ?? undefined,
  district: order.addressDistrict ?? undefined,
  distanceMeters: order.distanceMeters ?? undefined,
});

// The courier reads from the paper what to collect, and scans the order. Nobody scans a platform courier's paper.
function deliveryPart(order: OrderDto) {
  const { id, channel, fulfilmentType, deliveredByPlatform, grandTotalKurus } = order;
  // Orders that aren't delivered get a label only. Without amountToCollectKurus the paper makes no
  // statement about collecting, which differs from a stated 0.
  if (fulfilmentType !== 'DELIVERY') return { fulfilmentLabel: FULFILMENT_TYPE_LABELS_TR[fulfilmentType] };
  // A delivery of 70000 kurus paid in CASH gives 70000 to collect; one paid by a method that isn't
  // collected at the door gives 0.
  return {
    fulfilmentLabel: deliveredByPlatform
      ? `${ORDER_CHANNEL_LABELS_TR[channel]} Kuryesi`
      : FULFILMENT_TYPE_LABELS_TR.DELIVERY,
    amountToCollectKurus: collectsAtDoor(order) ? grandTotalKurus : 0,
    qrData: deliveredByPlatform ? undefined : orderQrPayload(id),
  };
}

const collectsAtDoor = ({ paymentMethod, paymentLabel }: OrderDto) =>
  COLLECT_AT_DOOR_METHODS.includes(paymentMethod) ||
  (paymentMethod === 'OTHER' && isDoorPayment(paymentLabel ?? ''));

/**
 * The unit price is worked back from the line total and rounded: 3 pieces for 1000 kurus show 333
 * each, while the line total stays 1000. The quantity must not be zero, as it is the divisor.
 */
const toReceiptItem = (line: OrderItemDto): ReceiptItem => ({
  qty: line.qty,
  name: line.productName,
  variant: line.variantName ?? undefined,
  modifiers: line.modifiers.map(({ modifierName }) => modifierName),
  note: line.note ?? undefined,
  // With its options, as it stands on the bill.
  unitPriceKurus: Math.round(line.lineTotalKurus / line.qty),
  lineTotalKurus: line.lineTotalKurus,
});

function receiptPricingFields(
  order: OrderDto,
  pricing: OrderPricingDto | null,
): Pick<CustomerReceiptData, 'discountLines' | 'freeDelivery'> {
  // With an empty result the receipt still has the order's own discountKurus, just without the
  // lines that explain it. Delivery is called free only if it would have cost something: a list
  // fee of 3000 qualifies, 0 doesn't.
  if (order.channel !== 'WHATSAPP' || !pricing || !explainsPrice(pricing, order)) return {};
  const { discountLines, freeDelivery, deliveryFeeListKurus } = pricing;
  return {
    discountLines: discountLines.map((line) => ({
      label: onlineDiscountReceiptLabelTr(line),
      amountKurus: line.amountKurus,
    })),
    freeDelivery: freeDelivery && deliveryFeeListKurus > 0,
  };
}
