/*
 * Holds the limits and defaults for winback: how long a customer must have been away, what the
 * message says, and how often the cloud may write. The sending rules are kept as loose fields, so
 * that the automation and each campaign can build their own schema from the same limits.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { DEFAULT_WINBACK_TEMPLATE } from './winback-message';

/**
 * Both ends are allowed. The list query uses the same range, so widening it here also widens what
 * can be asked for.
 */
export const WINBACK_DAYS_MIN = 14;
export const WINBACK_DAYS_MAX = 365;
export const WINBACK_DEFAULT_DAYS = 60;

export const WINBACK_TEMPLATE_MAX = 500;

export const WINBACK_SEND_HOUR_MIN = 8;
export const WINBACK_SEND_HOUR_MAX = 21;
export const WINBACK_DEFAULT_SEND_HOUR = 11;

export const WINBACK_DAILY_CAP_MIN = 1;
export const WINBACK_DAILY_CAP_MAX = 500;
export const WINBACK_DEFAULT_DAILY_CAP = 50;

export const WINBACK_COOLDOWN_DAYS_MIN = 7;
export const WINBACK_COOLDOWN_DAYS_MAX = 180;
export const WINBACK_DEFAULT_COOLDOWN_DAYS = 30;

// Days since the last order, by Istanbul's calendar.
export const winbackDaysSchema = integer.min(WINBACK_DAYS_MIN).max(WINBACK_DAYS_MAX);

/**
 * Shared with campaigns, so both kinds of message have the same longest length.
 */
export const winbackMessageText = trimmedText(1, WINBACK_TEMPLATE_MAX);

export const winbackSettingsSchema = z.object({
  days: winbackDaysSchema,
  messageTemplate: winbackMessageText,
});
export type WinbackSettings = z.infer<typeof winbackSettingsSchema>;

/**
 * A function, so each caller gets an object of its own and can change it without touching anyone
 * else's defaults.
 */
export const defaultWinbackSettings = (): WinbackSettings => ({
  days: WINBACK_DEFAULT_DAYS,
  messageTemplate: DEFAULT_WINBACK_TEMPLATE,
});

// When and how much the cloud sends; a campaign decides the same for itself.
export const sendingFields = {
  enabled: z.boolean(),
  sendHour: integer.min(WINBACK_SEND_HOUR_MIN).max(WINBACK_SEND_HOUR_MAX),
  dailyCap: integer.min(WINBACK_DAILY_CAP_MIN).max(WINBACK_DAILY_CAP_MAX),
  // Until the same customer is written to again.
  cooldownDays: integer.min(WINBACK_COOLDOWN_DAYS_MIN).max(WINBACK_COOLDOWN_DAYS_MAX),
};

export const winbackAutomationSchema = z.object(sendingFields);
export type WinbackAutomation = z.infer<typeof winbackAutomationSchema>;

/**
 * Sending starts switched off; the other values only matter once someone enables it.
 * `newWinbackCampaign` spreads this result, so a changed default also applies to new campaigns.
 */
export const defaultWinbackAutomation = (): WinbackAutomation => ({
  enabled: false,
  sendHour: WINBACK_DEFAULT_SEND_HOUR,
  dailyCap: WINBACK_DEFAULT_DAILY_CAP,
  cooldownDays: WINBACK_DEFAULT_COOLDOWN_DAYS,
});
