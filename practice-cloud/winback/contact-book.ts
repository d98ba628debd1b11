import { newId } from '@shared/domain/ids/new-id';
import type { CustomerContactDto, CustomerContactKind } from '@shared/records/winback/customer-contacts';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

// Who was written to, and who wants no messages; the newest word of a customer counts.
export const contacts = perRestaurant((): CustomerContactDto[] => []);

// `staffId` null: the customer did it, or the cloud wrote by itself.
export function addContact(
  restaurant: Restaurant,
  customerId: string,
  kind: CustomerContactKind,
  staffId: string | null,
  at = new Date(),
): CustomerContactDto {
  const contact = { id: newId(), customerId, kind, staffId, createdAt: at.toISOString() };
  contacts(restaurant).push(contact);
  return contact;
}

export function standingOf(restaurant: Restaurant, customerId: string) {
  const theirs = contacts(restaurant).filter((contact) => contact.customerId === customerId);
  const choice = theirs.findLast(({ kind }) => kind !== 'WINBACK_MESSAGE');
  const optedOut = choice?.kind === 'OPT_OUT';
  return {
    lastContactAt: theirs.findLast(({ kind }) => kind === 'WINBACK_MESSAGE')?.createdAt ?? null,
    optedOut,
    optedOutByCustomer: optedOut && choice.staffId === null,
  };
}
