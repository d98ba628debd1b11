import type { CartLine } from '@core/cart/cart-line';
import { cartTotals } from '@core/cart/cart-totals';
import { type AddressDetailsDraft, addressDetailsDraft } from '@core/customers/address-details';
import type { AddressSeed, MapPick } from '@core/customers/new-address';
import { type OrderPrefill, prefillCallerLabel } from '@screens/base/views/order-prefill';
import type { CustomerAddressDto, CustomerAddressInput } from '@shared/domain/customers/customer';
import type { OrderTotals } from '@shared/domain/money/order-totals';
import type { OrderDto } from '@shared/domain/orders/order';
import { isNewCustomerComplete } from '../new-customer';
import type { OrderKind } from './order-kinds';
import type { Payment } from './payment';

export type ChosenCustomer = {
  id: string;
  name: string;
  phone: string;
  addresses: readonly CustomerAddressDto[];
};

// A customer who is written down together with the order.
export type NewCustomer = {
  // Closed, the form keeps what was typed, and the order goes without it.
  isOpen: boolean;
  name: string;
  phone: string;
  addressText: string;
  pick: MapPick | null;
  details: AddressDetailsDraft;
  // Label, district and directions that came with the call.
  seed: AddressSeed | null;
};

// An order while it is being taken or changed.
export type OrderDraft = Pick<OrderKind, 'channel' | 'fulfilment'> & {
  lines: readonly CartLine[];
  // What staff typed to find the customer.
  customerQuery: string;
  customer: ChosenCustomer | null;
  addressId: string | null;
  newCustomer: NewCustomer;
  payment: Payment;
  deliveryFeeKurus: number;
  // From then on the fee is not proposed any more.
  isFeeTyped: boolean;
  discountKurus: number;
  surchargeKurus: number;
  note: string;
  callLogId: string | null;
};

const pickOf = ({ fullText, district, lat, lng }: CustomerAddressInput): MapPick | null =>
  lat == null || lng == null ? null : { fullText, district: district ?? null, city: null, lat, lng };

function newCustomerOf({ inlineCustomer }: OrderPrefill): NewCustomer {
  const { name = '', phone = '', address } = inlineCustomer ?? {};
  return {
    isOpen: inlineCustomer !== undefined,
    name,
    phone,
    addressText: address?.fullText ?? '',
    pick: address ? pickOf(address) : null,
    details: addressDetailsDraft(address ?? {}),
    seed: address ?? null,
  };
}

export function newOrder(prefill: OrderPrefill): OrderDraft {
  const { customerId, customerName = '', customerPhone = '', addresses = [], repeatOrder } = prefill;
  return {
    channel: 'PHONE',
    fulfilment: repeatOrder?.fulfilmentType === 'PICKUP' ? 'PICKUP' : 'DELIVERY',
    lines: [],
    customerQuery: '',
    customer: customerId ? { id: customerId, name: customerName, phone: customerPhone, addresses } : null,
    addressId: prefill.addressId ?? null,
    newCustomer: newCustomerOf(prefill),
    payment: { method: 'CASH', mealCardBrand: null, label: null },
    deliveryFeeKurus: 0,
    isFeeTyped: false,
    discountKurus: 0,
    surchargeKurus: 0,
    note: '',
    callLogId: prefill.callLogId ?? null,
  };
}

// Where it goes, as the order itself tells it.
function ownAddress(order: OrderDto): CustomerAddressDto[] {
  const { addressId, addressText, lat, lng } = order;
  if (!addressId || !addressText) return [];
  return [
    {
      id: addressId,
      label: null,
      fullText: addressText,
      district: order.addressDistrict,
      directions: order.addressDirections,
      building: order.addressBuilding,
      floor: order.addressFloor,
      door: order.addressDoor,
      lat,
      lng,
    },
  ];
}

// Its lines follow when the menu is there, and the customer's other addresses when the cloud has answered.
export function editedOrder(order: OrderDto): OrderDraft {
  const { customerId, customerName, customerPhone } = order;
  return {
    ...newOrder({
      ...(customerId && {
        customerId,
        customerName: customerName ?? '',
        customerPhone: customerPhone ?? '',
        addresses: ownAddress(order),
      }),
      ...(order.addressId && { addressId: order.addressId }),
      repeatOrder: order,
    }),
    channel: order.channel === 'WALK_IN' ? 'WALK_IN' : 'PHONE',
    payment: { method: order.paymentMethod, mealCardBrand: order.mealCardBrand, label: order.paymentLabel },
    deliveryFeeKurus: order.deliveryFeeKurus,
    // A pickup has none: when it is delivered after all, it costs what a new delivery does.
    isFeeTyped: order.fulfilmentType === 'DELIVERY',
    discountKurus: order.discountKurus,
    surchargeKurus: order.surchargeKurus,
    note: order.note ?? '',
  };
}

// The name or number of whoever ordered; null while nobody knows.
export const customerLabel = ({ customer, newCustomer }: OrderDraft) =>
  prefillCallerLabel(
    customer
      ? { customerName: customer.name, customerPhone: customer.phone }
      : { inlineCustomer: newCustomer },
  );

// Whoever is on the telephone is asked for their name first.
export const isOrderBegun = (draft: OrderDraft) =>
  draft.lines.length > 0 ||
  customerLabel(draft) !== null ||
  draft.customerQuery.trim() !== '' ||
  draft.newCustomer.addressText.trim() !== '' ||
  draft.note.trim() !== '';

// Only a delivery costs one.
export const effectiveFeeKurus = ({ fulfilment, deliveryFeeKurus }: OrderDraft) =>
  fulfilment === 'DELIVERY' ? deliveryFeeKurus : 0;

// Null: the discount is larger than the bill.
export function totalsOf(draft: OrderDraft): OrderTotals | null {
  const { lines, discountKurus, surchargeKurus } = draft;
  try {
    return cartTotals(lines, effectiveFeeKurus(draft), discountKurus, surchargeKurus);
  } catch {
    return null;
  }
}

export const quickCreateReady = ({ newCustomer }: OrderDraft) =>
  newCustomer.isOpen && isNewCustomerComplete(newCustomer);

export function hasDeliveryAddress(draft: OrderDraft): boolean {
  if (draft.fulfilment !== 'DELIVERY') return true;
  if (draft.customer) return draft.addressId !== null;
  return quickCreateReady(draft) && draft.newCustomer.addressText.trim() !== '';
}
