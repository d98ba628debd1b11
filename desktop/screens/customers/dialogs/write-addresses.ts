import { type AddressDraft, addressChange, draftOf } from '@core/customers/address-drafts';
import { addressCreation, changeAddress, deleteAddress } from '@screens/base/customer-addresses';
import type { Refusable } from '@screens/base/refusable';
import type {
  CustomerAddressDto,
  CustomerAddressInput,
  CustomerDto,
} from '@shared/domain/customers/customer';

// For all presses of one dialog: after a refusal the next one sends only what is still missing.
export function addressWriting(inputOf: (draft: AddressDraft) => CustomerAddressInput) {
  const creations = new Map<string, ReturnType<typeof addressCreation>>();
  const added = new Map<string, CustomerAddressDto>();
  // As they were when the cloud took them.
  const taken = new Map<string, AddressDraft>();

  async function add({ id, addresses }: CustomerDto, draft: AddressDraft): Promise<Refusable> {
    const create = creations.get(draft.key) ?? addressCreation(id);
    creations.set(draft.key, create);
    const answer = await create(inputOf(draft), [...addresses, ...added.values()]);
    if (answer.ok) added.set(draft.key, answer.data);
    return answer;
  }

  async function write(customer: CustomerDto, draft: AddressDraft): Promise<Refusable> {
    const id = draft.id ?? added.get(draft.key)?.id ?? null;
    const stored = customer.addresses.find((address) => address.id === id);
    const change = addressChange(taken.get(draft.key) ?? (stored && draftOf(stored)), { ...draft, id });
    if (!change) return { ok: true };
    if (change.kind === 'add') return add(customer, draft);
    if (change.kind === 'remove') return deleteAddress(customer.id, change.id);
    return changeAddress(customer.id, change.id, change.body);
  }

  // One after the other. A refused one keeps nobody from the next; its error is the answer.
  return async (customer: CustomerDto, drafts: readonly AddressDraft[]): Promise<string | null> => {
    let errorKey: string | null = null;
    for (const draft of drafts.filter((each) => taken.get(each.key) !== each)) {
      const answer = await write(customer, draft);
      if (answer.ok) taken.set(draft.key, draft);
      else errorKey = answer.errorKey;
    }
    return errorKey;
  };
}
