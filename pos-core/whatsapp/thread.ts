import { MINUTES_PER_DAY } from '@shared/domain/delivery/weekdays';
import { istanbulBusinessDate, istanbulDaysBetween, istanbulInstant } from '@shared/domain/time/istanbul';
import type { WhatsAppMessageDto, WhatsAppMessagePage } from '@shared/records/whatsapp/messages';

// A message written here that the cloud hasn't confirmed: on its way, or without an answer.
export type ThreadMessage = WhatsAppMessageDto & { local?: 'sending' | 'unsent' };

function compareMessages(a: ThreadMessage, b: ThreadMessage): number {
  const byTime = Date.parse(a.at) - Date.parse(b.at);
  if (byTime !== 0) return byTime;
  return a.id < b.id ? -1 : 1;
}

// A state only rises. A failure hides that a message was sent, never that it arrived.
const STATUS_RANK: Record<WhatsAppMessageDto['status'], number> = {
  RECEIVED: 0,
  SKIPPED: 0,
  QUEUED: 0,
  SENT: 1,
  FAILED: 1.5,
  DELIVERED: 2,
  READ: 3,
};

function newerOf(known: ThreadMessage | undefined, next: ThreadMessage): ThreadMessage {
  if (!known || STATUS_RANK[next.status] >= STATUS_RANK[known.status]) return next;
  const { status, errorCode, errorTitle, errorKey } = known;
  return { ...next, status, errorCode, errorTitle, errorKey };
}

export function mergeMessages(
  messages: readonly ThreadMessage[],
  incoming: readonly ThreadMessage[],
): readonly ThreadMessage[] {
  const byId = new Map(messages.map((message) => [message.id, message]));
  for (const message of incoming) byId.set(message.id, newerOf(byId.get(message.id), message));
  return [...byId.values()].sort(compareMessages);
}

// What the cloud has told of a conversation so far.
export type HeldMessages = { messages: readonly ThreadMessage[]; hasMore: boolean };

// The newest page joins what is held. Where it doesn't reach back to that, messages in between are missing: only what came
// after it stays, and the older ones can be asked for again.
export function withNewestPage({ messages, hasMore }: HeldMessages, page: WhatsAppMessagePage): HeldMessages {
  const [first] = page.items;
  if (!first) return { messages, hasMore: false };
  if (messages.some(({ id }) => id === first.id)) {
    // A push can have brought the oldest one before any page came.
    const isAllOlderUnknown = messages[0]?.id === first.id;
    return {
      messages: mergeMessages(messages, page.items),
      hasMore: isAllOlderUnknown ? page.hasMore : hasMore,
    };
  }
  const newer = messages.filter((message) => compareMessages(message, first) > 0);
  return { messages: mergeMessages(newer, page.items), hasMore: page.hasMore };
}

// News of a message that belongs to a page nobody has asked for yet is left to that page.
export function withMessage(held: HeldMessages, message: ThreadMessage): HeldMessages {
  const [oldest] = held.messages;
  if (held.hasMore && oldest && compareMessages(message, oldest) < 0) return held;
  return { ...held, messages: mergeMessages(held.messages, [message]) };
}

export type DayOfMessages = { day: string; messages: ThreadMessage[] };

// Thousands of messages are grouped whenever one comes in, so each day's end is looked up only once.
export function groupByDay(messages: readonly ThreadMessage[]): DayOfMessages[] {
  const days: DayOfMessages[] = [];
  let endOfDay = -Infinity;
  for (const message of messages) {
    const at = Date.parse(message.at);
    if (at >= endOfDay) {
      const day = istanbulBusinessDate(at);
      endOfDay = istanbulInstant(day, MINUTES_PER_DAY).getTime();
      days.push({ day, messages: [] });
    }
    days.at(-1)?.messages.push(message);
  }
  return days;
}

// Midday in Istanbul.
export const dayInstant = (day: string) => new Date(`${day}T09:00:00Z`);

export type DayLabel = 'today' | 'yesterday' | 'date' | 'dateWithYear';

export function dayLabel(day: string, now: number): DayLabel {
  const days = istanbulDaysBetween(dayInstant(day), new Date(now));
  if (days === 0) return 'today';
  if (days === 1) return 'yesterday';
  return day.slice(0, 4) === istanbulBusinessDate(new Date(now)).slice(0, 4) ? 'date' : 'dateWithYear';
}

export type Tick = 'pending' | 'sent' | 'delivered' | 'read' | 'failed' | 'unsent';

const TICKS: Partial<Record<WhatsAppMessageDto['status'], Tick>> = {
  QUEUED: 'pending',
  SENT: 'sent',
  DELIVERED: 'delivered',
  READ: 'read',
  FAILED: 'failed',
};

export function statusTick({ direction, local, status }: ThreadMessage): Tick | null {
  if (direction === 'IN') return null;
  if (local) return local === 'unsent' ? 'unsent' : 'pending';
  return TICKS[status] ?? null;
}

const MEDIA_TYPES = ['image', 'video', 'audio', 'document', 'sticker'];

export type BubbleContent =
  | { kind: 'text'; text: string; buttons: readonly string[] }
  | { kind: 'reaction'; emoji: string }
  | { kind: 'media'; media: string; name: string | null }
  | { kind: 'location'; location: NonNullable<WhatsAppMessageDto['location']> }
  | { kind: 'contacts'; contacts: NonNullable<WhatsAppMessageDto['contacts']> }
  | { kind: 'orderLink'; text: string | null; prefix: string | null }
  | { kind: 'unsupported' };

export function bubbleContent(message: WhatsAppMessageDto): BubbleContent {
  const { type, media, location, contacts, orderLink, buttons } = message;
  const text = message.text?.trim() ? message.text : null;
  if ((type === 'text' || type === 'interactive') && text) {
    return { kind: 'text', text, buttons: buttons ?? [] };
  }
  if (type === 'reaction' && text) return { kind: 'reaction', emoji: text };
  if (MEDIA_TYPES.includes(type)) {
    return { kind: 'media', media: media?.kind ?? type, name: media?.caption || media?.fileName || null };
  }
  if (type === 'location' && location) return { kind: 'location', location };
  if (type === 'contacts' && contacts) return { kind: 'contacts', contacts };
  if (type === 'order_link') return { kind: 'orderLink', text, prefix: orderLink?.codePrefix ?? null };
  return { kind: 'unsupported' };
}
