/*
 * Supplies what a phone order shows about its delivery fee. A distance is found first; the quote
 * made for it then gives both the amount to fill in and the chip that explains it. The settings
 * rows come straight from the tiers: each range starts where the tier before it ends, so the tiers
 * must be in rising order.
 */
import { estimateRoadDistanceMeters } from '@shared/domain/delivery/distance';
import {
  type DeliveryTier,
  formatTierRangeTr,
  type PhoneFeeQuote,
} from '@shared/domain/pricing/delivery-fees';

type Place = { lat: number | null; lng: number | null };
type Shop = { shopLat: number | null; shopLng: number | null };

/**
 * Compared with null because 0 is a real coordinate. Half a place counts as none.
 */
const pointOf = ({ lat, lng }: Place) => (lat === null || lng === null ? null : { lat, lng });

// By road where somebody measured it, else estimated. Null: nobody knows.
export function phoneFeeDistanceMeters(
  shop: Shop | null,
  address: Place | null,
  measuredMeters: number | null,
): number | null {
  // A measured 0 is kept as well; only null leads to the estimate.
  if (measuredMeters !== null) return measuredMeters;
  const from = shop && pointOf({ lat: shop.shopLat, lng: shop.shopLng });
  const to = address && pointOf(address);
  return from && to ? estimateRoadDistanceMeters(from, to) : null;
}

// Null: out of range, where the fee stays as it is.
export function phoneFeePrefill(quote: PhoneFeeQuote): number | null {
  // A manual quote brings no amount, so the field starts at 0. Null would mean something else
  // here: leave the field alone.
  if (quote.kind === 'manual') return 0;
  return quote.kind === 'outOfRange' ? null : quote.feeKurus;
}

export type PhoneFeeChip = { kind: 'out' } | { kind: 'tier'; label: string };

export function phoneFeeChip(
  quote: PhoneFeeQuote,
  formatMoney: (kurus: number) => string,
): PhoneFeeChip | null {
  if (quote.kind === 'outOfRange') return { kind: 'out' };
  // Flat and manual fees have no range to show, hence no chip.
  if (quote.kind !== 'tier') return null;
  const range = formatTierRangeTr(quote.fromMeters, quote.upToMeters);
  return { kind: 'tier', label: `${range} · ${formatMoney(quote.feeKurus)}` };
}

// The distance tiers as the settings show them.
export const phoneFeeTierRows = (tiers: readonly DeliveryTier[], flatFeeKurus: number) =>
  tiers.map(({ upToMeters, feeKurus }, index) => ({
    key: String(upToMeters),
    range: formatTierRangeTr(tiers[index - 1]?.upToMeters ?? 0, upToMeters),
    feeKurus: feeKurus ?? flatFeeKurus,
    isFlat: feeKurus === undefined,
  }));
