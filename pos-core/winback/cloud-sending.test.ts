/*
 * Checks the automatic sending of winback messages from the settings draft to the finished run. It
 * follows the order in which the parts depend on each other: what may be saved, whether the cloud
 * can send, what today costs, what a run started now would do, and how runs are followed until
 * they end. The fixtures are small objects with real figures, so the expected counts can be worked
 * out by hand.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { WinbackRunDto } from '@shared/records/winback/winback-runs';
import type { WinbackTemplateDto } from '@shared/records/winback/winback-template';
import { expect, test } from 'vitest';
import { automationSwitch, cloudState, todayCost } from './cloud-sending';
import { newlyFinished, planRun, runPollDelay, withRun } from './runs';
import {
  dayOptions,
  WINBACK_ERRORS,
  type WinbackDraft,
  winbackDraftFrom,
  winbackPatch,
} from './settings-draft';

/**
 * The schema fills an empty object with its defaults, so the base draft is what a restaurant
 * without saved settings gets.
 */
const draft = winbackDraftFrom(restaurantSettingsDtoSchema.parse({}));
const withAutomation = (changes: Partial<WinbackDraft['automation']>): WinbackDraft => ({
  ...draft,
  automation: { ...draft.automation, ...changes },
});

// Rows with two mistakes fix which one is reported: the template goes before the cap and the days,
// and the cap before the cooldown.
test.each([
  ['a cap of 0', withAutomation({ dailyCapText: '0' }), 'dailyCap'],
  ['a broken cap', withAutomation({ dailyCapText: '1,5' }), 'dailyCap'],
  ['two wrong figures', withAutomation({ dailyCapText: '', cooldownText: '3' }), 'dailyCap'],
  ['a short cooldown', withAutomation({ cooldownText: '6' }), 'cooldown'],
  ['no message and a wrong cap', { ...withAutomation({ dailyCapText: 'abc' }), template: ' ' }, 'template'],
  ['no message and too few days', { ...draft, days: 3, template: '' }, 'template'],
] as const)('%s is not saved', (_, wrong, field) => {
  expect(winbackPatch(wrong)).toEqual({ ok: false, error: WINBACK_ERRORS[field] });
});

// ' 25 ' is saved as the number 25 and the message without its outer blanks. A stored 45 isn't
// among the usual choices, so it is slotted in between 30 and 60.
test('blanks around what is typed do no harm, and stored days are offered too', () => {
  expect(winbackPatch({ ...withAutomation({ dailyCapText: ' 25 ' }), template: ' Merhaba ' })).toMatchObject({
    patch: { winback: { messageTemplate: 'Merhaba' }, winbackAutomation: { dailyCap: 25 } },
  });
  expect(dayOptions(45)).toEqual([30, 45, 60, 90, 180]);
});

const template = (changes: Partial<WinbackTemplateDto>) => ({
  data: {
    name: 'geri_kazan',
    language: 'tr',
    connected: true,
    status: 'APPROVED' as const,
    rejectedReason: null,
    ...changes,
  },
  errorKey: null,
});

// In the last column `off` is whether the switch is locked while sending is off, and `on` is the
// ending of the state's key while it is on. The row that was read once has both data and an error,
// and the error wins: an old approval doesn't count as ready.
test.each([
  ['approved', template({}), 'ready', { off: false, on: 'stateOn' }],
  ['paused', template({ status: 'PAUSED' }), 'blocked', { off: true, on: 'stateHeld' }],
  ['not yet known', { data: null, errorKey: null }, 'loading', { off: true, on: 'stateHeld' }],
  ['read once, but not again', { ...template({}), errorKey: 'x' }, 'unknown', { off: true, on: 'stateHeld' }],
  [
    'unknown to an old server',
    { data: null, errorKey: 'whatsapp.not_migrated' },
    'blocked',
    { off: true, on: 'stateHeld' },
  ],
] as const)(
  'while the template is %s, sending can be turned off, and on only when it works',
  (_, read, kind, { off, on }) => {
    const cloud = cloudState(read);
    expect(cloud.kind).toBe(kind);
    expect(automationSwitch({ enabled: false, sendHour: 9 }, cloud).disabled).toBe(off);
    expect(automationSwitch({ enabled: true, sendHour: 9 }, cloud)).toMatchObject({
      disabled: false,
      state: { key: `whatsapp.admin.winback.sending.${on}` },
    });
  },
);

/**
 * 120 customers are due and 30 of today's 50 messages are gone, so 20 remain.
 */
const queue = { eligibleCount: 120, dailyCap: 50, sentToday: 30, items: [] };

// A cap of 100 leaves 100 - 30 = 70. 600 is out of range, so the queue's own 50 applies and leaves
// 20. A cap of 10 is below the 30 already sent and gives 0, not -20.
test.each([
  ['100', 70, '$0,77'],
  ['600', 20, '$0,22'],
  ['10', 0, '$0,00'],
])("today's cost with a cap of %s", (cap, count, usd) => {
  expect(todayCost(queue, cap, 'tr-TR').values).toEqual({ count, usd });
});

const ready = { kind: 'ready' } as const;
/**
 * Cast because planRun only has to hand the row on; no other field of it matters here.
 */
const row = { customerId: '1' } as never;

// The state of the cloud picks the path: 'ready' gives a cloud run of the remaining 20, 'unknown'
// hands the rows to staff, and 'loading' starts nothing even though there are rows.
test.each([
  ['sends what the cap leaves', ready, queue, { kind: 'cloud', count: 20, sentToday: 30, dailyCap: 50 }],
  [
    'waits for tomorrow at the cap',
    ready,
    { ...queue, sentToday: 50 },
    { kind: 'empty', reason: { values: { sent: 50, cap: 50 } } },
  ],
  ['has nobody to write to', ready, { ...queue, eligibleCount: 0 }, { kind: 'empty' }],
  [
    'leaves it to staff',
    { kind: 'unknown' } as const,
    { ...queue, items: [row] },
    { kind: 'manual', items: [row] },
  ],
  ['waits for the template', { kind: 'loading' } as const, { ...queue, items: [row] }, { kind: 'empty' }],
])('a run started now %s', (_, cloud, newest, plan) => {
  expect(planRun(cloud, newest)).toMatchObject(plan);
});

// withRun puts a new id in front and replaces a known one in place. newlyFinished compares two
// lists, so 'old', finished in both, isn't told again. The delay doubles from 3 seconds and stops
// at 30.
test('a run is told as finished once, and looked at less often while the line is bad', () => {
  const run = (id: string, finishedAt: string | null) => ({ id, finishedAt }) as WinbackRunDto;
  const open = withRun([run('old', 'x')], run('new', null));
  expect(open.map(({ id }) => id)).toEqual(['new', 'old']);
  const finished = withRun(open, run('new', 'y'));
  expect(newlyFinished(open, finished).map(({ id }) => id)).toEqual(['new']);
  expect(newlyFinished(finished, finished)).toEqual([]);
  expect([0, 1, 2, 3, 4, 50].map(runPollDelay)).toEqual([3000, 6000, 12_000, 24_000, 30_000, 30_000]);
});
