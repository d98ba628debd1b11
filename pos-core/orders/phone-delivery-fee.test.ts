/*
 * Checks the path from a distance to the fee that is proposed for a phone order. Real quotes from
 * phoneDeliveryFeeQuote go into the prefill and the chip, so the tier limits are tested together
 * with the texts.
 */
import { phoneDeliveryFeeQuote } from '@shared/domain/pricing/delivery-fees';
import { expect, test } from 'vitest';
import {
  phoneFeeChip,
  phoneFeeDistanceMeters,
  phoneFeePrefill,
  phoneFeeTierRows,
} from './phone-delivery-fee';

const tiers = [
  { upToMeters: 1000, minBasketKurus: 0, feeKurus: 2000 },
  { upToMeters: 3000, minBasketKurus: 0 },
];

// A tier includes its upper limit: 1000 m still costs 2000, 1001 m falls into the second tier. An
// unknown distance gets the flat fee and no chip.
test.each([
  { distanceMeters: null, prefill: 1500, chip: null },
  { distanceMeters: 1000, prefill: 2000, chip: { kind: 'tier', label: '0–1 km · 2000' } },
  { distanceMeters: 1001, prefill: 1500, chip: { kind: 'tier', label: '1–3 km · 1500' } },
  { distanceMeters: 3001, prefill: null, chip: { kind: 'out' } },
])('the fee proposed for $distanceMeters m', ({ distanceMeters, prefill, chip }) => {
  const quote = phoneDeliveryFeeQuote({ mode: 'distance', tiers, flatFeeKurus: 1500, distanceMeters });
  expect(phoneFeePrefill(quote)).toBe(prefill);
  expect(phoneFeeChip(quote, String)).toEqual(chip);
});

test('the distance is measured, else estimated, else unknown', () => {
  const shop = { shopLat: 41, shopLng: 29 };
  const home = { lat: 41.01, lng: 29 };
  expect(phoneFeeDistanceMeters(shop, { lat: null, lng: null }, 870)).toBe(870);
  // 0.01° of latitude is about 1112 m in a straight line; the estimate for the road is longer.
  expect(phoneFeeDistanceMeters(shop, home, null)).toBe(1446);
  expect(phoneFeeDistanceMeters({ ...shop, shopLng: null }, home, null)).toBeNull();
});

test('a tier without a fee of its own shows the flat fee', () => {
  expect(phoneFeeTierRows(tiers, 1500)).toEqual([
    { key: '1000', range: '0–1 km', feeKurus: 2000, isFlat: false },
    { key: '3000', range: '1–3 km', feeKurus: 1500, isFlat: true },
  ]);
});
