import {
  type AddressChange,
  type AddressDraft,
  addressChanges,
  addressInput,
} from '@core/customers/address-drafts';
import { type CustomerFields, customerChanges, customerFields } from '@core/customers/customer-changes';
import { apiRequest } from '@screens/base/api';
import { readCloudOrNull, rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { type CustomerDto, type CustomerPatch, customerDtoSchema } from '@shared/domain/customers/customer';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';

export const customerPath = (id: string) => `/customers/${encodeURIComponent(id)}`;

// The customer is written down; `errorKey` tells of an address that is not.
type Written = { ok: true; errorKey: string | null };
type Refused = { ok: false; status: number; errorKey: string };

const addressPath = (id: string) => `/customers/addresses/${encodeURIComponent(id)}`;

const GONE = 404;

const sendAddress = (customerId: string, change: AddressChange) => {
  if (change.kind === 'add') return apiRequest('POST', `${customerPath(customerId)}/addresses`, change.body);
  if (change.kind === 'remove') return apiRequest('DELETE', addressPath(change.id));
  return apiRequest('PATCH', addressPath(change.id), change.body);
};

// After a lost answer the customer's record tells whether it was written down all the same.
const readCustomer = (id: string) => readCloudOrNull(customerPath(id), customerDtoSchema);

async function hasArrived({ id, addresses }: CustomerDto, change: AddressChange): Promise<boolean> {
  const now = await readCustomer(id);
  if (!now) return false;
  if (change.kind === 'add') {
    const added = now.addresses.filter((address) => addresses.every((known) => known.id !== address.id));
    return added.some(({ fullText }) => fullText === change.body.fullText);
  }
  const address: Partial<Record<string, unknown>> | undefined = now.addresses.find(
    (each) => each.id === change.id,
  );
  if (!address) return change.kind === 'remove';
  return (
    change.kind === 'change' &&
    Object.entries(change.body).every(([field, value]) => (address[field] || null) === (value || null))
  );
}

// One after the other. A refused one keeps nobody from the next.
async function sendAddresses(customer: CustomerDto, changes: readonly AddressChange[]): Promise<Written> {
  let errorKey: string | null = null;
  for (const change of changes) {
    const answer = await sendAddress(customer.id, change);
    // Another till has removed it already.
    const isGone = change.kind === 'remove' && answer.status === GONE;
    if (answer.ok || isGone) continue;
    if (!isUnanswered(answer) || !(await hasArrived(customer, change))) errorKey = answer.errorKey;
  }
  return { ok: true, errorKey };
}

function holds(now: CustomerDto, { phone = now.phone, ...patch }: CustomerPatch): boolean {
  const stored = normalizeTurkishPhone(phone).e164 ?? phone;
  return customerChanges(now, { ...customerFields(now), ...patch, phone: stored }) === null;
}

export async function saveCustomer(
  stored: CustomerDto,
  typed: CustomerFields,
  drafts: readonly AddressDraft[],
): Promise<Written | Refused> {
  const patch = customerChanges(stored, typed);
  if (patch) {
    const answer = await apiRequest('PATCH', customerPath(stored.id), patch);
    const now = isUnanswered(answer) ? await readCustomer(stored.id) : null;
    if (!answer.ok && !(now && holds(now, patch))) return answer;
  }
  return sendAddresses(stored, addressChanges(stored.addresses, drafts));
}

// One for each new customer: when the answer got lost, the same press finds who was written down, in place of being told
// that the number is taken.
export function customerCreation() {
  let isInDoubt = false;

  async function create(typed: CustomerFields): Promise<CloudAnswer<CustomerDto>> {
    const [name, phone, note] = [typed.name, typed.phone, typed.note].map((text) => text.trim());
    const before = isInDoubt ? await findWritten(typed) : null;
    if (before) return { ok: true, data: before };
    const answer = await sendCloud(
      'POST',
      '/customers',
      { name, phone, ...(note && { note }) },
      customerDtoSchema,
    );
    if (!isUnanswered(answer)) return answer;
    isInDoubt = true;
    const written = await findWritten(typed);
    return written ? { ok: true, data: written } : answer;
  }

  return async (typed: CustomerFields, drafts: readonly AddressDraft[]): Promise<Written | Refused> => {
    const answer = await create(typed);
    if (!answer.ok) return answer;
    const filledIn = drafts.filter(({ isRemoved, fullText }) => !isRemoved && fullText.trim());
    return sendAddresses(
      answer.data,
      filledIn.map((draft) => ({ kind: 'add', body: addressInput(draft) })),
    );
  };
}

async function findWritten({ name, phone }: CustomerFields): Promise<CustomerDto | null> {
  const { e164 } = normalizeTurkishPhone(phone);
  const customers = await readCloudOrNull('/customers/snapshot', rowsOf(customerDtoSchema));
  return customers?.find((customer) => customer.phone === e164 && customer.name === name.trim()) ?? null;
}

// Somebody who is gone already counts as erased.
export async function eraseCustomer({ id }: CustomerDto): Promise<{ ok: true } | Refused> {
  const answer = await apiRequest('DELETE', customerPath(id));
  if (answer.ok || answer.status === GONE) return { ok: true };
  if (!isUnanswered(answer)) return answer;
  const look = await apiRequest('GET', customerPath(id));
  return !look.ok && look.status === GONE ? { ok: true } : answer;
}

// Out of the list, or back into it.
export async function archiveCustomer(
  { id }: CustomerDto,
  action: 'archive' | 'restore',
): Promise<{ ok: true } | Refused> {
  const answer = await apiRequest('POST', `${customerPath(id)}/${action}`);
  if (!isUnanswered(answer)) return answer;
  const now = await readCustomer(id);
  const isDone = now !== null && (now.archivedAt !== null) === (action === 'archive');
  return isDone ? { ok: true } : (answer as Refused);
}
