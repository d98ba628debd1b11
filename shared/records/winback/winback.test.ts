import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import type * as z from 'zod';
import { customerListDetailSchema, customerListMembersInputSchema } from './customer-lists';
import { winbackOptOutInputSchema } from './opt-out';
import { newWinbackCampaign, winbackCampaignsSchema, winbackGiftLabelTr } from './winback-campaigns';
import {
  winbackBatchSize,
  winbackListQuerySchema,
  winbackListSchema,
  winbackSegmentOf,
} from './winback-lists';
import { winbackRunListQuerySchema, winbackRunNowResultSchema } from './winback-runs';
import { defaultWinbackSettings, winbackAutomationSchema, winbackSettingsSchema } from './winback-settings';
import {
  estimateWinbackCostUsd,
  renderWinbackTemplateBody,
  winbackCloudBlock,
  winbackTemplateBodyParams,
} from './winback-template';

const ID = '0190f1d2-90a4-7c11-8d0e-3f5a1c2b4d6e';
const OTHER_ID = '0190f1d2-90a4-7c11-8d0e-3f5a1c2b4d6f';

const accepts = (schema: z.ZodType, value: unknown) => schema.safeParse(value).success;
const issuesOf = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error) : [];
};

test('the approved text greets by first name', () => {
  const text = (customer: string | null, restaurant: string | null) =>
    renderWinbackTemplateBody(winbackTemplateBodyParams(customer, restaurant));

  expect(text('Ayşe Yılmaz', 'Örnek Lokanta')).toBe(
    'Merhaba Ayşe, sizi özledik! Örnek Lokanta menüsünden dilediğinizi tek dokunuşla sipariş verebilirsiniz.',
  );
  expect(text('{{2}}', null)).toContain('Merhaba {{2}}, sizi özledik! Restoranımız menüsünden');
});

test.each([
  { connected: false, status: 'APPROVED', block: 'not_connected' },
  { connected: true, status: null, block: 'template_missing' },
  { connected: true, status: 'PAUSED', block: 'template_paused' },
  { connected: true, status: 'APPROVED', block: null },
] as const)('a template that is $status, connected $connected: $block', ({ block, ...template }) => {
  expect(winbackCloudBlock(template)).toBe(block);
});

test('what a run costs', () => {
  expect([0, 1, 50].map(estimateWinbackCostUsd)).toEqual([0, 0.011, 0.55]);
  expect(() => estimateWinbackCostUsd(2.5)).toThrow('count must be a non-negative integer');
  expect(() => estimateWinbackCostUsd(-1)).toThrow(RangeError);
});

test.each([
  { typed: { phone: '0532 000 00 00', code: ' k7mp2q ' }, refused: [] },
  { typed: { phone: '444', code: 'K7MP2Q' }, refused: ['phone'] },
  { typed: { phone: '0532 000 00 00', code: 'K7MP2O' }, refused: ['code'] },
  { typed: { phone: '0532 000 00 00', code: 'k7mp2i' }, refused: ['code'] },
  { typed: { phone: '0532 000 00 00', code: 'K7MP2' }, refused: ['code'] },
])('stopping the messages with $typed', ({ typed, refused }) => {
  expect(issuesOf(winbackOptOutInputSchema, typed).map(({ path }) => path)).toEqual(refused);
  if (!refused.length) {
    expect(winbackOptOutInputSchema.parse(typed)).toEqual({ phone: '+905320000000', code: 'K7MP2Q' });
  }
});

test('settings keep within their limits', () => {
  const settings = defaultWinbackSettings();
  const automation = { enabled: true, sendHour: 21, dailyCap: 500, cooldownDays: 7 };

  expect(accepts(winbackSettingsSchema, settings)).toBe(true);
  expect(accepts(winbackSettingsSchema, { ...settings, days: 13 })).toBe(false);
  expect(accepts(winbackSettingsSchema, { ...settings, messageTemplate: '  ' })).toBe(false);
  expect(accepts(winbackAutomationSchema, automation)).toBe(true);
  expect(accepts(winbackAutomationSchema, { ...automation, sendHour: 22 })).toBe(false);
});

test.each([
  [29, null],
  [30, 'risk'],
  [59, 'risk'],
  [60, 'lost'],
  [179, 'lost'],
  [180, 'dormant'],
])('a customer who last ordered %i days ago: %s', (days, segment) => {
  expect(winbackSegmentOf(days)).toBe(segment);
});

test.each([
  { eligibleCount: 120, dailyCap: 50, sentToday: 20, size: 30 },
  { eligibleCount: 120, dailyCap: 50, sentToday: 70, size: 0 },
  { eligibleCount: 10, dailyCap: 50, sentToday: 0, size: 10 },
])('$eligibleCount waiting, $sentToday of $dailyCap sent today: $size go out', ({ size, ...queue }) => {
  expect(winbackBatchSize(queue)).toBe(size);
});

test('a list is asked for in the address', () => {
  expect(winbackListQuerySchema.parse({})).toEqual({ days: 60, includeOptedOut: false });
  expect(winbackListQuerySchema.parse({ days: '90', includeOptedOut: 'true', segment: 'optedOut' })).toEqual({
    days: 90,
    includeOptedOut: true,
    segment: 'optedOut',
  });
  expect(accepts(winbackListQuerySchema, { includeOptedOut: 'TRUE' })).toBe(false);
  expect(winbackRunListQuerySchema.parse({ limit: '50' })).toEqual({ limit: 50 });
});

test('members of a list may never have ordered, lapsed customers have', () => {
  const customer = {
    customerId: ID,
    name: 'Ayşe Yılmaz',
    phone: '+905320000000',
    orderCount: 4,
    totalSpentKurus: 182_500,
    lastOrderAt: '2026-09-22T18:30:00.000Z',
    daysSince: 91,
    lastContactAt: null,
    optedOut: false,
    optedOutByCustomer: false,
    optOut: { code: 'K7MP2Q', url: 'https://pos.example/iptal?kod=K7MP2Q' },
  };
  const newcomer = { ...customer, orderCount: 0, totalSpentKurus: 0, lastOrderAt: null, daysSince: null };
  const list = { id: ID, name: 'Mahalle', memberCount: 2, updatedAt: '2026-12-22T18:30:00.000Z' };

  expect(accepts(winbackListSchema, [customer])).toBe(true);
  expect(accepts(winbackListSchema, [newcomer])).toBe(false);
  expect(accepts(customerListDetailSchema, { ...list, members: [customer, newcomer] })).toBe(true);
});

test('a change of members changes something', () => {
  expect(customerListMembersInputSchema.parse({ add: [ID] })).toEqual({ add: [ID], remove: [] });
  expect(issuesOf(customerListMembersInputSchema, {})).toEqual([{ path: '', message: 'nothing to change' }]);
  expect(accepts(customerListMembersInputSchema, { remove: Array(501).fill(ID) })).toBe(false);
});

test('campaigns are told apart by their ids', () => {
  const campaign = newWinbackCampaign(ID);

  expect(winbackCampaignsSchema.parse([campaign, newWinbackCampaign(OTHER_ID)])).toHaveLength(2);
  expect(issuesOf(winbackCampaignsSchema, [campaign, campaign])).toEqual([
    { path: '', message: 'campaign ids must be unique' },
  ]);
  expect(accepts(winbackCampaignsSchema, [{ ...campaign, weekdays: [0] }])).toBe(false);
});

test.each([
  { kind: 'percent', percent: 15, amountKurus: 5000, label: '%15 indirim' },
  { kind: 'amount', percent: 10, amountKurus: 5000, label: '50 TL indirim' },
  { kind: 'amount', percent: 10, amountKurus: 250, label: '2,5 TL indirim' },
  { kind: 'amount', percent: 10, amountKurus: 100_000, label: '1.000 TL indirim' },
  { kind: 'freeDelivery', percent: 10, amountKurus: 5000, label: 'ücretsiz teslimat' },
] as const)('a gift reads "$label"', ({ label, ...gift }) => {
  expect(winbackGiftLabelTr(gift)).toBe(label);
});

test('a run that still sends has no end yet', () => {
  const run = {
    id: ID,
    trigger: 'MANUAL',
    startedAt: '2026-12-22T08:00:00.000Z',
    finishedAt: null,
    eligible: 30,
    sent: 12,
    failed: 0,
    skipped: 1,
    staffId: ID,
  };

  expect(accepts(winbackRunNowResultSchema, { run })).toBe(true);
  expect(accepts(winbackRunNowResultSchema, { run: { ...run, sent: -1 } })).toBe(false);
});
