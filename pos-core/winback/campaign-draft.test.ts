/*
 * Covers the way of a campaign from stored values to typed texts and back, the preview, and edits
 * that meet those of another till. The cases start from one new campaign and its draft, and each
 * test changes only the fields it is about.
 */
import { newWinbackCampaign } from '@shared/records/winback/winback-campaigns';
import { expect, test } from 'vitest';
import {
  type CampaignDraft,
  campaignFromDraft,
  campaignPreview,
  draftFromCampaign,
  kurusText,
  parseMoneyText,
  withCampaign,
  withCampaignTurned,
} from './campaign-draft';
import { insertToken } from './message-text';

const campaign = newWinbackCampaign('019b3f60-0000-7000-8000-00000000c0de', 'Özlem');
const draft = draftFromCampaign(campaign);

// The comma is the decimal sign, so '1,234' has three decimals and is refused, while the point in
// '12.5' just drops out and leaves 125 lira.
test.each([
  ['1.250,5', 125_050],
  ['12.5', 12_500],
  ['₺ 100', 10_000],
  ['', 0],
  ['1,234', null],
  ['abc', null],
])('"%s" as an amount', (text, kurus) => expect(parseMoneyText(text)).toBe(kurus));

test('amounts are written as staff type them', () =>
  expect([5000, 12_345, 150, 100_000].map(kurusText)).toEqual(['50', '123,45', '1,5', '1000']));

// Rows with two wrong fields pin the order of reporting: name before the daily cap, minOrders
// before minSpent.
test.each<[Partial<CampaignDraft>, string]>([
  [{ name: ' ', dailyCapText: '0' }, 'name'],
  [{ minOrdersText: 'abc', minSpentText: '1,234' }, 'minOrders'],
  [{ minSpentText: '1,234' }, 'minSpent'],
  // Also while the gift is off.
  [{ giftPercentText: '0' }, 'giftPercent'],
  [{ giftAmountText: '0,99' }, 'giftAmount'],
  [{ giftAmountText: '1000,01' }, 'giftAmount'],
  [{ message: '  ' }, 'message'],
])('a campaign with %o is refused for its %s', (changes, field) =>
  expect(campaignFromDraft({ ...draft, ...changes })).toEqual({ ok: false, field }),
);

test('an untouched campaign is saved as it was, and days in their order', () => {
  expect(campaignFromDraft(draft)).toEqual({ ok: true, campaign });
  expect(campaignFromDraft({ ...draft, weekdays: [5, 1, 3] })).toMatchObject({
    campaign: { weekdays: [1, 3, 5] },
  });
});

// With the gift off its token leaves nothing behind, not even a double blank. Days not typed yet
// show as a question mark.
test.each([
  [false, '7', /^Merhaba Deniz Hanım, sizi özledik! Menümüzden/],
  [true, '7', /özledik! Size özel %10 indirim \(7 gün geçerli\)\. Menümüzden/],
  [true, '', /\(\? gün geçerli\)/],
])('the preview with a gift: %s, for "%s" days', (giftEnabled, giftValidDaysText, text) =>
  expect(campaignPreview({ ...draft, giftEnabled, giftValidDaysText })).toMatch(text),
);

// Three versions meet: the campaign as opened (on), the own edit (a new message) and the stored
// one (off, hour 18). The result takes the message from the edit and the rest from the stored one.
test('an edited campaign stays off when another till has turned it off meanwhile', () => {
  const opened = { ...campaign, enabled: true };
  const newest = [{ ...opened, enabled: false, sendHour: 18 }];
  const saved = withCampaign(newest, { ...opened, message: 'Merhaba!' }, opened);
  expect(saved).toEqual([{ ...campaign, enabled: false, sendHour: 18, message: 'Merhaba!' }]);
  expect(withCampaignTurned([], campaign.id, true)).toBeNull();
});

// Positions 8 to 13 cover 'dünya'. The cursor lands behind the token: 8 + 6 = 14.
test('a token takes the place of what is selected', () =>
  expect(insertToken('Merhaba dünya!', 8, 13, '{link}')).toEqual({ text: 'Merhaba {link}!', cursor: 14 }));
