/*
 * Writes a customer to the cloud: saves, creates, erases and archives. Saving and creating each
 * hand out a function that remembers what earlier presses have achieved, so one has to serve all
 * presses of a dialog. The customer goes first and the addresses follow, as they need the
 * customer's id. A refused customer ends the press, while a refused address is only told in
 * `errorKey`. Where an answer got lost, what the cloud now holds decides whether the work was
 * done.
 */
import { type AddressDraft, addressInput } from '@core/customers/address-drafts';
import { type CustomerFields, customerChanges, customerFields } from '@core/customers/customer-changes';
import { apiRequest } from '@screens/base/api';
import { rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import { customerPath, GONE } from '@screens/base/customer-addresses';
import { orDoneAnyway } from '@screens/base/done-anyway';
import type { Refusable, Refused } from '@screens/base/refusable';
import { type CustomerDto, type CustomerPatch, customerDtoSchema } from '@shared/domain/customers/customer';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { addressWriting } from './write-addresses';

// The customer is written down; `errorKey` tells of an address that is not.
type Written = { ok: true; writtenId: string; errorKey: string | null };

// As the cloud writes it.
const storedPhone = (phone: string) => normalizeTurkishPhone(phone).e164 ?? phone;

/**
 * True when the patch would change nothing in `now`. Fields that the patch leaves out are taken
 * from `now`, so { note: 'x' } holds for each customer with that note, whatever the name.
 */
const holds = (now: CustomerDto, { phone = now.phone, ...patch }: CustomerPatch) =>
  customerChanges(now, { ...customerFields(now), ...patch, phone: storedPhone(phone) }) === null;

// One for each opened customer, who is read again meanwhile.
export function customerSaving() {
  // Gathers the patches that have gone through, since the next `read` may still be older than they
  // are.
  let written: CustomerPatch = {};
  // `lat` and `lng` are given in any case, also as null after a lost pick.
  const writeAddresses = addressWriting((draft) => ({
    ...addressInput(draft),
    lat: draft.lat,
    lng: draft.lng,
  }));

  return async (
    read: CustomerDto,
    typed: CustomerFields,
    drafts: readonly AddressDraft[],
  ): Promise<Written | Refused> => {
    // With 'Ali' read, 'Can' written and 'Can' typed there is no patch, so a press after a refused
    // address sends only addresses.
    const stored = { ...read, ...written };
    const patch = customerChanges(stored, typed);
    if (patch) {
      const path = customerPath(stored.id);
      const sent = await apiRequest('PATCH', path, patch);
      const answer = await orDoneAnyway(sent, path, customerDtoSchema, (now) => holds(now, patch));
      // Leaves before `written` grows, so the next press tries the same fields again.
      if (!answer.ok) return answer;
      written = { ...written, ...patch };
    }
    return { ok: true, writtenId: stored.id, errorKey: await writeAddresses(stored, drafts) };
  };
}

// One for each new customer: when the answer got lost, the same press finds who was written down, in place of being told
// that the number is taken.
export function customerCreation() {
  const createOne = createsOneRow<CustomerDto>();
  const writeAddresses = addressWriting(addressInput);
  // Set as soon as the customer exists and before the addresses are tried. A press after a refused
  // address then changes this customer and does not create a second one.
  let added: CustomerDto | null = null;

  return async (typed: CustomerFields, drafts: readonly AddressDraft[]): Promise<Written | Refused> => {
    const [name, phone, note] = [typed.name, typed.phone, typed.note].map((text) => text.trim());
    // A note of blanks is trimmed to '', and spreading that adds no `note` at all.
    const input = { name, phone, ...(note && { note }) };
    async function change(written: CustomerDto): Promise<CloudAnswer<CustomerDto>> {
      // Nothing differs, as when only an address is left over, so no request is sent.
      if (holds(written, typed)) return { ok: true, data: written };
      const path = customerPath(written.id);
      const sent = await apiRequest('PATCH', path, customerChanges(written, typed));
      const answer = await orDoneAnyway(sent, path, customerDtoSchema, (now) => holds(now, typed));
      // What was not typed, such as id and addresses, stays from `written`. The phone takes its
      // stored form, as the cloud would answer it.
      return answer.ok
        ? { ok: true, data: { ...written, ...typed, phone: storedPhone(typed.phone) } }
        : answer;
    }
    const answer = added
      ? await change(added)
      : await createOne({
          make: () => sendCloud('POST', '/customers', input, customerDtoSchema),
          find: () => findWritten(typed),
          change,
        });
    if (!answer.ok) return answer;
    added = answer.data;
    return { ok: true, writtenId: added.id, errorKey: await writeAddresses(added, drafts) };
  };
}

async function findWritten({ name, phone }: CustomerFields): Promise<CloudAnswer<CustomerDto | undefined>> {
  const now = await sendCloud('GET', '/customers/snapshot', undefined, rowsOf(customerDtoSchema));
  // Number and name must both match, since the same number under another name may be somebody
  // else's. Finding nobody is still an ok answer, with undefined as its data.
  const isIt = (customer: CustomerDto) =>
    customer.phone === storedPhone(phone) && customer.name === name.trim();
  return now.ok ? { ok: true, data: now.data.find(isIt) } : now;
}

// Somebody who is gone already counts as erased.
export async function eraseCustomer({ id }: CustomerDto): Promise<Refusable> {
  const answer = await apiRequest('DELETE', customerPath(id));
  if (answer.ok || answer.status === GONE) return { ok: true };
  // A refusal that did arrive is final; only a missing answer calls for a look.
  if (!isUnanswered(answer)) return answer;
  const look = await apiRequest('GET', customerPath(id));
  // Only GONE shows that the erasing went through. If the customer is still there, or the look
  // fails too, the first answer stands.
  return !look.ok && look.status === GONE ? { ok: true } : answer;
}

// Out of the list, or back into it.
export async function archiveCustomer(
  { id }: CustomerDto,
  action: 'archive' | 'restore',
): Promise<Refusable> {
  const path = customerPath(id);
  const answer = await apiRequest('POST', `${path}/${action}`);
  // Done when `archivedAt` fits the action: for 'restore' a null gives false === false, which is
  // true.
  return orDoneAnyway(
    answer,
    path,
    customerDtoSchema,
    ({ archivedAt }) => (archivedAt !== null) === (action === 'archive'),
  );
}
