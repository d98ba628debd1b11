import type { OrderPrefill } from '@screens/base/views/order-prefill';
import type { CustomerDto } from '@shared/domain/customers/customer';

// `callLogId`: the call that the order answers.
export const prefillFor = (
  { id, name, phone, addresses }: CustomerDto,
  callLogId?: string,
): OrderPrefill => ({
  customerId: id,
  customerName: name,
  customerPhone: phone,
  addresses,
  ...(addresses[0] && { addressId: addresses[0].id }),
  ...(callLogId && { callLogId }),
});
