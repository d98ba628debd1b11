import { giftSentence, parseMoneyText } from '@core/winback/campaign-draft';
import { isSameMoment } from '@shared/domain/time/moments';
import type { CustomerListMember } from '@shared/records/winback/customer-lists';
import type { WinbackOptOutRef } from '@shared/records/winback/opt-out';
import {
  DEFAULT_CAMPAIGN_MESSAGE,
  WINBACK_GIFT_KINDS,
  type WinbackCampaignGift,
  winbackCampaignGiftSchema,
} from '@shared/records/winback/winback-campaigns';
import { renderWinbackMessage } from '@shared/records/winback/winback-message';
import * as z from 'zod';

const MESSAGE_MAX = 1000;

export const BULK_PRESETS = [
  { key: 'winback', message: DEFAULT_CAMPAIGN_MESSAGE },
  {
    key: 'campaign',
    message: 'Merhaba {ad}, bu haftaya özel kampanyamız başladı! {hediye}\nHemen sipariş verin: {link}',
  },
  {
    key: 'newItem',
    message:
      'Merhaba {ad}, menümüze yeni lezzetler ekledik. Denemek için buradan sipariş verebilirsiniz: {link}',
  },
  { key: 'announcement', message: 'Merhaba {ad}, ' },
  { key: 'blank', message: '' },
] as const;

// What this computer remembers of the message. A field of a wrong type is as it was at first.
const bulkDraftSchema = z.object({
  message: z.string().catch(DEFAULT_CAMPAIGN_MESSAGE),
  giftEnabled: z.boolean().catch(false),
  giftKind: z.enum(WINBACK_GIFT_KINDS).catch('percent'),
  // As typed.
  giftPercentText: z.string().catch('10'),
  giftAmountText: z.string().catch('50'),
  giftValidDaysText: z.string().catch('7'),
  giftMinBasketText: z.string().catch(''),
});
export type BulkDraft = z.infer<typeof bulkDraftSchema>;

export const bulkDraftOf = (stored: unknown): BulkDraft =>
  bulkDraftSchema.safeParse(stored).data ?? bulkDraftSchema.parse({});

export type GiftField = 'giftPercent' | 'giftAmount' | 'giftValidDays' | 'giftMinBasket';

const GIFT_FIELDS: readonly (readonly [keyof WinbackCampaignGift, GiftField])[] = [
  ['percent', 'giftPercent'],
  ['amountKurus', 'giftAmount'],
  ['validDays', 'giftValidDays'],
];

// A gift that can be granted, none, or the first field that is wrong.
export function giftOfDraft(draft: BulkDraft): { gift: WinbackCampaignGift | null; wrong: GiftField | null } {
  if (!draft.giftEnabled) return { gift: null, wrong: null };
  const { giftKind: kind, giftMinBasketText } = draft;
  const parsed = winbackCampaignGiftSchema.safeParse({
    enabled: true,
    kind,
    // What a kind doesn't use holds a value that passes.
    percent: kind === 'percent' ? Number(draft.giftPercentText) : 10,
    amountKurus: kind === 'amount' ? parseMoneyText(draft.giftAmountText) : 5000,
    validDays: Number(draft.giftValidDaysText),
    minBasketKurus: giftMinBasketText.trim() ? parseMoneyText(giftMinBasketText) : 0,
  });
  if (parsed.success) return { gift: parsed.data, wrong: null };
  const paths = parsed.error.issues.map(({ path }) => path[0]);
  const first = GIFT_FIELDS.find(([field]) => paths.includes(field));
  return { gift: null, wrong: first?.[1] ?? 'giftMinBasket' };
}

// The text from which every customer's own is made.
export const bulkTemplate = (message: string, gift: WinbackCampaignGift | null): string =>
  message
    .replaceAll('{hediye}', () => (gift ? giftSentence(gift, gift.validDays) : ''))
    .replace(/[ \t]+\n/g, '\n')
    .trim();

type Sample = { name: string; link: string; optOut: WinbackOptOutRef };

export const bulkPreview = (message: string, gift: WinbackCampaignGift | null, sample: Sample) =>
  renderWinbackMessage(bulkTemplate(message, gift), sample);

export const isMessageWrong = (message: string) =>
  message.trim() === '' || message.trim().length > MESSAGE_MAX;

const PHONE = /^\+\d{10,15}$/;

export const sendableMembers = (members: readonly CustomerListMember[]) =>
  members.filter(({ optedOut, phone }) => !optedOut && PHONE.test(phone));

// `newest` are the list's members now. Meanwhile somebody may have stopped the messages, left the list, or got one from
// another till.
export function isStillMeant(asked: CustomerListMember, newest: readonly CustomerListMember[]): boolean {
  const member = newest.find(({ customerId }) => customerId === asked.customerId);
  return member?.optedOut === false && isSameMoment(member.lastContactAt, asked.lastContactAt);
}
