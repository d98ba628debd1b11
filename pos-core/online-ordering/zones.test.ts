/*
 * Tests the zone draft, the address verdict and the ring labels together. Settings are parsed
 * through the real schema and drafts come from ZONES_SPEC, so the cases run on the same shapes as
 * the code. The verdict is fed with previewTiers, which joins draft and judgement as an unsaved
 * draft would be tested.
 */
import { changesToSend, freshDraft } from '@core/settings-draft';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { shownRingLabels } from './zone-rings';
import { zoneVerdict } from './zone-test';
import {
  addTier,
  blockedProblem,
  previewTiers,
  sortTiers,
  ZONES_SPEC,
  type ZonesDraft,
  zonesPatch,
} from './zones-draft';

/**
 * Just the minimum is given; the schema fills in the rest. The error cases below rely on this
 * draft being valid apart from what they change.
 */
const draft = ZONES_SPEC.fromSettings(restaurantSettingsDtoSchema.parse({ onlineMinBasketKurus: 15_000 }));
const row = (id: number, upToMeters: number | null) => ({
  id,
  upToMeters,
  minBasketKurus: 0,
  feeKurus: null,
});

test('a new tier goes on from the last one, as far as tiers reach', () => {
  const first = addTier([], 15_000);
  expect(first).toEqual([{ id: 1, upToMeters: 500, minBasketKurus: 15_000, feeKurus: null }]);
  // The flat minimum of 0 passed here has no effect: the new tier takes the 15,000 of the one
  // before it.
  expect(addTier(first, 0)[1]).toMatchObject({ id: 2, upToMeters: 1000, minBasketKurus: 15_000 });
  expect(addTier([row(1, 49_800)], 0)[1]).toMatchObject({ upToMeters: 50_000 });
});

test('the map leaves out what has no distance or stands there already', () => {
  // Row 3, at 50 m, is sorted first but lies below the smallest distance allowed, so the preview
  // drops it. Rows 2 and 4 share 3000 m and keep their order when sorted, yet only one of them is
  // previewed.
  const rows = [row(1, null), row(2, 3000), row(3, 50), row(4, 3000), row(5, 1000)];
  expect(sortTiers(rows).map(({ id }) => id)).toEqual([3, 5, 2, 4, 1]);
  expect(previewTiers(rows).map(({ upToMeters }) => upToMeters)).toEqual([1000, 3000]);
});

// Each case changes one field of the valid draft, so the error expected can't be hidden by an
// earlier check.
test.each<[string, Partial<ZonesDraft>, string]>([
  ['an empty distance', { tiers: [row(1, null)] }, 'tiers.errRange'],
  ['the same distance twice', { tiers: [row(1, 3000), row(2, 3000)] }, 'tiers.errOrder'],
  ['free above nothing', { freeAboveKurus: 0 }, 'fee.freeAboveInvalid'],
  ['a fee beyond all measure', { feeKurus: 10_000_001 }, 'fee.errAmount'],
])('zones that can’t be saved: %s', (_name, changes, error) => {
  expect(zonesPatch({ ...draft, ...changes })).toEqual({ ok: false, error: `whatsapp.admin.zones.${error}` });
});

// Rows at 3000 and 1000 m would fail the order check as typed; they pass because zonesPatch sorts
// them first.
test('distances typed in any order are saved in theirs', () => {
  expect(zonesPatch({ ...draft, tiers: [row(1, 3000), row(2, 1000)] })).toMatchObject({
    patch: { deliveryTiers: [{ upToMeters: 1000 }, { upToMeters: 3000 }] },
  });
});

// Three states meet here: the settings as the draft was opened, the draft as typed, and the newest
// settings, which another till has changed in the meantime.
test('two tills change other tiers and neighbourhoods of the same lists: all of it stays', () => {
  const tier = (upToMeters: number, minBasketKurus = 0) => ({ upToMeters, minBasketKurus });
  const place = (name: string) => ({
    name,
    district: 'Kadıköy',
    city: null,
    placeId: null,
    lat: null,
    lng: null,
  });
  const settings = restaurantSettingsDtoSchema.parse({
    deliveryTiers: [tier(1000), tier(2000), tier(3000)],
    blockedNeighbourhoods: [place('Moda'), place('Feneryolu')],
  });
  const opened = freshDraft(settings, ZONES_SPEC);
  const [first, , third] = opened.draft.tiers;
  const typed: ZonesDraft = {
    ...opened.draft,
    // The second one is removed, the third made dearer and a fourth added.
    tiers: [first!, { ...third!, minBasketKurus: 9 }, row(4, 5000)],
    blocked: [...opened.draft.blocked, place('Caddebostan')],
  };
  // The other till raised the first tier's minimum to 7, added a tier at 4000 m, took out Moda and
  // added Göztepe.
  const newest = {
    ...settings,
    deliveryTiers: [tier(1000, 7), tier(2000), tier(3000), tier(4000)],
    blockedNeighbourhoods: [place('Feneryolu'), place('Göztepe')],
  };
  // 1000 m keeps the other till's 7, as the draft left it alone. 2000 m goes, as the draft removed
  // it; 3000 m has the draft's 9; 4000 and 5000 m come from one side each. Moda stays out although
  // the draft still lists it.
  expect(changesToSend({ ...opened, draft: typed }, newest)).toEqual({
    deliveryTiers: [tier(1000, 7), tier(3000, 9), tier(4000), tier(5000)],
    blockedNeighbourhoods: ['Feneryolu', 'Göztepe', 'Caddebostan'].map(place),
  });
});

test('a neighbourhood is the same however it is written, unless its district is another', () => {
  const entry = {
    name: 'Gülbahar Mahallesi',
    district: 'Şişli',
    city: null,
    placeId: null,
    lat: null,
    lng: null,
  };
  // An entry without a district matches the same name in Şişli, whereas two different districts
  // keep the names apart.
  expect(blockedProblem([entry], { ...entry, name: 'GÜLBAHAR MAH.', district: null })).toBe('duplicate');
  expect(blockedProblem([entry], { ...entry, district: 'Kadıköy' })).toBeNull();
});

test('an address is judged by the draft', () => {
  const place = {
    neighbourhood: 'Moda',
    district: 'Kadıköy',
    city: 'İstanbul ili',
    fullText: 'Moda Cad. 1',
    distanceMeters: 2100,
    isEstimated: false,
  };
  // One tier up to 2000 m: the place at 2100 m falls just outside, and 1900 m inside.
  const rules = {
    deliveryTiers: previewTiers([row(1, 2000)]),
    blockedNeighbourhoods: [],
    onlineMinBasketKurus: 0,
  };
  // Cuts the key down to what follows its last dot.
  const keyOf = (changes: object, more = {}) =>
    zoneVerdict({ ...rules, ...more }, { ...place, ...changes }, 'İSTANBUL').key.replace(/.*\./, '');
  expect(keyOf({})).toBe('outOfRange');
  expect(keyOf({ distanceMeters: 1900, isEstimated: true })).toBe('okEstimated');
  // An unknown distance is refused only where there are tiers to measure it against; the next case
  // has none and is accepted.
  expect(keyOf({ distanceMeters: null })).toBe('outOfRangeUnknown');
  expect(keyOf({ distanceMeters: null }, { deliveryTiers: [] })).toBe('okNoDistance');
  expect(keyOf({ city: 'İzmir' })).toBe('outOfArea');
});

test('ring labels keep clear of each other and of the shop', () => {
  // At one metre per pixel the outermost ring, 200, is labelled. 115 is 85 px further in and
  // shown; 100 is only 15 px from 115 and hidden; 40 has room but lies within 44 px of the shop.
  expect(shownRingLabels([40, 100, 115, 200], 1)).toEqual([false, false, true, true]);
  // A lone ring is the outermost one and keeps its label even this close to the shop.
  expect(shownRingLabels([30], 1)).toEqual([true]);
});
