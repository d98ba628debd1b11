/*
 * Defines the settings for birthday and missed-call messages, with their defaults, and the
 * approval rows of the templates they use. Both kinds of message start switched off.
 */
import { integer } from '@shared/fields/values';
import { approvalFields } from '@shared/records/winback/winback-template';
import * as z from 'zod';

export const birthdayGiftSchema = z.object({
  enabled: z.boolean(),
  amountKurus: integer.min(100).max(1_000_000),
  validDays: integer.min(1).max(90),
});
export type BirthdayGift = z.infer<typeof birthdayGiftSchema>;

/**
 * A function, so that callers get a fresh object and can't change one another's default. Zod
 * doesn't check a default again, so these values must keep to birthdayGiftSchema's ranges by
 * themselves: 10,000 kuruş is 100 lira.
 */
const defaultGift = (): BirthdayGift => ({ enabled: false, amountKurus: 10_000, validDays: 14 });

/**
 * A patch must bring the gift, whereas birthdayMessagesSchema below fills in a missing one, so
 * settings stored without a gift can still be read.
 */
export const birthdayMessagesPatchSchema = z.object({ enabled: z.boolean(), gift: birthdayGiftSchema });
export type BirthdayMessages = z.infer<typeof birthdayMessagesPatchSchema>;

export const birthdayMessagesSchema = z.object({
  enabled: z.boolean(),
  gift: birthdayGiftSchema.default(defaultGift),
});

export const defaultBirthdayMessages = (): BirthdayMessages => ({ enabled: false, gift: defaultGift() });

export const missedCallMessagesSchema = z.object({
  enabled: z.boolean(),
  // Nothing is sent to whom staff call back, or who orders, within this time.
  delayMinutes: integer.min(1).max(120),
});
export type MissedCallMessages = z.infer<typeof missedCallMessagesSchema>;

export const defaultMissedCallMessages = (): MissedCallMessages => ({ enabled: false, delayMinutes: 5 });

export const CRM_TEMPLATE_KINDS = ['BIRTHDAY', 'BIRTHDAY_GIFT', 'MISSED_CALL', 'MISSED_CALL_MENU'] as const;

export const crmTemplateDtoSchema = z.object({ kind: z.enum(CRM_TEMPLATE_KINDS), ...approvalFields });

export const crmTemplatesDtoSchema = z.object({
  connected: z.boolean(),
  templates: z.array(crmTemplateDtoSchema).length(CRM_TEMPLATE_KINDS.length),
});
