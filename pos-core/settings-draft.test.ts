/*
 * Checks how a settings tab keeps what was typed while another till saves, and what it sends in
 * the end. A draft is made from known settings, typed into, perhaps seeded again with newer
 * settings, and then compared with the newest ones. The spec used here owns four settings and has
 * two rules of its own, so that both a refused draft and an exception that runs out with the day
 * can be tried.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { hoursSpec } from './online-ordering/hours-draft';
import {
  changesToSend,
  type DraftSpec,
  type DraftState,
  freshDraft,
  isDraftDirty,
  seedDraft,
} from './settings-draft';

/**
 * The schema fills in the other settings with their defaults.
 */
const settings = restaurantSettingsDtoSchema.parse({ defaultDeliveryFeeKurus: 4_000 });

type Draft = Pick<
  typeof settings,
  'defaultDeliveryFeeKurus' | 'deliveryTiers' | 'discounts' | 'onlineHoursToday'
>;

// An exception for another day than this one counts as none, and a fee is never above 100 lira.
const specFor = (today: string): DraftSpec<Draft> => ({
  // Takes over just the fields this tab owns, so a change to another setting doesn't touch the
  // draft.
  fromSettings: ({ defaultDeliveryFeeKurus, deliveryTiers, discounts, onlineHoursToday }) => ({
    defaultDeliveryFeeKurus,
    deliveryTiers,
    discounts,
    onlineHoursToday,
  }),
  toPatch: (draft) =>
    draft.defaultDeliveryFeeKurus > 10_000
      ? { ok: false, error: 'too much' }
      : {
          ok: true,
          patch: {
            ...draft,
            onlineHoursToday: draft.onlineHoursToday?.date === today ? draft.onlineHoursToday : null,
          },
        },
});

/**
 * The day is fixed, so the tests give the same result whenever they run.
 */
const spec = specFor('2026-03-12');
const closed = (date: string) => ({ date, open: '10:00', close: '23:00', allDay: false, closed: true });
const tiers = [{ upToMeters: 2_000, minBasketKurus: 25_000 }];
/**
 * Builds the whole block with one inner change, because a block is sent whole.
 */
const withFirstOrder = (change: Partial<typeof settings.discounts.firstOrder>) => ({
  ...settings.discounts,
  firstOrder: { ...settings.discounts.firstOrder, ...change },
});
/**
 * Stands for somebody typing: the draft changes, while untouched and stored stay as they were.
 */
const type = (state: DraftState<Draft>, typed: Partial<Draft>) => ({
  ...state,
  draft: { ...state.draft, ...typed },
});

test.each([
  {
    name: 'only what was typed',
    typed: { deliveryTiers: tiers },
    newest: {},
    sent: { deliveryTiers: tiers },
  },
  {
    name: 'not the fee that another till changed meanwhile',
    typed: { deliveryTiers: tiers },
    newest: { defaultDeliveryFeeKurus: 5_000 },
    sent: { deliveryTiers: tiers },
  },
  {
    name: 'one field of a block, beside the field that another till changed',
    typed: { discounts: { ...settings.discounts, allProductsPercent: 10 } },
    newest: { discounts: { ...settings.discounts, applyToOptions: true } },
    sent: { discounts: { ...settings.discounts, allProductsPercent: 10, applyToOptions: true } },
  },
  {
    name: 'the minimum basket of a discount that another till has turned off',
    typed: { discounts: withFirstOrder({ enabled: true, minBasketKurus: 20_000 }) },
    known: { discounts: withFirstOrder({ enabled: true }) },
    newest: { discounts: withFirstOrder({ enabled: false }) },
    sent: { discounts: withFirstOrder({ enabled: false, minBasketKurus: 20_000 }) },
  },
  {
    name: 'the exception of a day that has passed goes with the next save',
    typed: { deliveryTiers: tiers },
    newest: { onlineHoursToday: closed('2026-03-11') },
    sent: { deliveryTiers: tiers, onlineHoursToday: null },
  },
  {
    name: 'nothing that is stored already',
    typed: { deliveryTiers: tiers },
    newest: { deliveryTiers: [{ minBasketKurus: 25_000, upToMeters: 2_000 }] },
    sent: null,
  },
])('a save sends $name', ({ typed, known = {}, newest, sent }) => {
  // The draft starts from what this till knew when the tab was opened; newest is what is stored at
  // the moment of saving.
  const draft = freshDraft({ ...settings, ...known }, spec);
  // A value equal to the one before typing gives way to the newest. The fee stays 4,000 in the
  // draft, so the other till's 5,000 wins, and as that is stored already, it isn't sent. Within a
  // block the same is decided field by field. The order of keys makes no difference, so equal
  // tiers send nothing.
  expect(changesToSend(type(draft, typed), { ...settings, ...newest })).toEqual(sent);
});

test.each([
  { name: 'as they were', change: {} },
  { name: 'though another till has changed one meanwhile', change: { close: '21:00' } },
])('opening hours are switched off, $name', ({ change }) => {
  const day = { open: '10:00', close: '23:00', allDay: false, closed: false };
  const onlineHours = { mon: day, tue: day, wed: day, thu: day, fri: day, sat: day, sun: day };
  const state = freshDraft({ ...settings, onlineHours }, hoursSpec('2026-03-12'));
  const newest = { ...settings, onlineHours: { ...onlineHours, mon: { ...day, ...change } } };
  const off = { ...state, draft: { ...state.draft, enabled: false } };
  // Null is no block, so it isn't joined with the hours field by field. It differs from what was
  // there before and goes out whole, even over the other till's new closing time for Monday.
  expect(changesToSend(off, newest)).toEqual({ onlineHours: null });
});

test('other settings replace what nobody typed, and keep what somebody did', () => {
  const untouched = freshDraft(settings, spec);
  const typed = type(untouched, { deliveryTiers: tiers });
  const dearer = { ...settings, defaultDeliveryFeeKurus: 5_000 };
  // Nothing was typed, so the draft is made anew from the newer settings.
  expect(seedDraft(untouched, dearer, spec).draft.defaultDeliveryFeeKurus).toBe(5_000);

  // The typed tiers keep the whole draft, its old fee of 4,000 included; the 5,000 goes into
  // stored.
  const kept = seedDraft(typed, dearer, spec);
  expect([kept.draft, isDraftDirty(kept)]).toEqual([typed.draft, true]);
  // Another till stores the same.
  const stored = seedDraft(kept, { ...settings, deliveryTiers: tiers }, spec);
  // The draft now makes the same patch as the stored settings, so nothing is left to save.
  expect([stored.draft, isDraftDirty(stored)]).toEqual([typed.draft, false]);

  // Settings of another tab leave the very fields in place, with the cursor in them.
  expect(seedDraft(untouched, { ...settings, isOpen: false }, spec).draft).toBe(untouched.draft);
});

test("a draft that is kept past midnight doesn't take back another till's exception for the new day", () => {
  const withToday = { ...settings, onlineHoursToday: closed('2026-03-12') };
  const typed = type(freshDraft(withToday, spec), { deliveryTiers: tiers });
  // Under the new day's rules the exception of the 12th counts as none, both in the draft and in
  // what was there before typing. So it doesn't look like an edit, and the other till's exception
  // for the 13th stays. If only the draft were read by the new rules, the null would be sent and
  // wipe it.
  const kept = seedDraft(typed, withToday, specFor('2026-03-13'));
  const newest = { ...settings, onlineHoursToday: closed('2026-03-13') };
  expect(changesToSend(kept, newest)).toEqual({ deliveryTiers: tiers });
});

test('a draft that breaks a rule is unsaved, whatever is stored', () => {
  const tooMuch = { ...settings, defaultDeliveryFeeKurus: 20_000 };
  // 20,000 is above the limit of this spec, so neither side makes a patch. Two failed results
  // never count as the same, though draft and stored are one object here.
  expect(isDraftDirty(freshDraft(tooMuch, spec))).toBe(true);
});
