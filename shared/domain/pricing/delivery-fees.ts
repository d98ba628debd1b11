import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const DELIVERY_AMOUNT_MAX_KURUS = 10_000_000;
export const deliveryAmountSchema = integer.min(0).max(DELIVERY_AMOUNT_MAX_KURUS);

export const TIER_MIN_METERS = 100;
export const TIER_MAX_METERS = 50_000;

export const deliveryTierSchema = z.object({
  // By road from the shop, this distance included.
  upToMeters: integer.min(TIER_MIN_METERS, { abort: true }).max(TIER_MAX_METERS, { abort: true }),
  minBasketKurus: deliveryAmountSchema,
  // Phone orders only; without it the restaurant's flat fee holds.
  feeKurus: deliveryAmountSchema.optional(),
});
export type DeliveryTier = z.infer<typeof deliveryTierSchema>;

export const DELIVERY_TIERS_MAX = 20;

// A tier begins where the one before it ends, and nothing is delivered beyond the last.
export const deliveryTiersSchema = z
  .array(deliveryTierSchema)
  .max(DELIVERY_TIERS_MAX)
  .refine(
    (tiers) => tiers.every((tier, index) => tier.upToMeters > (tiers[index - 1]?.upToMeters ?? 0)),
    'tiers must ascend',
  );

// Typed by hand, the flat fee, or the fee of the distance tier.
export const PHONE_DELIVERY_FEE_MODES = ['manual', 'flat', 'distance'] as const;
export type PhoneDeliveryFeeMode = (typeof PHONE_DELIVERY_FEE_MODES)[number];

export const phoneDeliveryFeeSchema = z.object({ mode: z.enum(PHONE_DELIVERY_FEE_MODES) });

export type PhoneFeeQuote =
  | { kind: 'manual' }
  | { kind: 'flat'; feeKurus: number }
  | { kind: 'tier'; feeKurus: number; fromMeters: number; upToMeters: number; tierHasFee: boolean }
  | { kind: 'outOfRange' };

export function phoneDeliveryFeeQuote({
  mode,
  tiers,
  flatFeeKurus,
  distanceMeters,
}: {
  mode: PhoneDeliveryFeeMode;
  tiers: readonly DeliveryTier[];
  flatFeeKurus: number;
  distanceMeters: number | null;
}): PhoneFeeQuote {
  if (mode === 'manual') return { kind: 'manual' };
  if (mode === 'flat' || tiers.length === 0 || distanceMeters === null) {
    return { kind: 'flat', feeKurus: flatFeeKurus };
  }
  const index = tiers.findIndex(({ upToMeters }) => distanceMeters <= upToMeters);
  const tier = tiers[index];
  if (!tier) return { kind: 'outOfRange' };
  return {
    kind: 'tier',
    feeKurus: tier.feeKurus ?? flatFeeKurus,
    fromMeters: tiers[index - 1]?.upToMeters ?? 0,
    upToMeters: tier.upToMeters,
    tierHasFee: tier.feeKurus !== undefined,
  };
}

// 1250 → "1,25"
export const kmText = (meters: number) => String(meters / 1000).replace('.', ',');

// 500 to 900 → "0,5–0,9 km"
export const formatTierRangeTr = (fromMeters: number, upToMeters: number) =>
  `${kmText(fromMeters)}–${kmText(upToMeters)} km`;
