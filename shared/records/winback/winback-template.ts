import { fillTemplate, templateFirstName, templateParam } from '@shared/domain/text/template-values';
import * as z from 'zod';

// The message that Meta approved: a body, a footer and two buttons. {{1}} is the first name, {{2}} the restaurant.
export const WINBACK_TEMPLATE_BODY =
  'Merhaba {{1}}, sizi özledik! {{2}} menüsünden dilediğinizi tek dokunuşla sipariş verebilirsiniz.';
export const WINBACK_TEMPLATE_FOOTER = 'Kampanya mesajı istemiyorsanız aşağıdan durdurabilirsiniz.';
export const WINBACK_TEMPLATE_MENU_BUTTON = 'Menüyü Gör';
export const WINBACK_TEMPLATE_OPT_OUT_BUTTON = 'Mesaj istemiyorum';

export const WINBACK_TEMPLATE_NAME_FALLBACK = 'değerli müşterimiz';
export const WINBACK_TEMPLATE_RESTAURANT_FALLBACK = 'Restoranımız';

export const winbackTemplateBodyParams = (customerName: string | null, restaurantName: string | null) => [
  templateParam(templateFirstName(customerName), WINBACK_TEMPLATE_NAME_FALLBACK),
  templateParam(restaurantName, WINBACK_TEMPLATE_RESTAURANT_FALLBACK),
];

export const renderWinbackTemplateBody = (params: readonly string[]): string =>
  fillTemplate(WINBACK_TEMPLATE_BODY, params);

// Where a template stands at Meta; the order, birthday and missed-call messages use the same words.
export const WINBACK_TEMPLATE_STATUSES = ['APPROVED', 'PENDING', 'REJECTED', 'PAUSED', 'DISABLED'] as const;
export type WinbackTemplateStatus = (typeof WINBACK_TEMPLATE_STATUSES)[number];

export const approvalFields = {
  name: z.string(),
  // Null while the template isn't created yet, or no account is connected.
  status: z.enum(WINBACK_TEMPLATE_STATUSES).nullable(),
  rejectedReason: z.string().nullable(),
};

export const winbackTemplateDtoSchema = z.object({
  language: z.string(),
  connected: z.boolean(),
  ...approvalFields,
});
export type WinbackTemplateDto = z.infer<typeof winbackTemplateDtoSchema>;

export const WINBACK_CLOUD_BLOCKS = [
  'not_connected',
  'template_missing',
  'template_pending',
  'template_rejected',
  'template_paused',
  'template_disabled',
] as const;
export type WinbackCloudBlock = (typeof WINBACK_CLOUD_BLOCKS)[number];

const BLOCK_BY_STATUS: Readonly<Record<WinbackTemplateStatus, WinbackCloudBlock | null>> = {
  APPROVED: null,
  PENDING: 'template_pending',
  REJECTED: 'template_rejected',
  PAUSED: 'template_paused',
  DISABLED: 'template_disabled',
};

// Why a template can't be sent; null when it can.
export function winbackCloudBlock({
  connected,
  status,
}: Pick<WinbackTemplateDto, 'connected' | 'status'>): WinbackCloudBlock | null {
  if (!connected) return 'not_connected';
  return status === null ? 'template_missing' : BLOCK_BY_STATUS[status];
}

// What Meta takes for a message that arrives in Turkey.
export const WHATSAPP_RATES_TR = { marketingUsdPerMessage: 0.011 } as const;

const USD_DECIMALS = 10_000;

export function estimateWinbackCostUsd(count: number): number {
  if (!Number.isInteger(count) || count < 0) {
    throw new RangeError('estimateWinbackCostUsd: count must be a non-negative integer');
  }
  return Math.round(count * WHATSAPP_RATES_TR.marketingUsdPerMessage * USD_DECIMALS) / USD_DECIMALS;
}
