/*
 * Moves the winback settings between their saved form and an editable draft. winbackDraftFrom
 * fills the draft, and winbackPatch validates it and answers either a patch or the key of one
 * error message. WINBACK_SPEC hands the pair to the settings draft code.
 */
import type { DraftSpec, PatchResult } from '@core/settings-draft';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import {
  WINBACK_SEND_HOUR_MAX,
  WINBACK_SEND_HOUR_MIN,
  winbackAutomationSchema,
  winbackSettingsSchema,
} from '@shared/records/winback/winback-settings';

/**
 * The two numbers stay text while being edited, so an empty or half-typed field can exist. They
 * become numbers in winbackPatch.
 */
export type AutomationDraft = {
  enabled: boolean;
  sendHour: number;
  dailyCapText: string;
  cooldownText: string;
};

export type WinbackDraft = { days: number; template: string; automation: AutomationDraft };

export const WINBACK_ERRORS = {
  template: 'whatsapp.admin.winback.message.errTemplate',
  days: 'whatsapp.admin.winback.errDays',
  sendHour: 'whatsapp.admin.winback.sending.errSendHour',
  dailyCap: 'whatsapp.admin.winback.sending.errDailyCap',
  cooldown: 'whatsapp.admin.winback.sending.errCooldown',
} as const;

/**
 * Keyed by the schema's field names, not the draft's: cooldownText is checked as cooldownDays.
 */
const AUTOMATION_ERRORS: Readonly<Record<string, string>> = {
  sendHour: WINBACK_ERRORS.sendHour,
  dailyCap: WINBACK_ERRORS.dailyCap,
  cooldownDays: WINBACK_ERRORS.cooldown,
};

/**
 * Both ends are included, hence the + 1: 9 to 12 would give four hours.
 */
export const SEND_HOURS = Array.from(
  { length: WINBACK_SEND_HOUR_MAX - WINBACK_SEND_HOUR_MIN + 1 },
  (_, index) => WINBACK_SEND_HOUR_MIN + index,
);

export const hourLabel = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

const TARGET_DAYS = [30, 60, 90, 180];

/**
 * Keeps a saved value outside the usual choices selectable: 45 gives 30, 45, 60, 90, 180. The Set
 * drops a repeated one.
 */
export const dayOptions = (savedDays: number) =>
  [...new Set([...TARGET_DAYS, savedDays])].sort((a, b) => a - b);

// NaN breaks every rule for whole numbers.
export const wholeNumber = (text: string) => (/^\d+$/.test(text.trim()) ? Number(text) : Number.NaN);

export const winbackDraftFrom = ({ winback, winbackAutomation }: RestaurantSettingsDto): WinbackDraft => ({
  days: winback.days,
  template: winback.messageTemplate,
  automation: {
    enabled: winbackAutomation.enabled,
    sendHour: winbackAutomation.sendHour,
    dailyCapText: String(winbackAutomation.dailyCap),
    cooldownText: String(winbackAutomation.cooldownDays),
  },
});

export function winbackPatch({ days, template, automation }: WinbackDraft): PatchResult {
  const winback = winbackSettingsSchema.safeParse({ days, messageTemplate: template });
  if (!winback.success) {
    // If both fields fail, the template's error is the one shown.
    const isMessage = winback.error.issues.some(({ path }) => path[0] === 'messageTemplate');
    return { ok: false, error: isMessage ? WINBACK_ERRORS.template : WINBACK_ERRORS.days };
  }
  // Reached once days and template are valid, so their errors come first. Texts such as "", "-3"
  // or "12.5" arrive here as NaN.
  const winbackAutomation = winbackAutomationSchema.safeParse({
    enabled: automation.enabled,
    sendHour: automation.sendHour,
    dailyCap: wholeNumber(automation.dailyCapText),
    cooldownDays: wholeNumber(automation.cooldownText),
  });
  if (!winbackAutomation.success) {
    // Reports the first issue alone; a field without its own message gets the one for the daily
    // cap.
    const field = String(winbackAutomation.error.issues[0]?.path[0]);
    return { ok: false, error: AUTOMATION_ERRORS[field] ?? WINBACK_ERRORS.dailyCap };
  }
  return { ok: true, patch: { winback: winback.data, winbackAutomation: winbackAutomation.data } };
}

export const WINBACK_SPEC: DraftSpec<WinbackDraft> = {
  fromSettings: winbackDraftFrom,
  toPatch: winbackPatch,
};
