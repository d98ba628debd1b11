/*
 * Creates, changes and deletes a customer's addresses so that a lost answer neither doubles a row
 * nor passes for a failure when the change went through. In doubt, the whole customer is read
 * again and the wished result is looked for among the addresses. Creation remembers a lost press
 * inside the function that `addressCreation` returns, so a form must keep using that same function
 * between presses.
 */
import {
  type CustomerAddressDto,
  type CustomerAddressInput,
  type CustomerAddressPatch,
  customerAddressDtoSchema,
  customerDtoSchema,
} from '@shared/domain/customers/customer';
import * as z from 'zod';
import { apiRequest } from './api';
import { type CloudAnswer, sendCloud } from './cloud-send';
import { createsOneRow } from './creates-one-row';
import { orDoneAnyway } from './done-anyway';
import type { Refusable } from './refusable';

export const customerPath = (id: string) => `/customers/${encodeURIComponent(id)}`;
const addressPath = (id: string) => `/customers/addresses/${encodeURIComponent(id)}`;

export const GONE = 404;

// For a new address of this customer; `known` are those that staff saw while they typed it.
export function addressCreation(customerId: string) {
  const createOne = createsOneRow<CustomerAddressDto>();
  const path = customerPath(customerId);

  return (input: CustomerAddressInput, known: readonly CustomerAddressDto[]) => {
    // The text alone would also match an older address with the same wording, so whatever is in
    // `known` does not count.
    const isIt = ({ id, fullText }: CustomerAddressDto) =>
      fullText === input.fullText && known.every((address) => address.id !== id);

    async function find(): Promise<CloudAnswer<CustomerAddressDto | undefined>> {
      const now = await sendCloud('GET', path, undefined, customerDtoSchema);
      return now.ok ? { ok: true, data: now.data.addresses.find(isIt) } : now;
    }

    return createOne({
      make: () => sendCloud('POST', `${path}/addresses`, input, customerAddressDtoSchema),
      find,
      // `found` is the row of the earlier press, `input` what the form holds now. The body of the
      // PATCH answer is not used, so the row is put together from these two.
      async change(found) {
        const answer = await sendCloud('PATCH', addressPath(found.id), input, z.unknown());
        return answer.ok ? { ok: true, data: { ...found, ...input } } : answer;
      },
    });
  };
}

export async function changeAddress(
  customerId: string,
  id: string,
  patch: CustomerAddressPatch,
): Promise<Refusable> {
  const answer = await apiRequest('PATCH', addressPath(id), patch);
  return orDoneAnyway(answer, customerPath(customerId), customerDtoSchema, ({ addresses }) => {
    const now: Partial<Record<string, unknown>> | undefined = addresses.find((address) => address.id === id);
    // Empty, null and missing count as equal: a field cleared with '' is met by a cloud that keeps
    // null. If the address is gone, `now` is undefined and no field matches.
    return Object.entries(patch).every(([field, value]) => now && (now[field] || null) === (value || null));
  });
}

export async function deleteAddress(customerId: string, id: string): Promise<Refusable> {
  // Only an unanswered call leads to a new read here. A 404 is a refusal and comes back unchanged,
  // to be judged below.
  const answer = await orDoneAnyway(
    await apiRequest('DELETE', addressPath(id)),
    customerPath(customerId),
    customerDtoSchema,
    ({ addresses }) => addresses.every((address) => address.id !== id),
  );
  // Another till has removed it already.
  return !answer.ok && answer.status === GONE ? { ok: true } : answer;
}
