import { callerPhoneText } from '@screens/base/format';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import type { Caller, IncomingCallPush } from '@shared/domain/calls/calls';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';

// What the order screen is told of a caller.

// The number as staff would type it; empty when the caller hides it.
export const callerPhoneSeed = ({ phone }: IncomingCallPush) => callerPhoneText(phone) ?? '';

export const knownCallerPrefill = (
  { id, phone }: IncomingCallPush,
  customer: Caller,
  addresses: readonly CustomerAddressDto[],
  addressId: string | null,
): OrderPrefill => ({
  customerId: customer.id,
  customerName: customer.name ?? '',
  customerPhone: phone.e164 ?? phone.raw,
  addresses,
  ...(addressId && { addressId }),
  callLogId: id,
});

export function unknownCallerPrefill(call: IncomingCallPush): OrderPrefill {
  const phone = callerPhoneSeed(call);
  return { ...(phone && { inlineCustomer: { name: '', phone } }), callLogId: call.id };
}

// For an order that opens by itself when the phone rings.
export function callAutoOpenPrefill(call: IncomingCallPush): OrderPrefill {
  const { customer } = call;
  if (!customer) return unknownCallerPrefill(call);
  const { addresses } = customer;
  return knownCallerPrefill(call, customer, addresses, addresses[0]?.id ?? null);
}
