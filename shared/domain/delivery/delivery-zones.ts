/*
 * Decides whether an address gets delivery and from which basket value. Names and districts are
 * folded and stripped of their usual additions before they are compared, because the same place is
 * written in many ways. evaluateDeliveryZone runs the checks in a fixed order, province, blocked
 * neighbourhoods, then distance tiers, and the first that fails gives the refusal. The functions
 * keep no state, and the tiers must come sorted by rising distance.
 */
import type { DeliveryTier } from '@shared/domain/pricing/delivery-fees';
import { foldTr } from '@shared/domain/text/fold-tr';
import { trimmedText } from '@shared/fields/texts';
import { latitude, longitude } from '@shared/fields/values';
import * as z from 'zod';

/**
 * evaluateDeliveryZone gives the last three; it never returns "address_needed".
 */
export const DELIVERY_REFUSALS = ['address_needed', 'out_of_area', 'blocked_area', 'out_of_range'] as const;
export type DeliveryRefusal = (typeof DELIVERY_REFUSALS)[number];

export const BLOCKED_NEIGHBOURHOODS_MAX = 200;

// Picked on a map, or typed by hand and then without a place id and position.
export const blockedNeighbourhoodSchema = z.object({
  name: trimmedText(2, 80),
  district: trimmedText(0, 80).nullable(),
  city: trimmedText(0, 80).nullable(),
  placeId: z.string().max(300).nullable(),
  lat: latitude.nullable(),
  lng: longitude.nullable(),
});
export type BlockedNeighbourhood = z.infer<typeof blockedNeighbourhoodSchema>;

export type DeliveryPlace = {
  inProvince: boolean;
  neighbourhood: string | null;
  district: string | null;
  city: string | null;
  fullText: string;
  // By road from the shop; null while nobody knows it.
  distanceMeters: number | null;
};

/**
 * The minimum in onlineMinBasketKurus counts only while there are no tiers; otherwise the tiers
 * bring their own.
 */
export type ZoneRules = {
  deliveryTiers: readonly DeliveryTier[];
  blockedNeighbourhoods: readonly BlockedNeighbourhood[];
  onlineMinBasketKurus: number;
};

/**
 * A null refusal means delivery is possible. On a refusal minBasketKurus is the lowest on offer,
 * not the price of a matched tier, and tierUpToMeters stays null.
 */
export type ZoneVerdict = {
  refusal: DeliveryRefusal | null;
  minBasketKurus: number;
  tierUpToMeters: number | null;
  maxDistanceMeters: number | null;
  blockedNeighbourhood: string | null;
};

/**
 * Written in folded form, since they are compared with folded text.
 */
const NEIGHBOURHOOD_WORDS = ['mahallesi', 'mahalle', 'mah', 'mh'];

// "Çamlık Mah." → "camlik"
export function normalizeNeighbourhood(name: string) {
  const folded = foldTr(name);
  // The space before the ending makes it a separate word, so a name that merely ends in these
  // letters keeps them.
  const word = NEIGHBOURHOOD_WORDS.find((ending) => folded.endsWith(` ${ending}`));
  return word ? folded.slice(0, -word.length - 1) : folded;
}

// The centre of a province goes by many names: "Elazığ Merkez", "Elazığ" and "Merkez" are the same district.
export function normalizeDistrict(district: string, city: string | null) {
  const cityWords = foldTr(city ?? '');
  const folded = foldTr(district);
  // Word boundaries protect longer names: the city "van" is not cut out of "vanli".
  const left = cityWords ? folded.replace(new RegExp(`\\b${cityWords}\\b`, 'g'), ' ') : folded;
  return left.replace(/ +/g, ' ').trim() || 'merkez';
}

type InDistrict = Pick<DeliveryPlace, 'district' | 'city'>;

/**
 * An unknown district on either side counts as a match, so a blocked name then refuses the address
 * without further proof.
 */
export const districtsMatch = (place: InDistrict, blocked: InDistrict) =>
  place.district === null ||
  blocked.district === null ||
  normalizeDistrict(place.district, place.city) === normalizeDistrict(blocked.district, blocked.city);

// In the whole address the name counts only before a word for neighbourhood: streets bear the same names.
export function nameMatches(
  place: Pick<DeliveryPlace, 'neighbourhood'>,
  foldedAddress: string,
  blockedName: string,
) {
  const name = normalizeNeighbourhood(blockedName);
  // An empty name would otherwise equal a neighbourhood that also normalizes to nothing.
  if (!name) return false;
  if (place.neighbourhood !== null && normalizeNeighbourhood(place.neighbourhood) === name) return true;
  // Padding the address with spaces lets whole words match at its very start and end too.
  return NEIGHBOURHOOD_WORDS.some((word) => ` ${foldedAddress} `.includes(` ${name} ${word} `));
}

export function findBlockedNeighbourhood(place: DeliveryPlace, blocked: readonly BlockedNeighbourhood[]) {
  const foldedAddress = foldTr(place.fullText);
  return (
    blocked.find((entry) => nameMatches(place, foldedAddress, entry.name) && districtsMatch(place, entry)) ??
    null
  );
}

/**
 * Takes the last tier as the farthest, which holds only for tiers in rising order; null means no
 * limit.
 */
export const maxDeliveryDistanceMeters = (tiers: readonly DeliveryTier[]) => tiers.at(-1)?.upToMeters ?? null;

/**
 * Tiers of 20_000 and 15_000 give 15_000. The length check matters because Math.min of nothing is
 * Infinity.
 */
export const lowestMinBasketKurus = ({
  deliveryTiers,
  onlineMinBasketKurus,
}: Pick<ZoneRules, 'deliveryTiers' | 'onlineMinBasketKurus'>) =>
  deliveryTiers.length > 0
    ? Math.min(...deliveryTiers.map(({ minBasketKurus }) => minBasketKurus))
    : onlineMinBasketKurus;

export function evaluateDeliveryZone(rules: ZoneRules, place: DeliveryPlace): ZoneVerdict {
  const { deliveryTiers, blockedNeighbourhoods, onlineMinBasketKurus } = rules;
  const anywhere = {
    minBasketKurus: lowestMinBasketKurus(rules),
    tierUpToMeters: null,
    maxDistanceMeters: maxDeliveryDistanceMeters(deliveryTiers),
    blockedNeighbourhood: null,
  };
  if (!place.inProvince) return { ...anywhere, refusal: 'out_of_area' };

  const blocked = findBlockedNeighbourhood(place, blockedNeighbourhoods);
  if (blocked) return { ...anywhere, refusal: 'blocked_area', blockedNeighbourhood: blocked.name };

  // Without tiers the restaurant delivers at any distance.
  if (deliveryTiers.length === 0) {
    return { ...anywhere, refusal: null, minBasketKurus: onlineMinBasketKurus };
  }
  const { distanceMeters } = place;
  // The first tier that reaches far enough wins, its edge included: with tiers to 1_000 and 3_000,
  // 1_000 metres takes the first and 1_001 the second. An unknown distance finds no tier and is
  // refused as out of range.
  const tier =
    distanceMeters === null
      ? undefined
      : deliveryTiers.find(({ upToMeters }) => distanceMeters <= upToMeters);
  if (!tier) return { ...anywhere, refusal: 'out_of_range' };
  return {
    ...anywhere,
    refusal: null,
    minBasketKurus: tier.minBasketKurus,
    tierUpToMeters: tier.upToMeters,
  };
}
