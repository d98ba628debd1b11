/*
 * Defines campaigns that write to lapsed customers on their own schedule, each with a message and
 * an optional gift, and the figures shown for them afterwards. A campaign takes its sending rules
 * from the shared fields in `winback-settings` and its segment from `winback-lists`. New campaigns
 * start from one set of defaults, with both sending and gift switched off.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { WINBACK_SEGMENTS } from './winback-lists';
import { defaultWinbackAutomation, sendingFields, winbackMessageText } from './winback-settings';

export const WINBACK_CAMPAIGNS_MAX = 10;
export const WINBACK_CAMPAIGN_NAME_MAX = 40;
export const WINBACK_GIFT_PERCENT_MAX = 50;
export const WINBACK_GIFT_AMOUNT_MAX_KURUS = 100_000;
export const WINBACK_GIFT_VALID_DAYS_MAX = 30;

export const WINBACK_GIFT_KINDS = ['percent', 'amount', 'freeDelivery'] as const;
export type WinbackGiftKind = (typeof WINBACK_GIFT_KINDS)[number];

// For the customer's first order through the message's link. The fields of the other kinds are kept too.
export const winbackCampaignGiftSchema = z.object({
  enabled: z.boolean(),
  kind: z.enum(WINBACK_GIFT_KINDS),
  percent: integer.min(1).max(WINBACK_GIFT_PERCENT_MAX),
  amountKurus: integer.min(100).max(WINBACK_GIFT_AMOUNT_MAX_KURUS),
  validDays: integer.min(1).max(WINBACK_GIFT_VALID_DAYS_MAX),
  minBasketKurus: integer.min(0).max(10_000_000),
});
export type WinbackCampaignGift = z.infer<typeof winbackCampaignGiftSchema>;

/**
 * Shows kuruş only where there are some: 5000 kuruş reads "50", 12550 reads "125,5".
 */
const lira = new Intl.NumberFormat('tr-TR', { maximumFractionDigits: 2 });

/**
 * Reads only the field that belongs to `kind`; the others may hold leftover values. With percent
 * 10 and amountKurus 5000, 'percent' gives "%10 indirim" and 'amount' gives "50 TL indirim". It
 * doesn't look at `enabled`, so the caller has to.
 */
export function winbackGiftLabelTr({
  kind,
  percent,
  amountKurus,
}: Pick<WinbackCampaignGift, 'kind' | 'percent' | 'amountKurus'>): string {
  if (kind === 'percent') return `%${percent} indirim`;
  return kind === 'amount' ? `${lira.format(amountKurus / 100)} TL indirim` : 'ücretsiz teslimat';
}

export const winbackCampaignSchema = z.object({
  id: uuid,
  name: trimmedText(1, WINBACK_CAMPAIGN_NAME_MAX),
  ...sendingFields,
  segment: z.enum(WINBACK_SEGMENTS),
  minOrders: integer.min(1).max(1000),
  minSpentKurus: integer.min(0).max(100_000_000),
  // 1 is Monday, 7 Sunday; none means every day.
  weekdays: z.array(integer.min(1).max(7)).max(7),
  // For staff's own WhatsApp; the cloud sends the approved template instead.
  message: winbackMessageText,
  gift: winbackCampaignGiftSchema,
});
export type WinbackCampaign = z.infer<typeof winbackCampaignSchema>;

/**
 * Parsing a list with a repeated id fails as a whole, because the statistics refer to a campaign
 * by its id alone.
 */
export const winbackCampaignsSchema = z
  .array(winbackCampaignSchema)
  .max(WINBACK_CAMPAIGNS_MAX)
  .refine(
    (campaigns) => new Set(campaigns.map(({ id }) => id)).size === campaigns.length,
    'campaign ids must be unique',
  );

/**
 * There is no {iptal} in it, so `renderWinbackMessage` adds the opt-out line at the end.
 */
export const DEFAULT_CAMPAIGN_MESSAGE =
  'Merhaba {ad}, sizi özledik! {hediye} Menümüzden dilediğinizi buradan sipariş verebilirsiniz: {link}';

/**
 * The caller supplies the id and must keep it unique within the list. Nothing is parsed here, so a
 * name that is too long shows up only when the campaign is checked. The gift's amount and percent
 * are both filled in because the schema requires every field, whatever the kind.
 */
export const newWinbackCampaign = (id: string, name = 'Yeni kampanya'): WinbackCampaign => ({
  id,
  name,
  ...defaultWinbackAutomation(),
  segment: 'risk',
  minOrders: 1,
  minSpentKurus: 0,
  weekdays: [],
  message: DEFAULT_CAMPAIGN_MESSAGE,
  gift: {
    enabled: false,
    kind: 'percent',
    percent: 10,
    amountKurus: 5000,
    validDays: 7,
    minBasketKurus: 0,
  },
});

const count = integer.min(0);

/**
 * `campaignId` is a plain text here, not checked as a uuid as in the campaign itself.
 */
export const winbackCampaignStatsRowSchema = z.object({
  campaignId: z.string(),
  sent: count,
  giftsGranted: count,
  giftsRedeemed: count,
  // Of the orders that used a gift.
  revenueKurus: count,
});
export type WinbackCampaignStatsRow = z.infer<typeof winbackCampaignStatsRowSchema>;

export const winbackCampaignStatsSchema = z.object({
  days: integer.min(1).max(365),
  rows: z.array(winbackCampaignStatsRowSchema),
});
export type WinbackCampaignStats = z.infer<typeof winbackCampaignStatsSchema>;
