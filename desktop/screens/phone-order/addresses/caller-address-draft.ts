/*
 * Holds what staff type for a new address and turns it into what the cloud accepts. Picking a
 * place sets the text and the point together, and the point is dropped separately once the text no
 * longer fits. Every change yields a new draft; trimming waits until the payload is built, so
 * typing is not disturbed.
 */
import {
  type AddressDetailsDraft,
  addressDetailsPayload,
  EMPTY_ADDRESS_DETAILS,
  isTextMissing,
} from '@core/customers/address-details';
import type { PickedPlace } from '@screens/maps/address-search/use-address-search';
import type { CustomerAddressInput } from '@shared/domain/customers/customer';

export const DEFAULT_DISTRICT = 'Merkez';

export type CallerAddressDraft = {
  label: string;
  district: string;
  text: string;
  // Of the picked place, until the text leaves it.
  point: { lat: number; lng: number } | null;
  details: AddressDetailsDraft;
  notes: string;
};

export const emptyCallerAddressDraft = (label: string): CallerAddressDraft => ({
  label,
  district: DEFAULT_DISTRICT,
  text: '',
  point: null,
  details: EMPTY_ADDRESS_DETAILS,
  notes: '',
});

// The map's district only fills a gap: staff know theirs better.
export const withPickedAddress = (
  draft: CallerAddressDraft,
  { fullText, district, lat, lng }: PickedPlace,
): CallerAddressDraft => ({
  ...draft,
  text: fullText,
  point: { lat, lng },
  district: draft.district.trim() ? draft.district : (district ?? draft.district),
});

export const withoutPickedPoint = (draft: CallerAddressDraft): CallerAddressDraft => ({
  ...draft,
  point: null,
});

/**
 * Label and district are left out of the check because a new draft already has them filled in.
 */
export const lacksText = ({ text, details, notes }: CallerAddressDraft) =>
  isTextMissing(text, [notes, ...Object.values(details)]);

// Null while the address itself is missing.
export function callerAddressPayload(draft: CallerAddressDraft): CustomerAddressInput | null {
  const fullText = draft.text.trim();
  if (!fullText) return null;
  const label = draft.label.trim();
  const district = draft.district.trim();
  const directions = draft.notes.trim();
  // Blank optional values are left out, not sent as empty text: spreading '' or a null point adds
  // no property. A district of ' ' therefore gives no district at all.
  return {
    fullText,
    ...(label && { label }),
    ...(district && { district }),
    ...(directions && { directions }),
    ...addressDetailsPayload(draft.details),
    ...draft.point,
  };
}
