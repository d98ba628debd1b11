/*
 * Works out whether staff may write to a WhatsApp customer and, if not, which single reason to
 * show. replyWindow turns the conversation's times into a state, and composerBlock and
 * orderLinkBlock weigh that state against the account. composerText measures the draft separately,
 * so a sender needs both a null block and canBeSent. The current time is passed in, so a result is
 * only as fresh as its `now`.
 */
import { stripUnsafeMultiline } from '@shared/domain/text/safe-text';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import {
  isWhatsAppWindowOpen,
  WHATSAPP_TEXT_MAX,
  whatsAppWindowOpenUntil,
} from '@shared/records/whatsapp/whatsapp-limits';

const MINUTE_MS = 60_000;
const CLOSING_SOON_MS = 60 * MINUTE_MS;

// How long staff may still write freely.
export type ReplyWindow =
  // The customer has never written.
  { state: 'never' | 'closed' } | { state: 'closingSoon' | 'open'; minutesLeft: number };

export function replyWindow(
  { windowOpenUntil, lastInboundAt }: Pick<WhatsAppConversationDto, 'windowOpenUntil' | 'lastInboundAt'>,
  now: number,
): ReplyWindow {
  // A stored end wins; the last inbound message is used only when there is none.
  const until = windowOpenUntil ?? whatsAppWindowOpenUntil(lastInboundAt);
  if (until === null) return { state: 'never' };
  if (!isWhatsAppWindowOpen(until, new Date(now))) return { state: 'closed' };
  const leftMs = new Date(until).getTime() - now;
  // Exactly 60 minutes left is already 'closingSoon'. Minutes are rounded up, so 61 seconds show
  // as 2 and an open window doesn't show 0.
  return {
    state: leftMs <= CLOSING_SOON_MS ? 'closingSoon' : 'open',
    minutesLeft: Math.ceil(leftMs / MINUTE_MS),
  };
}

export type ComposerBlock = 'notConnected' | 'neverWrote' | 'windowClosed';
export type OrderLinkBlock = ComposerBlock | 'phoneUnknown';

const isConnected = (account: WhatsAppAccountDto | null) =>
  account?.exists === true && account.status === 'CONNECTED';

// Why nothing can be sent; null: it can.
export function composerBlock(
  account: WhatsAppAccountDto | null,
  { state }: ReplyWindow,
): ComposerBlock | null {
  // The connection comes first, since without it the state of the window doesn't matter.
  if (!isConnected(account)) return 'notConnected';
  if (state === 'never') return 'neverWrote';
  return state === 'closed' ? 'windowClosed' : null;
}

export function orderLinkBlock(
  account: WhatsAppAccountDto | null,
  window: ReplyWindow,
  { phoneE164 }: Pick<WhatsAppConversationDto, 'phoneE164'>,
): OrderLinkBlock | null {
  // A missing number is named before a closed window, but an unconnected account still gives
  // 'notConnected' through composerBlock.
  return isConnected(account) && phoneE164 === null ? 'phoneUnknown' : composerBlock(account, window);
}

// The count of what is left shows only near the end.
const COUNTER_FROM = WHATSAPP_TEXT_MAX - 300;

// What is sent of a draft, and how much more goes in.
export function composerText(draft: string) {
  // Lengths are taken after stripping, so they fit what is sent. Past the limit charsLeft turns
  // negative: ten too many give -10.
  const text = stripUnsafeMultiline(draft);
  return {
    text,
    charsLeft: text.length >= COUNTER_FROM ? WHATSAPP_TEXT_MAX - text.length : null,
    canBeSent: text !== '' && text.length <= WHATSAPP_TEXT_MAX,
  };
}
