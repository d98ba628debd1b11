/*
 * Moves a winback campaign between its stored form and the texts of an edit form, and puts the
 * result back into the list of campaigns. draftFromCampaign opens a campaign, campaignPreview
 * copes with a half-typed draft, and campaignFromDraft checks everything at once through the
 * shared schema and names one wrong field. The list helpers return new lists and leave the given
 * one alone. They differ on a campaign that has gone from the list: withCampaign appends it,
 * withCampaignTurned gives null.
 */
import { joinEdits } from '@core/settings-draft';
import {
  type WinbackCampaign,
  winbackCampaignSchema,
  winbackGiftLabelTr,
} from '@shared/records/winback/winback-campaigns';
import { wholeNumber } from './settings-draft';

// What is typed stays a text until it is saved.
export type CampaignDraft = Pick<
  WinbackCampaign,
  'id' | 'name' | 'enabled' | 'segment' | 'weekdays' | 'sendHour' | 'message'
> & {
  minOrdersText: string;
  minSpentText: string;
  dailyCapText: string;
  cooldownText: string;
  giftEnabled: boolean;
  giftKind: WinbackCampaign['gift']['kind'];
  giftPercentText: string;
  giftAmountText: string;
  giftValidDaysText: string;
  giftMinBasketText: string;
};

/**
 * Without grouping 100000 kuruş read '1000', and trailing zeros are dropped: 150 gives '1,5'.
 */
const LIRA = new Intl.NumberFormat('tr-TR', { maximumFractionDigits: 2, useGrouping: false });

// 12345 → "123,45"
export const kurusText = (kurus: number) => LIRA.format(kurus / 100);

// A point parts thousands: 12.5 is ₺125. Nothing typed is 0; null can't be read.
export function parseMoneyText(text: string): number | null {
  // '₺ 1.250,5' becomes '1250.5' and then 125050. Only the first comma is turned into a point, so
  // a second one stays and fails the pattern below.
  const amount = text.replace(/[\s₺.]/g, '').replace(',', '.');
  if (!amount) return 0;
  // Rounding is needed because 1.15 * 100 is 114.99999999999999 in floating point. A trailing
  // comma as in '12,' passes, while ',5' has no leading digit and gives null.
  return /^\d+(\.\d{0,2})?$/.test(amount) ? Math.round(Number(amount) * 100) : null;
}

/**
 * For minimums, where 0 shows as an empty field; parseMoneyText reads that back as 0. The gift
 * amount uses kurusText directly and would show '0'.
 */
const amountText = (kurus: number) => (kurus === 0 ? '' : kurusText(kurus));

export const draftFromCampaign = ({ gift, ...campaign }: WinbackCampaign): CampaignDraft => ({
  id: campaign.id,
  name: campaign.name,
  enabled: campaign.enabled,
  segment: campaign.segment,
  weekdays: [...campaign.weekdays],
  sendHour: campaign.sendHour,
  message: campaign.message,
  minOrdersText: String(campaign.minOrders),
  minSpentText: amountText(campaign.minSpentKurus),
  dailyCapText: String(campaign.dailyCap),
  cooldownText: String(campaign.cooldownDays),
  giftEnabled: gift.enabled,
  giftKind: gift.kind,
  giftPercentText: String(gift.percent),
  giftAmountText: kurusText(gift.amountKurus),
  giftValidDaysText: String(gift.validDays),
  giftMinBasketText: amountText(gift.minBasketKurus),
});

// In the order in which staff hear of them.
const FIELDS = [
  ['name', 'name'],
  ['minOrders', 'minOrders'],
  ['minSpent', 'minSpentKurus'],
  ['dailyCap', 'dailyCap'],
  ['cooldown', 'cooldownDays'],
  ['giftPercent', 'gift.percent'],
  ['giftAmount', 'gift.amountKurus'],
  ['giftValidDays', 'gift.validDays'],
  ['giftMinBasket', 'gift.minBasketKurus'],
  ['message', 'message'],
] as const;

/**
 * Taken from FIELDS, so a new row there widens this type as well.
 */
export type CampaignField = (typeof FIELDS)[number][0];

type CampaignResult = { ok: true; campaign: WinbackCampaign } | { ok: false; field: CampaignField };

/**
 * Unreadable texts aren't caught here: what the parsers make of them goes into the schema, which
 * refuses it under the path of that field. The gift's figures are checked even while the gift is
 * off, so a draft with a gift of 0 percent can't be saved. Weekdays are sorted as a copy, because
 * sort works in place and would reorder the draft.
 */
export function campaignFromDraft(draft: CampaignDraft): CampaignResult {
  const parsed = winbackCampaignSchema.safeParse({
    id: draft.id,
    name: draft.name,
    enabled: draft.enabled,
    segment: draft.segment,
    weekdays: [...draft.weekdays].sort((a, b) => a - b),
    sendHour: draft.sendHour,
    message: draft.message,
    minOrders: wholeNumber(draft.minOrdersText),
    minSpentKurus: parseMoneyText(draft.minSpentText),
    dailyCap: wholeNumber(draft.dailyCapText),
    cooldownDays: wholeNumber(draft.cooldownText),
    gift: {
      enabled: draft.giftEnabled,
      kind: draft.giftKind,
      percent: wholeNumber(draft.giftPercentText),
      amountKurus: parseMoneyText(draft.giftAmountText),
      validDays: wholeNumber(draft.giftValidDaysText),
      minBasketKurus: parseMoneyText(draft.giftMinBasketText),
    },
  });
  if (parsed.success) return { ok: true, campaign: parsed.data };
  // Nested paths are joined to match FIELDS, so ['gift', 'percent'] becomes 'gift.percent'.
  const wrong = new Set(parsed.error.issues.map(({ path }) => path.join('.')));
  // The order of FIELDS decides, not that of the schema's issues. An issue at a path that isn't
  // listed, such as sendHour, falls back to 'name'.
  return { ok: false, field: FIELDS.find(([, path]) => wrong.has(path))?.[0] ?? 'name' };
}

const SAMPLES = { '{ad}': 'Deniz Hanım', '{link}': 'siparis.example/s/…' };

// The message as a customer would read it.
export function campaignPreview(draft: CampaignDraft): string {
  const values: Record<string, string> = { ...SAMPLES, '{hediye}': draftGift(draft) };
  // Tokens are replaced in one pass, so inserted text isn't searched again. With the gift off 'A
  // {hediye} B' becomes 'A  B', and the second replace closes the gap; as \s also matches line
  // breaks, a blank line in the message turns into one space here.
  return draft.message
    .replace(/\{(?:ad|hediye|link)\}/g, (token) => values[token] ?? token)
    .replace(/\s{2,}/g, ' ')
    .trim();
}

/**
 * Typing must not break the preview, so an unreadable percent or amount counts as 0 and empty days
 * show as '?'. The days go in as typed, without a check.
 */
function draftGift(draft: CampaignDraft): string {
  const { giftKind: kind, giftValidDaysText } = draft;
  const percent = wholeNumber(draft.giftPercentText) || 0;
  const amountKurus = parseMoneyText(draft.giftAmountText) ?? 0;
  return draft.giftEnabled ? giftSentence({ kind, percent, amountKurus }, giftValidDaysText || '?') : '';
}

// What {hediye} stands for.
export const giftSentence = (gift: Parameters<typeof winbackGiftLabelTr>[0], validDays: number | string) =>
  `Size özel ${winbackGiftLabelTr(gift)} (${validDays} gün geçerli).`;

// `before` is the campaign as it was opened: what wasn't touched since keeps what another till has made of it, above all
// whether it is on.
export const withCampaign = (
  list: readonly WinbackCampaign[],
  campaign: WinbackCampaign,
  before: WinbackCampaign,
) =>
  list.some(({ id }) => id === campaign.id)
    ? list.map((known) =>
        known.id === campaign.id ? (joinEdits(campaign, before, known) as WinbackCampaign) : known,
      )
    : [...list, campaign];

// Null: another till has deleted it.
export const withCampaignTurned = (list: readonly WinbackCampaign[], id: string, enabled: boolean) =>
  list.some((campaign) => campaign.id === id)
    ? list.map((campaign) => (campaign.id === id ? { ...campaign, enabled } : campaign))
    : null;

/**
 * An id that isn't in the list changes nothing, so deleting twice does no harm.
 */
export const withoutCampaign = (list: readonly WinbackCampaign[], id: string) =>
  list.filter((campaign) => campaign.id !== id);
