/*
 * Keeps the delivery zones as a draft that may be incomplete while it is edited. ZONES_SPEC turns
 * saved settings into a draft, turns the draft back into a patch through zonesPatch, and says how
 * lists changed in two places are joined. zonesPatch refuses at the first error, while
 * previewTiers passes over faulty rows and keeps the rest. Both sort the rows first, because their
 * checks compare only neighbours.
 */
import { type DraftSpec, joinRows, type PatchResult } from '@core/settings-draft';
import {
  BLOCKED_NEIGHBOURHOODS_MAX,
  type BlockedNeighbourhood,
  districtsMatch,
  normalizeNeighbourhood,
} from '@shared/domain/delivery/delivery-zones';
import {
  DELIVERY_AMOUNT_MAX_KURUS,
  DELIVERY_TIERS_MAX,
  type DeliveryTier,
  TIER_MAX_METERS,
  TIER_MIN_METERS,
} from '@shared/domain/pricing/delivery-fees';

const TIER_STEP_METERS = 500;

/**
 * The id tells rows apart while distances are empty, equal or being retyped. It isn't saved:
 * tierOf leaves it out.
 */
export type TierRow = {
  id: number;
  // Null while nothing is typed.
  upToMeters: number | null;
  minBasketKurus: number;
  // Null: the flat fee.
  feeKurus: number | null;
};

export type ZonesDraft = {
  tiers: TierRow[];
  // Where there are no tiers.
  flatMinKurus: number;
  feeKurus: number;
  // Null: delivery is never free.
  freeAboveKurus: number | null;
  blocked: BlockedNeighbourhood[];
};

export const canAddTier = (rows: readonly TierRow[]) => rows.length < DELIVERY_TIERS_MAX;

// As the last one, half a kilometre further.
export function addTier(rows: readonly TierRow[], flatMinKurus: number): TierRow[] {
  if (!canAddTier(rows)) return [...rows];
  // Without rows the new tier starts from zero and takes the flat minimum: 0 + 500 gives 500 m.
  const last = rows.at(-1) ?? { upToMeters: 0, minBasketKurus: flatMinKurus, feeKurus: null };
  // From 49,800 m the step would lead to 50,300 and is cut to the maximum. A tier added after one
  // already at the maximum gets the same distance, which zonesPatch refuses until one of them is
  // changed.
  const upToMeters = Math.min(TIER_MAX_METERS, (last.upToMeters ?? 0) + TIER_STEP_METERS);
  // One above the highest id, not the row count: with rows 1 and 3 left, the count would give 3
  // again. The 0 covers an empty list, where Math.max would return -Infinity.
  const id = Math.max(0, ...rows.map((row) => row.id)) + 1;
  return [...rows, { id, upToMeters, minBasketKurus: last.minBasketKurus, feeKurus: last.feeKurus }];
}

/**
 * Infinity puts empty distances last. sortTiers tests for equality before it subtracts, since
 * Infinity minus Infinity is NaN.
 */
const distanceOf = ({ upToMeters }: TierRow) => upToMeters ?? Number.POSITIVE_INFINITY;

// What has no distance yet stands last.
export const sortTiers = (rows: readonly TierRow[]): TierRow[] =>
  [...rows].sort((a, b) => (distanceOf(a) === distanceOf(b) ? 0 : distanceOf(a) - distanceOf(b)));

/**
 * A null fee is left out of the tier altogether, and fromSettings reads a missing one back as
 * null. A fee of 0 is kept: it is a fee of its own, not the flat one.
 */
const tierOf = (upToMeters: number, { minBasketKurus, feeKurus }: TierRow): DeliveryTier => ({
  upToMeters,
  minBasketKurus,
  ...(feeKurus !== null && { feeKurus }),
});

const isInRange = (meters: number | null): meters is number =>
  meters !== null && meters >= TIER_MIN_METERS && meters <= TIER_MAX_METERS;

// What map and address test show of a draft that may still hold errors.
export function previewTiers(rows: readonly TierRow[]): DeliveryTier[] {
  const tiers: DeliveryTier[] = [];
  for (const row of sortTiers(rows)) {
    const { upToMeters } = row;
    // Equal distances are neighbours after sorting, so a look at the last tier kept is enough. The
    // sort is stable: of two rows at 3000 m the one listed first stays.
    if (isInRange(upToMeters) && upToMeters !== tiers.at(-1)?.upToMeters) tiers.push(tierOf(upToMeters, row));
  }
  return tiers;
}

/**
 * Expects sorted rows and returns the first error found. The range check must precede the order
 * check: once it has passed, no row is empty and distanceOf gives real numbers.
 */
function tierError(rows: readonly TierRow[]): string | null {
  if (rows.length > DELIVERY_TIERS_MAX) return 'errMax';
  if (!rows.every(({ upToMeters }) => isInRange(upToMeters))) return 'errRange';
  // Strictly further than the row before, so 3000 m twice is an error too.
  const isOrdered = rows.every((row, index) => index === 0 || distanceOf(row) > distanceOf(rows[index - 1]!));
  if (!isOrdered) return 'errOrder';
  const amounts = rows.flatMap(({ minBasketKurus, feeKurus }) => [minBasketKurus, feeKurus ?? 0]);
  return amounts.some((kurus) => kurus > DELIVERY_AMOUNT_MAX_KURUS) ? 'errAmount' : null;
}

export function zonesPatch({
  tiers: rows,
  flatMinKurus,
  feeKurus,
  freeAboveKurus,
  blocked,
}: ZonesDraft): PatchResult {
  const refuse = (error: string): PatchResult => ({ ok: false, error: `whatsapp.admin.zones.${error}` });
  // The table sorts its rows only when their field is left: too late for the press that leaves it.
  const tiers = sortTiers(rows);
  const error = tierError(tiers);
  if (error) return refuse(`tiers.${error}`);
  if (flatMinKurus > DELIVERY_AMOUNT_MAX_KURUS) return refuse('tiers.errAmount');
  // Null already says that delivery is never free, so a threshold of 0 is refused rather than read
  // as either "never" or "always".
  if (freeAboveKurus === 0) return refuse('fee.freeAboveInvalid');
  if (Math.max(feeKurus, freeAboveKurus ?? 0) > DELIVERY_AMOUNT_MAX_KURUS) return refuse('fee.errAmount');
  // tierError has found each distance in range by now, so distanceOf can't put Infinity into the
  // patch.
  return {
    ok: true,
    patch: {
      deliveryTiers: tiers.map((row) => tierOf(distanceOf(row), row)),
      onlineMinBasketKurus: flatMinKurus,
      defaultDeliveryFeeKurus: feeKurus,
      freeDeliveryAboveKurus: freeAboveKurus,
      blockedNeighbourhoods: blocked,
    },
  };
}

export const ZONES_SPEC: DraftSpec<ZonesDraft> = {
  fromSettings: (settings) => ({
    // A row keeps its number when the saved tiers come back: the cursor stays where it is.
    tiers: settings.deliveryTiers.map(({ upToMeters, minBasketKurus, feeKurus = null }, index) => ({
      id: index + 1,
      upToMeters,
      minBasketKurus,
      feeKurus,
    })),
    flatMinKurus: settings.onlineMinBasketKurus,
    feeKurus: settings.defaultDeliveryFeeKurus,
    freeAboveKurus: settings.freeDeliveryAboveKurus,
    blocked: settings.blockedNeighbourhoods,
  }),
  toPatch: zonesPatch,
  joins: {
    // The distance alone makes two tiers the same: a changed minimum or fee is a change to that
    // tier, a changed distance makes it another. Joined rows needn't come in rising order, so they
    // are sorted again.
    deliveryTiers: (...lists) =>
      joinRows(...lists, (tier, other) => tier.upToMeters === other.upToMeters).sort(
        (tier, other) => tier.upToMeters - other.upToMeters,
      ),
    // isSameNeighbourhood is declared further down. That works because it is read only when this
    // function is called, after the module has loaded.
    blockedNeighbourhoods: (...lists) => joinRows(...lists, isSameNeighbourhood),
  },
};

const isSameNeighbourhood = (a: BlockedNeighbourhood, b: BlockedNeighbourhood) =>
  normalizeNeighbourhood(a.name) === normalizeNeighbourhood(b.name) && districtsMatch(a, b);

/**
 * A duplicate is reported even when the list is full, as removing another entry wouldn't help
 * there.
 */
export function blockedProblem(list: readonly BlockedNeighbourhood[], entry: BlockedNeighbourhood) {
  if (list.some((listed) => isSameNeighbourhood(listed, entry))) return 'duplicate';
  return list.length >= BLOCKED_NEIGHBOURHOODS_MAX ? 'full' : null;
}
