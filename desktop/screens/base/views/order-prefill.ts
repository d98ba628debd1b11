import type { CustomerAddressDto, CustomerAddressInput } from '@shared/domain/customers/customer';
import type { OrderDto } from '@shared/domain/orders/order';
import { displayPhone } from '../format';

// What is known of an order before its screen opens.
export type OrderPrefill = {
  customerId?: string;
  customerName?: string;
  // E.164, or the number as the telephone gave it.
  customerPhone?: string;
  addresses?: readonly CustomerAddressDto[];
  // The address chosen at the start.
  addressId?: string;
  // A new customer, who is written down together with the order. The name may still be missing.
  inlineCustomer?: { name: string; phone: string; address?: CustomerAddressInput };
  // The call that the order answers.
  callLogId?: string;
  // Its lines are taken over, and whether it was picked up.
  repeatOrder?: OrderDto;
};

// Null: nothing is known of who ordered.
export function prefillCallerLabel(prefill: OrderPrefill | null): string | null {
  const { customerName, inlineCustomer, customerPhone } = prefill ?? {};
  const names = [customerName, inlineCustomer?.name, inlineCustomer?.phone].map((name) => name?.trim());
  return names.find(Boolean) ?? (displayPhone(customerPhone?.trim() ?? '') || null);
}
