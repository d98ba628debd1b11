/*
 * Creates and deletes customer addresses in the cloud so that a repeated try does no harm. A
 * creation is given three steps, to make, find and change the row, because an answer can get lost
 * after the cloud has saved it. A deletion counts as done if the address no longer exists.
 */
import { apiRequest } from '@screens/base/api';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import {
  type CustomerAddressDto,
  type CustomerAddressInput,
  customerAddressDtoSchema,
  customerDtoSchema,
} from '@shared/domain/customers/customer';

/**
 * Encoding keeps an id within one path segment, even if it contains a slash.
 */
const customerPath = (id: string) => `/customers/${encodeURIComponent(id)}`;
const addressPath = (id: string) => `/customers/addresses/${encodeURIComponent(id)}`;

const GONE = 404;

// For a new address of this customer; `known` are those that staff saw while they typed it.
export function addressCreation(customerId: string) {
  // Made once per addressCreation and shared by all calls of the returned function, so repeated
  // tries belong to the same new address.
  const createOne = createsOneRow<CustomerAddressDto>();
  const path = customerPath(customerId);

  return (input: CustomerAddressInput, known: readonly CustomerAddressDto[]) => {
    // The text alone is not enough: if a known address a1 already reads 'Moda Cad.', only a row
    // with that text and another id can be the new one.
    const isIt = ({ id, fullText }: CustomerAddressDto) =>
      fullText === input.fullText && known.every((address) => address.id !== id);

    async function find(): Promise<CloudAnswer<CustomerAddressDto | undefined>> {
      // A failed read is passed on as a failure, distinct from a successful one that finds
      // nothing.
      const now = await sendCloud('GET', path, undefined, customerDtoSchema);
      return now.ok ? { ok: true, data: now.data.addresses.find(isIt) } : now;
    }

    return createOne({
      make: () => sendCloud('POST', `${path}/addresses`, input, customerAddressDtoSchema),
      find,
      change: ({ id }) => sendCloud('PATCH', addressPath(id), input, customerAddressDtoSchema),
    });
  };
}

// Another till, or a press whose answer got lost, may have done it already.
export async function deleteAddress(id: string): Promise<{ ok: true } | { ok: false; errorKey: string }> {
  const answer = await apiRequest('DELETE', addressPath(id));
  return !answer.ok && answer.status === GONE ? { ok: true } : answer;
}
