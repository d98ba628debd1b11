/*
 * Sets the shapes for reading a platform's claims and for answering them. A query's texts become
 * page numbers and a list of statuses, and a page of claims with their items comes back; the
 * restaurant then accepts or rejects items by id. Both answers share one rule for the list of ids,
 * and a rejection also needs a reason from the fixed list below.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { feedbackPageFields, feedbackPageQuery } from './feedback-pages';

// Customers ask the platform for their money back; the restaurant accepts, or rejects and gives a reason.

export const PLATFORM_CLAIM_ITEM_STATUSES = [
  'WaitingInAction',
  // The platform looks into it.
  'Unresolved',
  'Accepted',
  'Rejected',
  'WaitingForSellerRefund',
] as const;

// How long the restaurant has for its answer, from the claim's creation.
export const PLATFORM_CLAIM_ACTION_WINDOW_MS = 4 * 60 * 60 * 1000;

// PRODUCT_RESEND: the product is made good.
export const PLATFORM_CLAIM_REFUND_TYPES = ['PAY_BACK', 'PRODUCT_RESEND'] as const;

// Times are texts as the platform sends them.
export const platformClaimItemSchema = z.object({
  id: z.string(),
  // Usually one of the statuses above, but an unknown one must not hide the claim.
  status: z.string(),
  note: z.string().nullable(),
  customerReasonId: z.number().nullable(),
  customerReason: z.string().nullable(),
  completionReason: z.string().nullable(),
  completedAt: z.string().nullable(),
  priceKurus: integer.nullable(),
  imageUrls: z.array(z.string()),
});
export type PlatformClaimItem = z.infer<typeof platformClaimItemSchema>;

/**
 * Unlike an item's status, refundType is a closed list: any other value but null fails the claim,
 * and with it the page that holds it.
 */
export const platformClaimSchema = z.object({
  id: z.string(),
  orderNumber: z.string().nullable(),
  createdAt: z.string().nullable(),
  // "Standard" is a full refund, "Manual" one up to the item's price.
  type: z.string().nullable(),
  totalKurus: integer.nullable(),
  refundType: z.enum(PLATFORM_CLAIM_REFUND_TYPES).nullable(),
  items: z.array(platformClaimItemSchema),
});
export type PlatformClaim = z.infer<typeof platformClaimSchema>;

export const platformClaimsPageSchema = z.object({
  claims: z.array(platformClaimSchema),
  ...feedbackPageFields,
});
export type PlatformClaimsPage = z.infer<typeof platformClaimsPageSchema>;

/**
 * Empty parts are dropped, so a trailing comma does no harm: "WaitingInAction, Accepted," gives
 * two statuses.
 */
const listParts = (text: string) =>
  text
    .split(',')
    .map((part) => part.trim())
    .filter((part) => part !== '');

/**
 * Left out, statuses stays undefined; given, it must name at least one, so "," is refused because
 * nothing is left of it. Positions in issues count after the empty parts are dropped:
 * "Accepted,Lost" fails at statuses.1.
 */
export const platformClaimsQuerySchema = z.object({
  ...feedbackPageQuery,
  // "WaitingInAction,Unresolved"
  statuses: z
    .string()
    .transform(listParts)
    .pipe(z.array(z.enum(PLATFORM_CLAIM_ITEM_STATUSES)).min(1))
    .optional(),
});

/**
 * Ids are trimmed before they are compared, so "item-1" and " item-1" are duplicates. More than
 * 100 ids abort the checks, so an overlong list is refused for its length without the search for
 * duplicates.
 */
const claimItemIdsSchema = z
  .array(trimmedText(1, 100))
  .min(1)
  .max(100, { abort: true })
  .refine((ids) => new Set(ids).size === ids.length, 'duplicate');

export const platformClaimAcceptInputSchema = z.object({ claimItemIds: claimItemIdsSchema });
export type PlatformClaimAcceptInput = z.infer<typeof platformClaimAcceptInputSchema>;

// A code without an entry has no text.
export const TRENDYOL_CLAIM_CUSTOMER_REASONS: Readonly<Record<number, string>> = {
  4000: 'SKT - Geçmiş Ürün Teslimatı',
  4001: 'SKT - Yaklaşmış Ürün Teslimatı',
  4002: 'Düşük Kaliteli Ürün',
  4003: 'Hasarlı / Yolda Zarar Görmüş',
  4004: 'Yanlış ürün',
  4005: 'Eksik ürün',
  4006: 'Geç teslim edilmiş',
  4007: 'Zehirlenme-Yaralanma',
  4008: 'Yabancı Cisim',
  4009: 'Pin Hatası / Müşteri Kaynaklı',
  4011: 'Teslim alınmamış sipariş - Model 2',
  4012: 'Fiş gelmedi',
  4013: 'Siparişler karıştı',
  4014: 'Nota dikkat edilmemiş',
  4015: 'Fiş ile ödeme tutarı farklı',
  4016: 'Teslim alınmamış sipariş - Model1',
  4020: 'Soğuk geldi',
  4021: 'Porsiyon boyutu şikayeti',
  4022: 'Teslimat sırasında farkedilen yanlış/düşük kalitede ürün',
  451: 'Diğer',
};

/**
 * A rejection passes only with an id from this list, which isRejectReason searches. The ids have
 * gaps, so a range check would not do: 5007 is followed by 5016, and 5008 is refused.
 */
export const TRENDYOL_CLAIM_REJECT_REASONS: readonly { id: number; label: string }[] = [
  { id: 5000, label: 'Gönderdiğim ürün yanlış değil' },
  { id: 5001, label: 'Gönderdiğim ürün kusurlu değil' },
  { id: 5002, label: 'Müşteriyle görüşüldü-sorun çözüldü / Müşteriye ürünü yeniden göndereceğim' },
  { id: 5003, label: 'Gönderdiğim ürünlerde eksik yok' },
  { id: 5004, label: 'Satıcı kaynaklı gecikme yok' },
  { id: 5005, label: 'Ürünler müşteriye teslim edildi' },
  { id: 5006, label: 'İletilen görseller veya bilgiler yanlış / yetersiz' },
  { id: 5007, label: 'Fiş gönderilmişti, yeni fiş kesemiyorum.' },
  { id: 5016, label: 'Fiş müşteriye yeniden gönderildi, iade yapılmayacak' },
  { id: 5017, label: 'Ürün notu eklenmemişti / eklenen not uygulanabilir değildi' },
];

const isRejectReason = (reasonId: number) => TRENDYOL_CLAIM_REJECT_REASONS.some(({ id }) => id === reasonId);

export const PLATFORM_CLAIM_NOTE_MAX = 500;

/**
 * The note may be left out. It is trimmed before its length counts, so one made of blanks passes
 * as an empty text.
 */
export const platformClaimRejectInputSchema = z.object({
  claimItemIds: claimItemIdsSchema,
  reasonId: integer.refine(isRejectReason, 'unknown_reason'),
  note: trimmedText(0, PLATFORM_CLAIM_NOTE_MAX).optional(),
});
export type PlatformClaimRejectInput = z.infer<typeof platformClaimRejectInputSchema>;
