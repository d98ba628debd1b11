import type { CallLogRow } from '@shared/domain/calls/calls';

// The customer directory shows calls and customers, which are read apart from each other.

type Call = Pick<CallLogRow, 'customerId' | 'customerName'>;

export type CallCustomer<Customer> =
  | { kind: 'unknown' }
  // Known to the cloud, but newer than the customers on the screen.
  | { kind: 'pending'; name: string | null }
  | { kind: 'known'; customer: Customer };

export function callRowCustomer<Customer>(
  { customerId, customerName }: Call,
  byId: ReadonlyMap<string, Customer>,
): CallCustomer<Customer> {
  if (customerId === null) return { kind: 'unknown' };
  const customer = byId.get(customerId);
  return customer === undefined ? { kind: 'pending', name: customerName } : { kind: 'known', customer };
}

export const callsNameUnloadedCustomers = (
  calls: readonly Pick<Call, 'customerId'>[],
  byId: ReadonlyMap<string, unknown>,
) => calls.some(({ customerId }) => customerId !== null && !byId.has(customerId));
