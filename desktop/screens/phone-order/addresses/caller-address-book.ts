/*
 * Keeps staff's changes to a caller's addresses apart from the saved list and merges the two on
 * demand. Each function returns a new book and leaves the old one as it was, which suits React
 * state.
 */
import { withoutAddress } from '@core/customers/address-list';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';

type Addresses = readonly CustomerAddressDto[];

// What staff changed during a call. The saved addresses stay with the call, which may be read again meanwhile.
export type CallerAddressBook = {
  added: Addresses;
  /**
   * Kept even after the cloud has deleted the address, because a saved list read earlier may still
   * contain it.
   */
  removedIds: readonly string[];
  selectedId: string | null;
};

export const initialCallerAddressBook = (saved: Addresses): CallerAddressBook => ({
  added: [],
  removedIds: [],
  selectedId: saved[0]?.id ?? null,
});

export function callerAddresses(saved: Addresses, { added, removedIds }: CallerAddressBook): Addresses {
  // An added address may also appear in a newly read saved list, and then the saved one wins:
  // saved a, b with added b, c gives a, b, c.
  const savedIds = saved.map(({ id }) => id);
  return [...saved, ...added.filter(({ id }) => !savedIds.includes(id))].filter(
    ({ id }) => !removedIds.includes(id),
  );
}

export const withCallerAddressAdded = (
  book: CallerAddressBook,
  address: CustomerAddressDto,
): CallerAddressBook => ({ ...book, added: [...book.added, address], selectedId: address.id });

export function withCallerAddressDeleted(
  saved: Addresses,
  book: CallerAddressBook,
  deletedId: string,
): CallerAddressBook {
  // The list passed here still holds the address to be deleted, so the next selection can be
  // worked out from it.
  const { selectedId } = withoutAddress(callerAddresses(saved, book), book.selectedId, deletedId);
  return {
    added: book.added.filter(({ id }) => id !== deletedId),
    removedIds: [...book.removedIds.filter((id) => id !== deletedId), deletedId],
    selectedId,
  };
}
