import { changedFields } from '@core/changed-fields';
import type {
  CustomerAddressDto,
  CustomerAddressInput,
  CustomerAddressPatch,
} from '@shared/domain/customers/customer';
import {
  type AddressDetailsDraft,
  addressDetailsDraft,
  addressDetailsPatch,
  addressDetailsPayload,
} from './address-details';
import type { MapPick } from './new-address';

// The addresses of a customer as staff edit them: all at once, and stored when the whole is saved.

export type AddressDraft = AddressDetailsDraft & {
  key: string;
  // Null: not stored yet.
  id: string | null;
  label: string;
  fullText: string;
  district: string;
  directions: string;
  lat: number | null;
  lng: number | null;
  isRemoved: boolean;
};

export const draftOf = (address: CustomerAddressDto): AddressDraft => ({
  ...addressDetailsDraft(address),
  key: address.id,
  id: address.id,
  label: address.label ?? '',
  fullText: address.fullText,
  district: address.district ?? '',
  directions: address.directions ?? '',
  lat: address.lat,
  lng: address.lng,
  isRemoved: false,
});

export const emptyAddressDraft = (key: string, district: string): AddressDraft => ({
  ...addressDetailsDraft({}),
  key,
  id: null,
  label: '',
  fullText: '',
  district,
  directions: '',
  lat: null,
  lng: null,
  isRemoved: false,
});

export const withMapPick = (
  draft: AddressDraft,
  { fullText, district, lat, lng }: MapPick,
): AddressDraft => ({
  ...draft,
  fullText,
  lat,
  lng,
  district: district || draft.district,
});

// Only what was filled in.
export function addressInput(draft: AddressDraft): CustomerAddressInput {
  const { lat, lng } = draft;
  const [label, district, directions] = [draft.label, draft.district, draft.directions].map((text) =>
    text.trim(),
  );
  return {
    fullText: draft.fullText.trim(),
    ...(label && { label }),
    ...(district && { district }),
    ...(directions && { directions }),
    ...addressDetailsPayload(draft),
    ...(lat !== null && lng !== null && { lat, lng }),
  };
}

// An empty text clears what is stored.
const addressPatch = (draft: AddressDraft): CustomerAddressPatch => ({
  fullText: draft.fullText.trim(),
  label: draft.label.trim(),
  district: draft.district.trim(),
  directions: draft.directions.trim(),
  ...addressDetailsPatch(draft),
  lat: draft.lat,
  lng: draft.lng,
});

export type AddressChange =
  | { kind: 'add' }
  | { kind: 'change'; id: string; body: CustomerAddressPatch }
  | { kind: 'remove'; id: string };

function changesOf(before: AddressDraft | undefined, draft: AddressDraft): CustomerAddressPatch {
  const patch = addressPatch(draft);
  const changed = changedFields(before ? addressPatch(before) : {}, patch);
  const { fullText, lat, lng } = patch;
  // A point on the map belongs to its text.
  const isMoved = ['fullText', 'lat', 'lng'].some((field) => field in changed);
  return isMoved ? { ...changed, fullText, lat, lng } : changed;
}

// `before` is what the cloud was known to hold. What staff left alone isn't sent, so that it stays as another till may have
// changed it meanwhile.
export function addressChange(before: AddressDraft | undefined, draft: AddressDraft): AddressChange | null {
  const { id, isRemoved } = draft;
  if (isRemoved) return id === null ? null : { kind: 'remove', id };
  if (!draft.fullText.trim()) return null;
  if (id === null) return { kind: 'add' };
  const body = changesOf(before, draft);
  return Object.keys(body).length > 0 ? { kind: 'change', id, body } : null;
}
