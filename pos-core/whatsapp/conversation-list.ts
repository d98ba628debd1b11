import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { istanbulDaysBetween } from '@shared/domain/time/istanbul';
import { isSameMoment } from '@shared/domain/time/moments';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { dayInstant } from './thread';

export type ConversationFilter = 'all' | 'unread';

// What the list shows. `keepId` is the open conversation, which stays though it has been read.
export type ConversationView = { filter: ConversationFilter; q: string; keepId: string | null };

const lastMessageTime = ({ lastMessageAt }: WhatsAppConversationDto) =>
  lastMessageAt === null ? -Infinity : Date.parse(lastMessageAt);

export const isNotOlder = (next: WhatsAppConversationDto, known: WhatsAppConversationDto) =>
  lastMessageTime(next) >= lastMessageTime(known);

// The newest message first; the cloud pages in the same order.
function compareConversations(a: WhatsAppConversationDto, b: WhatsAppConversationDto): number {
  const [aTime, bTime] = [lastMessageTime(a), lastMessageTime(b)];
  if (aTime !== bTime) return bTime - aTime;
  return a.id < b.id ? 1 : -1;
}

const PHONE_QUERY_RE = /^[\d\s()+.-]+$/;
const PHONE_QUERY_MIN_DIGITS = 2;

// Whether the cloud would find it, as far as that can be told here.
export function matchesQuery({ customer, profileName, waId }: WhatsAppConversationDto, q: string): boolean {
  const sought = lowerTr(q.trim());
  if ([customer?.name, profileName].some((name) => lowerTr(name ?? '').includes(sought))) return true;
  const digits = PHONE_QUERY_RE.test(sought) ? digitsOf(sought) : '';
  return digits.length >= PHONE_QUERY_MIN_DIGITS && digitsOf(waId ?? '').includes(digits);
}

// What the cloud pushed or answered of one conversation finds its place in the list, or leaves it.
export function mergeConversation(
  list: readonly WhatsAppConversationDto[],
  conversation: WhatsAppConversationDto,
  { filter, q, keepId }: ConversationView,
  hasMore: boolean,
): readonly WhatsAppConversationDto[] {
  const listed = list.find(({ id }) => id === conversation.id);
  if (listed && !isNotOlder(conversation, listed)) return list;
  const others = list.filter((other) => other !== listed);

  const isFound = listed !== undefined || matchesQuery(conversation, q);
  const isWanted = filter === 'all' || conversation.unreadCount > 0 || conversation.id === keepId;
  if (!isFound || !isWanted) return others;

  const last = others.at(-1);
  // It belongs to a page that nobody has asked for yet.
  if (!listed && hasMore && last && compareConversations(conversation, last) > 0) return others;
  return [...others, conversation].sort(compareConversations);
}

export function appendConversations(
  list: readonly WhatsAppConversationDto[],
  page: readonly WhatsAppConversationDto[],
): readonly WhatsAppConversationDto[] {
  const known = new Set(list.map(({ id }) => id));
  return [...list, ...page.filter(({ id }) => !known.has(id))];
}

// A list that is read again keeps its further pages while the first one reaches back to them.
export function withFirstPage(
  list: readonly WhatsAppConversationDto[],
  page: readonly WhatsAppConversationDto[],
): readonly WhatsAppConversationDto[] | null {
  const last = page.at(-1);
  const joint = last
    ? list.findIndex(
        ({ id, lastMessageAt }) => id === last.id && isSameMoment(lastMessageAt, last.lastMessageAt),
      )
    : -1;
  return joint < 0 ? null : appendConversations(page, list.slice(joint + 1));
}

const WEEKDAY_SPAN_DAYS = 7;

export type ListTime = 'time' | 'yesterday' | 'weekday' | 'date';

export function listTimeKind(at: string, today: string): ListTime {
  const days = istanbulDaysBetween(new Date(at), dayInstant(today));
  if (days <= 0) return 'time';
  if (days === 1) return 'yesterday';
  return days < WEEKDAY_SPAN_DAYS ? 'weekday' : 'date';
}

export const markReadKey = ({ id, lastMessageAt }: WhatsAppConversationDto) => `${id}@${lastMessageAt ?? ''}`;
