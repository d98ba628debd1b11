/*
 * Builds a complete order out of what was entered at this computer, without asking the cloud or
 * reading the database. The caller brings the priced items, the totals and the customer, if one is
 * known; name, phone and address are then settled by two helpers, where typed details go before
 * known ones. Nothing here is stored or sent, and the same input gives the same order, as the time
 * comes in with it.
 */
import { customerDtoSchema, normalizeAddressDetail } from '@shared/domain/customers/customer';
import type { OrderTotals } from '@shared/domain/money/order-totals';
import type { CreateOrderInput } from '@shared/domain/orders/create-order';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { initialStatus } from '@shared/domain/vocabulary/order-status';
import type * as z from 'zod';

/**
 * `placedAt` must be a time that Date.parse understands. The business date, the creation time and,
 * for an order accepted at once, the acceptance time come from it, so they can't disagree.
 */
export type TakenOrder = CreateOrderInput & { placedAt: string };

// What an order copies of its customer.
export const knownCustomerSchema = customerDtoSchema.pick({
  id: true,
  name: true,
  phone: true,
  addresses: true,
});
export type KnownCustomer = z.infer<typeof knownCustomerSchema>;

// The order as it stands until the cloud has it: with the names and prices that this computer knows, and without what
// only the cloud can tell. `knownCustomer` is the one that the order names by id.
export function synthesizeDto(
  input: TakenOrder,
  items: OrderItemDto[],
  totals: OrderTotals,
  knownCustomer: KnownCustomer | null,
): OrderDto {
  // The id made here becomes the order's own. The store replaces rows by id, so the cloud's copy
  // has to carry the same one to take this order's place instead of standing beside it.
  const { clientGeneratedId, placedAt, channel } = input;
  const status = initialStatus(channel);
  // Order matters where objects are spread: the fees and the discount stand after `totals`, so the
  // input's values win. `?? null` keeps a field that was left out, since JSON.stringify would drop
  // an undefined one.
  return {
    id: clientGeneratedId,
    dailyNumber: 0,
    orderDate: istanbulBusinessDate(Date.parse(placedAt)),
    channel,
    status,
    fulfilmentType: input.fulfilmentType,
    paymentMethod: input.paymentMethod,
    mealCardBrand: input.mealCardBrand ?? null,
    paymentLabel: input.paymentLabel ?? null,

    platform: null,
    platformAccountId: null,
    platformBrand: null,
    externalId: null,
    deliveredByPlatform: false,
    needsAttention: false,
    cancelledBy: null,

    tableId: input.tableId ?? null,
    tableName: null,
    customerId: input.customerId ?? null,
    ...customerOf(input, knownCustomer),
    customerOrderCount: null,
    addressId: input.addressId ?? null,
    ...addressOf(input, knownCustomer),
    distanceMeters: null,
    etaMinutes: null,

    note: input.note ?? null,
    cancelReason: null,
    cancelRequestedAt: null,
    cancelRequestReason: null,

    ...totals,
    deliveryFeeKurus: input.deliveryFeeKurus,
    discountKurus: input.discountKurus,
    surchargeKurus: input.surchargeKurus,
    guestCount: input.guestCount ?? null,
    tableCharges: null,

    courierId: null,
    courierName: null,
    courierSettlement: null,

    createdAt: placedAt,
    acceptedAt: status === 'ACCEPTED' ? placedAt : null,
    readyAt: null,
    assignedAt: null,
    pickedUpAt: null,
    deliveredAt: null,
    cancelledAt: null,
    paidAt: null,
    editedAt: null,
    editedByName: null,
    updatedAt: null,
    items,
  };
}

function customerOf({ customer }: CreateOrderInput, knownCustomer: KnownCustomer | null) {
  // A typed customer counts as a whole: the name and phone of the known one are never mixed in.
  if (!customer) {
    return { customerName: knownCustomer?.name ?? null, customerPhone: knownCustomer?.phone ?? null };
  }
  // Masked platform numbers and foreign ones have no such form and stay as typed.
  const phone = normalizeTurkishPhone(customer.phone).e164 ?? customer.phone;
  return { customerName: customer.name, customerPhone: phone };
}

/**
 * Unlike name and phone, the address may still come from the known customer when one was typed
 * without an address.
 */
function addressOf({ customer, addressId }: CreateOrderInput, knownCustomer: KnownCustomer | null) {
  // An `addressId` that the known customer doesn't have finds nothing, and the text, district,
  // directions and coordinates become null.
  const address = customer?.address ?? knownCustomer?.addresses.find(({ id }) => id === addressId);
  return {
    addressText: address?.fullText ?? null,
    addressDistrict: address?.district ?? null,
    addressDirections: address?.directions ?? null,
    addressBuilding: normalizeAddressDetail(address?.building),
    addressFloor: normalizeAddressDetail(address?.floor),
    addressDoor: normalizeAddressDetail(address?.door),
    lat: address?.lat ?? null,
    lng: address?.lng ?? null,
  };
}
