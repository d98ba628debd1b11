/*
 * Turns an order's address fields into what the card shows. Blank fields become null first, and
 * each later step takes null to mean that there is nothing to show. The district is left out when
 * the address already names it.
 */
import { addressDetailsText } from '@core/customers/address-details';
import type { Translate } from '@core/translate';
import { formatEta } from '@screens/maps/format-eta';
import { orderAddressDetails } from '@shared/domain/customers/customer';
import type { OrderDto } from '@shared/domain/orders/order';
import { lowerTr } from '@shared/domain/text/lower-tr';

export type PeekAddress = Pick<
  OrderDto,
  | 'addressText'
  | 'addressDistrict'
  | 'addressDirections'
  | 'addressBuilding'
  | 'addressFloor'
  | 'addressDoor'
  | 'etaMinutes'
  | 'distanceMeters'
>;

export type PeekContent = {
  address: string;
  details: string | null;
  meta: readonly { kind: 'district' | 'directions' | 'route'; value: string }[];
};

const clean = (text: string | null) => text?.trim() || null;

/**
 * Run before the pattern is built, so that "M.rkez" doesn't match "Merkez" and the brackets of
 * "Merkez (Elazığ)" are taken as they are.
 */
const escapeRegExp = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

// As a whole word: "Moda" is not named by "Modacı Sokak".
export function namesDistrict(address: string, district: string): boolean {
  // Both sides are lowered the Turkish way, or "KADIKÖY" would not match "kadıköy". Lookarounds
  // stand in for \b, which counts ı as no letter and finds no edge after a closing bracket.
  const word = escapeRegExp(lowerTr(district));
  return new RegExp(`(?<![\\p{L}\\p{N}])${word}(?![\\p{L}\\p{N}])`, 'u').test(lowerTr(address));
}

// Null: the order has no address.
export function addressPeekContent(source: PeekAddress, t: Translate, language: string): PeekContent | null {
  const address = clean(source.addressText);
  if (!address) return null;
  const district = clean(source.addressDistrict);
  const values = {
    district: district && namesDistrict(address, district) ? null : district,
    directions: clean(source.addressDirections),
    route: formatEta(source.etaMinutes, source.distanceMeters, language),
  };
  return {
    address,
    details: addressDetailsText(orderAddressDetails(source), t),
    meta: (['district', 'directions', 'route'] as const).flatMap((kind) => {
      const value = values[kind];
      return value ? { kind, value } : [];
    }),
  };
}
