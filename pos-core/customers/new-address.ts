import type { CustomerAddressInput } from '@shared/domain/customers/customer';
import { type AddressDetailsDraft, addressDetailsPayload } from './address-details';
import { editKeepsPick } from './address-search';

// What the map search gave for a picked suggestion.
export type MapPick = {
  fullText: string;
  district: string | null;
  city: string | null;
  lat: number;
  lng: number;
};

// An address that somebody else proposes, such as that of an earlier call.
export type AddressSeed = Partial<
  Record<'fullText' | 'label' | 'district' | 'directions' | keyof AddressDetailsDraft, string | null>
>;

type NewAddress = {
  text: string;
  pick: MapPick | null;
  seed: AddressSeed | null;
  details: AddressDetailsDraft;
  directions?: string;
};

// The address of a customer who is created together with an order.
export function quickCreateAddressInput(address: NewAddress): CustomerAddressInput {
  const { text, pick, seed, details } = address;
  const label = seed?.label;
  // The way to one address leads to no other.
  const place = seed?.fullText && editKeepsPick(seed.fullText, text) ? seed : null;
  const district = pick?.district ?? place?.district;
  const directions = address.directions?.trim() ?? place?.directions;
  return {
    fullText: text.trim(),
    ...(label && { label }),
    ...(district && { district }),
    ...(directions && { directions }),
    ...(pick && { lat: pick.lat, lng: pick.lng }),
    ...addressDetailsPayload(details),
  };
}
