import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import type { InlineCustomerInput } from '@shared/domain/orders/create-order';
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
  // A customer to write down with the order.
  inlineCustomer?: Pick<InlineCustomerInput, 'name' | 'phone' | 'address'>;
  // The call that the order answers.
  callLogId?: string;
  // Its lines and its way of delivery are taken over.
  repeatOrder?: OrderDto;
};

// Null: nothing is known of who ordered.
export function prefillCallerLabel(prefill: OrderPrefill | null): string | null {
  const { customerName, inlineCustomer, customerPhone } = prefill ?? {};
  const names = [customerName, inlineCustomer?.name, inlineCustomer?.phone].map((name) => name?.trim());
  return names.find(Boolean) ?? (displayPhone(customerPhone?.trim() ?? '') || null);
}
