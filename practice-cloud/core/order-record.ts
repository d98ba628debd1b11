/*
 * Turns a few required fields into a complete order record with worked-out totals. orderRecord
 * lays the fields over a blank order, fills in the business date and update time, and hands the
 * result to withTotals, which also works on an order that already exists. The status checks name
 * two separate ways an order can end, so an order that is still running answers false to both.
 */
import { computeOrderTotals } from '@shared/domain/money/order-totals';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { CloudError } from './cloud-error';

/**
 * Spread over an order, this also clears the coordinates, distance and travel time, so none of
 * them outlives the address.
 */
export const NO_ADDRESS = {
  addressId: null,
  addressText: null,
  addressDistrict: null,
  addressDirections: null,
  addressBuilding: null,
  addressFloor: null,
  addressDoor: null,
  lat: null,
  lng: null,
  distanceMeters: null,
  etaMinutes: null,
} satisfies Partial<OrderDto>;

export const NO_CUSTOMER = {
  customerId: null,
  customerName: null,
  customerPhone: null,
  customerOrderCount: null,
  ...NO_ADDRESS,
} satisfies Partial<OrderDto>;

/**
 * Shared by every record, so it must not be changed in place. The copy in orderRecord is shallow,
 * but items is a required field and therefore replaces the array held here.
 */
const BLANK: OrderDto = {
  id: '',
  dailyNumber: 0,
  orderDate: '',
  channel: 'PHONE',
  status: 'NEW',
  fulfilmentType: 'PICKUP',
  paymentMethod: 'CASH',
  mealCardBrand: null,
  paymentLabel: null,
  platform: null,
  platformAccountId: null,
  platformBrand: null,
  externalId: null,
  deliveredByPlatform: false,
  needsAttention: false,
  cancelledBy: null,
  tableId: null,
  tableName: null,
  ...NO_CUSTOMER,
  note: null,
  cancelReason: null,
  cancelRequestedAt: null,
  cancelRequestReason: null,
  itemsTotalKurus: 0,
  deliveryFeeKurus: 0,
  discountKurus: 0,
  surchargeKurus: 0,
  guestCount: null,
  tableCharges: null,
  grandTotalKurus: 0,
  courierId: null,
  courierName: null,
  courierSettlement: null,
  createdAt: '',
  acceptedAt: null,
  readyAt: null,
  assignedAt: null,
  pickedUpAt: null,
  deliveredAt: null,
  cancelledAt: null,
  paidAt: null,
  editedAt: null,
  editedByName: null,
  updatedAt: null,
  items: [],
};

type Needed = 'id' | 'dailyNumber' | 'channel' | 'fulfilmentType' | 'paymentMethod' | 'createdAt' | 'items';

// Assigned to a copy of the blank one: a literal with several spreads of this size takes ten times as long.
export const orderRecord = (fields: Pick<OrderDto, Needed> & Partial<OrderDto>): OrderDto =>
  withTotals(
    Object.assign({ ...BLANK }, fields, {
      orderDate: fields.orderDate ?? istanbulBusinessDate(new Date(fields.createdAt)),
      updatedAt: fields.updatedAt ?? fields.createdAt,
    }),
  );

/**
 * Returns a new object and leaves the given order as it was. The computed values are spread last,
 * so they win over totals the order already carries.
 */
export function withTotals(order: OrderDto): OrderDto {
  const items = order.items.map(({ unitPriceKurus, qty, modifiers }) => ({
    unitPriceKurus,
    qty,
    modifierDeltasKurus: modifiers.map(({ priceDeltaKurus }) => priceDeltaKurus),
  }));
  // Whatever the calculation throws reaches the caller as a 422, not as an unexpected server
  // error.
  try {
    return { ...order, ...computeOrderTotals({ ...order, items }) };
  } catch {
    throw new CloudError(422, 'orders.invalid_totals');
  }
}

export const isClosed = ({ status }: Pick<OrderDto, 'status'>) =>
  status === 'DELIVERED' || status === 'COMPLETED';

export const isCancelled = ({ status }: Pick<OrderDto, 'status'>) =>
  status === 'CANCELLED' || status === 'REJECTED';
