import type { Translate } from '@core/translate';
import {
  type AddressDetail,
  type AddressDetails,
  addressDetailsLine,
  normalizeAddressDetail,
} from '@shared/domain/customers/customer';

// Building, floor and door stand apart from the address, which the map search rewrites.

export type AddressDetailsDraft = Record<AddressDetail, string>;

export const EMPTY_ADDRESS_DETAILS: Readonly<AddressDetailsDraft> = { building: '', floor: '', door: '' };

export const addressDetailsDraft = ({ building, floor, door }: AddressDetails): AddressDetailsDraft => ({
  building: building ?? '',
  floor: floor ?? '',
  door: door ?? '',
});

export const addressDetailsText = (details: AddressDetails, t: Translate) =>
  addressDetailsLine(details, {
    labels: {
      building: t('addressDetails.building'),
      floor: t('addressDetails.floor'),
      door: t('addressDetails.door'),
    },
  });

// An address is kept by its text: without it, whatever else was typed would be lost.
export const isTextMissing = (text: string, others: readonly string[]) =>
  !text.trim() && others.some((other) => other.trim());

// For a stored address: null clears what stands there.
export const addressDetailsPatch = ({ building, floor, door }: AddressDetailsDraft) => ({
  building: normalizeAddressDetail(building),
  floor: normalizeAddressDetail(floor),
  door: normalizeAddressDetail(door),
});

// For a new address: only what was filled in.
export function addressDetailsPayload(draft: AddressDetailsDraft): Partial<AddressDetailsDraft> {
  const { building, floor, door } = addressDetailsPatch(draft);
  return { ...(building && { building }), ...(floor && { floor }), ...(door && { door }) };
}
