/*
 * Decides whether the cloud can send winback messages by itself and puts that into messages, tones
 * and cost estimates for the settings page. cloudState boils a template read down to one state,
 * from which cloudReason and automationSwitch take their texts. Texts are returned as keys with
 * values, not as finished sentences. Costs share one path through costValues, so a single run and
 * a whole day are priced alike.
 */
import type { Message } from '@core/online-ordering/message';
import { WHATSAPP_NOT_MIGRATED } from '@shared/records/whatsapp/whatsapp-limits';
import { type WinbackQueueDto, winbackBatchSize } from '@shared/records/winback/winback-lists';
import { WINBACK_DAILY_CAP_MAX, WINBACK_DAILY_CAP_MIN } from '@shared/records/winback/winback-settings';
import {
  estimateWinbackCostUsd,
  type WinbackCloudBlock,
  type WinbackTemplateDto,
  type WinbackTemplateStatus,
  winbackCloudBlock,
} from '@shared/records/winback/winback-template';
import { type AutomationDraft, hourLabel, wholeNumber } from './settings-draft';

// Whether the cloud can send by itself.
export type CloudState =
  { kind: 'loading' | 'ready' | 'unknown' } | { kind: 'blocked'; block: WinbackCloudBlock };

/**
 * Both can be set at once: data from an earlier read and the error of a later one.
 */
type TemplateRead = { data: WinbackTemplateDto | null; errorKey: string | null };

export function cloudState({ data, errorKey }: TemplateRead): CloudState {
  // The order matters. A server that doesn't know WhatsApp yet has a definite answer, so it is
  // 'blocked' and not 'unknown'. Other errors come before the data, so that an old read isn't
  // taken for the present state. Neither error nor data means that the answer is still awaited.
  if (errorKey === WHATSAPP_NOT_MIGRATED) return { kind: 'blocked', block: 'not_connected' };
  if (errorKey) return { kind: 'unknown' };
  if (!data) return { kind: 'loading' };
  const block = winbackCloudBlock(data);
  return block ? { kind: 'blocked', block } : { kind: 'ready' };
}

/**
 * Also true for a server without WhatsApp, as cloudState gives it the same block.
 */
export const isUnconnected = (cloud: CloudState) =>
  cloud.kind === 'blocked' && cloud.block === 'not_connected';

// Why it can't send; null when it can.
export function cloudReason(cloud: CloudState): Message | null {
  if (cloud.kind === 'ready') return null;
  if (cloud.kind === 'blocked') return { key: `whatsapp.admin.winback.sending.block.${cloud.block}` };
  return { key: `whatsapp.admin.winback.sending.block.${cloud.kind === 'loading' ? 'checking' : 'unknown'}` };
}

type AutomationSwitch = {
  // It can always be turned off.
  disabled: boolean;
  state: Message;
  tone: 'neutral' | 'ok' | 'warn';
};

export function automationSwitch(
  { enabled, sendHour }: Pick<AutomationDraft, 'enabled' | 'sendHour'>,
  { kind }: CloudState,
): AutomationSwitch {
  const isReady = kind === 'ready';
  // While sending is off, the switch is locked unless the cloud is ready. While it is on, a cloud
  // that isn't ready changes only the text and tone: the setting stays on and is told as held.
  if (!enabled) {
    return {
      disabled: !isReady,
      state: { key: 'whatsapp.admin.winback.sending.stateOff' },
      tone: 'neutral',
    };
  }
  return isReady
    ? {
        disabled: false,
        state: { key: 'whatsapp.admin.winback.sending.stateOn', values: { time: hourLabel(sendHour) } },
        tone: 'ok',
      }
    : { disabled: false, state: { key: 'whatsapp.admin.winback.sending.stateHeld' }, tone: 'warn' };
}

/**
 * `satisfies` makes a status without a tone a compile error and still keeps the literal tones.
 */
const TEMPLATE_TONES = {
  APPROVED: 'ok',
  PENDING: 'warn',
  REJECTED: 'err',
  PAUSED: 'warn',
  DISABLED: 'err',
} as const satisfies Record<WinbackTemplateStatus, string>;

export const templateTone = (status: WinbackTemplateStatus | null) =>
  status ? TEMPLATE_TONES[status] : 'neutral';

const SUBMITTED = {
  PENDING: 'submittedPending',
  APPROVED: 'submittedApproved',
  REJECTED: 'submittedRejected',
} as const;

export function templateSubmitted(status: WinbackTemplateStatus | null): Message {
  // PAUSED, DISABLED and null have no text of their own and end up as 'submittedOther'.
  const text = (status && SUBMITTED[status as keyof typeof SUBMITTED]) || 'submittedOther';
  return { key: `whatsapp.admin.winback.sending.template.${text}` };
}

/**
 * The dollar sign goes in front whatever the locale, which only shapes the number: 0.77 in tr-TR
 * gives '$0,77'.
 */
const formatUsd = (usd: number, locale: string) =>
  `$${new Intl.NumberFormat(locale, { minimumFractionDigits: 2, maximumFractionDigits: 2 }).format(usd)}`;

const costValues = (count: number, locale: string) => ({
  count,
  usd: formatUsd(estimateWinbackCostUsd(count), locale),
});

export const runCost = (count: number, locale: string): Message => ({
  key: 'whatsapp.admin.winback.sending.cost',
  values: costValues(count, locale),
});

// With the cap as it is typed, or, while that breaks a rule, with the one that the cloud keeps to.
export function todayCost(queue: WinbackQueueDto, capText: string, locale: string): Message {
  // A NaN fails both comparisons, so it is treated like a cap out of range.
  const typed = wholeNumber(capText);
  const isCap = typed >= WINBACK_DAILY_CAP_MIN && typed <= WINBACK_DAILY_CAP_MAX;
  // Only the cap is swapped; eligible and sent counts stay those of the queue. With 120 eligible,
  // 30 sent and 100 typed the count is 70.
  const count = winbackBatchSize({ ...queue, dailyCap: isCap ? typed : queue.dailyCap });
  return { key: 'whatsapp.admin.winback.sending.costToday', values: costValues(count, locale) };
}
