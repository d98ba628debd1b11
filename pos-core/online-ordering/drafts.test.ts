/*
 * Checks the discount and opening-hours drafts against settings parsed from an empty object, so
 * the expected values lean on the schema's defaults. Most cases change a few draft fields and look
 * at the patch or the error key. The last one goes through `freshDraft` and `changesToSend`, to
 * see how edits are joined with settings that changed in the meantime.
 */
import { changesToSend, freshDraft } from '@core/settings-draft';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { DISCOUNTS_SPEC, discountsPatch, examplePrice, exampleRows } from './discounts-draft';
import { applyToAll, hoursDraftFrom, hoursPatch, hoursSpec, pickTodayMode } from './hours-draft';

const settings = restaurantSettingsDtoSchema.parse({});
const discounts = DISCOUNTS_SPEC.fromSettings(settings);
const TODAY = '2026-12-23';
const TOMORROW = '2026-12-24';

// An expected string is the end of an error key; an object is a part of the patched discounts. The
// draft starts with everything untouched, so each row shows the effect of its own changes.
test.each([
  ['untouched', {}, { allProductsPercent: 0 }],
  ['switched on', { percentOn: true }, { allProductsPercent: 10 }],
  ['a rate above 90', { percentOn: true, percent: 91 }, 'all.errRate'],
  [
    'a first order without an amount',
    { firstOrder: { enabled: true, amountKurus: 0, minBasketKurus: 0 } },
    'first.errAmount',
  ],
  ['a wallet that is off keeps its rate', { earnPercent: 70 }, { storeCredit: { earnPercent: 5 } }],
  [
    'one that is on refuses it',
    { earnPercent: 70, storeCredit: { ...discounts.storeCredit, enabled: true } },
    'credit.errRate',
  ],
  [
    'a ceiling of nothing',
    { storeCredit: { ...discounts.storeCredit, maxBalanceKurus: 0 } },
    'credit.errCeiling',
  ],
])('discounts: %s', (_name, changes, expected) => {
  expect(discountsPatch({ ...discounts, ...changes })).toMatchObject(
    typeof expected === 'string'
      ? { ok: false, error: `whatsapp.admin.discounts.${expected}` }
      : { ok: true, patch: { discounts: expected } },
  );
});

test('the example shows each discount as a row', () => {
  // The basket of 40,000 is above 30,000, so the fee of 1,500 is waived. Credit of 2,000 leaves
  // 38,000 to pay, and 5 percent of that is the 1,900 earned.
  const saved = { ...settings, defaultDeliveryFeeKurus: 1500, freeDeliveryAboveKurus: 30_000 };
  const wallet = { ...settings.discounts.storeCredit, enabled: true, minBasketKurus: 0 };
  const rows = exampleRows(examplePrice({ ...settings.discounts, storeCredit: wallet }, saved));
  expect(rows.map(({ key, kurus, isFree }) => [key, isFree ? 'free' : kurus])).toEqual([
    ['subtotal', 40_000],
    ['fee', 'free'],
    ['credit', 2_000],
    ['total', 38_000],
    ['earn', 1_900],
  ]);
});

/**
 * Switched on by hand, because with `enabled` off the patch would be null for both kinds of hours.
 */
const week = { ...hoursDraftFrom(settings, TODAY), enabled: true };

test('another day’s change counts for nothing, and the next choice begins with the usual hours', () => {
  const closed = pickTodayMode(week, 'closed', TODAY);
  expect(hoursPatch(closed, TODAY)).toMatchObject({
    patch: { onlineHoursToday: { date: TODAY, closed: true } },
  });
  // The draft still says closed, but for the day before, so it is read as weekly.
  expect(hoursPatch(closed, TOMORROW)).toMatchObject({ patch: { onlineHoursToday: null } });
  // The leftover 01:00 to 02:00 must give way to the usual row, as the date has changed.
  const next = pickTodayMode(
    { ...closed, todayRow: { open: '01:00', close: '02:00', mode: 'hours' } },
    'custom',
    TOMORROW,
  );
  expect(next).toMatchObject({ todayDate: TOMORROW, todayRow: { open: '10:30', close: '23:00' } });
});

test('opening and closing at the same time is refused only where the times count', () => {
  const same = { open: '09:00', close: '09:00' };
  expect(hoursPatch({ ...week, rows: applyToAll({ ...same, mode: 'hours' }) }, TODAY).ok).toBe(false);
  // Open all day, the equal times are idle and do no harm.
  expect(hoursPatch({ ...week, rows: applyToAll({ ...same, mode: 'allDay' }) }, TODAY).ok).toBe(true);
  expect(
    hoursPatch({ ...week, enabled: false, rows: applyToAll({ ...same, mode: 'hours' }) }, TODAY),
  ).toEqual({
    ok: true,
    patch: { onlineHours: null, onlineHoursToday: null },
  });
});

test('a new end for Mondays opens them, though another till has closed them meanwhile', () => {
  const day = { open: '10:00', close: '23:00', allDay: false, closed: false };
  const onlineHours = { mon: day, tue: day, wed: day, thu: day, fri: day, sat: day, sun: day };
  const state = freshDraft({ ...settings, onlineHours }, hoursSpec(TODAY));
  const { rows } = state.draft;
  const typed = {
    ...state,
    draft: { ...state.draft, rows: { ...rows, mon: { ...rows.mon, close: '22:00' } } },
  };
  // Monday was edited here and closed elsewhere; Tuesday was only closed elsewhere.
  const closed = { ...day, closed: true };
  const newest = { ...settings, onlineHours: { ...onlineHours, mon: closed, tue: closed } };
  // Monday is taken whole from the draft, including `closed: false`, while Tuesday follows the
  // newest settings. Today's hours are not sent, since nobody touched them.
  expect(changesToSend(typed, newest)).toEqual({
    onlineHours: { ...onlineHours, mon: { ...day, close: '22:00' }, tue: closed },
  });
});
