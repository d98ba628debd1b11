/*
 * Judges one address against a set of zone rules and words the outcome as a message with a tone.
 * zoneVerdict first settles whether the address lies in the shop's province, as
 * evaluateDeliveryZone takes that as given, and then picks a text by the refusal that comes back.
 * The formatted values are built once and go with whichever text is picked.
 */
import {
  type DeliveryPlace,
  evaluateDeliveryZone,
  type ZoneRules,
} from '@shared/domain/delivery/delivery-zones';
import { formatDistanceTr } from '@shared/domain/delivery/distance';
import { formatKurus } from '@shared/domain/money/kurus';
import { foldTr } from '@shared/domain/text/fold-tr';
import type { Message } from './message';

/**
 * Folding comes first, so the pattern needs only one spelling of the suffix: "İSTANBUL ili" and
 * "İstanbul" end up alike.
 */
const provinceName = (name: string) => foldTr(name).replace(/ ili$/, '');

// "İzmir" and "İZMİR ili"
const isSameProvince = (city: string | null, shopCity: string | null) =>
  Boolean(city && shopCity) && provinceName(city ?? '') === provinceName(shopCity ?? '');

export type TestedPlace = Omit<DeliveryPlace, 'inProvince'> & { isEstimated: boolean };

export type ZoneVerdictText = Message & { tone: 'ok' | 'warn' };

// What a customer with this address would be told.
export function zoneVerdict(
  rules: ZoneRules,
  { isEstimated, ...place }: TestedPlace,
  shopCity: string | null,
): ZoneVerdictText {
  // A missing city on either side counts as another province, so two unknown cities don't match.
  const inProvince = isSameProvince(place.city, shopCity);
  const verdict = evaluateDeliveryZone(rules, { ...place, inProvince });
  const isMeasured = place.distanceMeters !== null;
  const values = {
    distance: isMeasured ? formatDistanceTr(place.distanceMeters ?? 0) : '',
    amount: formatKurus(verdict.minBasketKurus),
    max: verdict.maxDistanceMeters === null ? '' : formatDistanceTr(verdict.maxDistanceMeters),
    name: verdict.blockedNeighbourhood,
  };
  const warn = (key: Message['key']): ZoneVerdictText => ({ tone: 'warn', key, values });
  switch (verdict.refusal) {
    case 'out_of_area':
      return warn('whatsapp.admin.zones.tester.outOfArea');
    case 'blocked_area':
      return warn('whatsapp.admin.zones.tester.blocked');
    case null:
      if (!isMeasured) return { tone: 'ok', key: 'whatsapp.admin.zones.tester.okNoDistance', values };
      return { tone: 'ok', key: `whatsapp.admin.zones.tester.${isEstimated ? 'okEstimated' : 'ok'}`, values };
    // A refusal not named above is worded as one of distance. Without a measured distance the text
    // has none to show, hence the key of its own.
    default:
      if (!isMeasured) return warn('whatsapp.admin.zones.tester.outOfRangeUnknown');
      return warn(`whatsapp.admin.zones.tester.${isEstimated ? 'outOfRangeEstimated' : 'outOfRange'}`);
  }
}
