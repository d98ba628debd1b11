import { WHATSAPP_ACCOUNT_STATUSES, WHATSAPP_CONNECTION_MODES } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer } from '@shared/fields/values';
import * as z from 'zod';

export const WHATSAPP_STATUS_REASONS = [
  'token_invalid',
  'payment_required',
  // Incoming messages may not arrive.
  'subscribe_failed',
  'disconnected_by_owner',
  // A practice account on the real cloud: it sends nothing.
  'simulated_in_production',
] as const;
export type WhatsAppStatusReason = (typeof WHATSAPP_STATUS_REASONS)[number];

export const whatsAppAccountDtoSchema = z.object({
  exists: z.boolean(),
  status: z.enum(WHATSAPP_ACCOUNT_STATUSES).nullable(),
  mode: z.enum(WHATSAPP_CONNECTION_MODES).nullable(),
  // One of WHATSAPP_STATUS_REASONS, or a newer one.
  statusReason: z.string().nullable(),
  phoneNumberId: z.string().nullable(),
  wabaId: z.string().nullable(),
  // Digits only, country code first.
  displayPhoneNumber: z.string().nullable(),
  verifiedName: z.string().nullable(),
  // The number also runs the WhatsApp Business phone app.
  isOnBizApp: z.boolean(),
  hasToken: z.boolean(),
  onboardedAt: instant.nullable(),
  lastWebhookAt: instant.nullable(),
  devToolsEnabled: z.boolean(),
  webhookUrl: z.string().nullable(),
  webhookConfigured: z.boolean(),
  hasAppSecret: z.boolean().default(false),
  // Shown, because the owner types it into Meta's settings as well.
  verifyToken: z.string().nullable().default(null),
});
export type WhatsAppAccountDto = z.infer<typeof whatsAppAccountDtoSchema>;

export const whatsAppAccountPushSchema = whatsAppAccountDtoSchema;

export const metaIdSchema = z
  .string()
  .trim()
  .regex(/^\d{5,20}$/);

// A secret that is left out stays as it is stored.
export const whatsAppManualConnectInputSchema = z.strictObject({
  phoneNumberId: metaIdSchema,
  wabaId: metaIdSchema,
  accessToken: trimmedText(20, 4096),
  appSecret: trimmedText(16, 200).optional(),
  verifyToken: trimmedText(16, 400).optional(),
});
export type WhatsAppManualConnectInput = z.infer<typeof whatsAppManualConnectInputSchema>;

export const whatsAppSummaryDtoSchema = z.object({
  totalUnread: integer.min(0),
  accountStatus: z.enum(WHATSAPP_ACCOUNT_STATUSES).nullable(),
  mode: z.enum(WHATSAPP_CONNECTION_MODES).nullable(),
});
export type WhatsAppSummaryDto = z.infer<typeof whatsAppSummaryDtoSchema>;
