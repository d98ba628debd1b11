import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import type { ThreadMessage } from '@core/whatsapp/thread';
import type { CloudAnswer } from '@screens/base/cloud-send';
import type { Refused } from '@screens/base/refusable';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { newId } from '@shared/domain/ids/new-id';
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import { createStore, useStore } from 'zustand';
import { whatsAppApi } from './whatsapp-api';

type Outbox = {
  // Under way, or without an answer.
  messages: readonly ThreadMessage[];
  // What stands in the reply box of each conversation.
  drafts: Readonly<Record<string, string>>;
  // What stood there when the cloud refused a message of that conversation.
  refused: Readonly<Record<string, string>>;
};

const EMPTY: Outbox = { messages: [], drafts: {}, refused: {} };

// What staff write to customers, until it is sent or they sign out: taking a call closes the inbox, not this.
const outbox = createStore<Outbox>(() => EMPTY);
const linkIds = new Map<string, string>();

export const useWrittenMessages = () => useStore(outbox, ({ messages }) => messages);
export const useReplyDraft = (conversationId: string) =>
  useStore(outbox, ({ drafts }) => drafts[conversationId] ?? '');

// A message that never went out waits in this conversation, until somebody sends it or writes on.
export const useIsUnsent = (conversationId: string) =>
  useStore(outbox, ({ messages, drafts, refused }) => {
    const isWaiting = messages.some(
      (held) => held.conversationId === conversationId && held.local === 'unsent',
    );
    const draft = drafts[conversationId];
    return isWaiting || (Boolean(draft) && draft === refused[conversationId]);
  });

export const setReplyDraft = (conversationId: string, draft: string) =>
  outbox.setState(({ drafts }) => ({ drafts: { ...drafts, [conversationId]: draft } }));

whatsAppLive.onReset(() => {
  outbox.setState(EMPTY);
  linkIds.clear();
});

const drop = (messageId: string) =>
  outbox.setState((held) =>
    held.messages.some(({ id }) => id === messageId)
      ? { messages: held.messages.filter(({ id }) => id !== messageId) }
      : held,
  );

// The cloud has them, whatever became of the calls that sent them.
export function confirmSent(messages: readonly WhatsAppMessageDto[]) {
  for (const { id, conversationId } of messages) {
    drop(id);
    if (linkIds.get(conversationId) === id) linkIds.delete(conversationId);
  }
}
whatsAppLive.onMessage(({ message }) => confirmSent([message]));

export const isRefusal = ({ errorKey }: Refused) =>
  errorKey !== SERVER_ERROR_KEY && errorKey !== NETWORK_ERROR_KEY;

export type Sent = (message: WhatsAppMessageDto) => void;

const change = (messageId: string, changes: Partial<ThreadMessage>) =>
  outbox.setState(({ messages }) => ({
    messages: messages.map((held) => (held.id === messageId ? { ...held, ...changes } : held)),
  }));

// Answers why it didn't go out. The text of a refused one is back in the reply box. Without an answer it stays, to be sent
// again under the same id, so that the customer gets it once.
export async function sendMessage(message: ThreadMessage, onSent: Sent): Promise<Refused | null> {
  const { id, conversationId } = message;
  const isUnderWay = outbox.getState().messages.some((held) => held.id === id && held.local === 'sending');
  if (isUnderWay) return null;
  const text = message.text ?? '';
  outbox.setState(({ messages }) => ({
    messages: [...messages.filter((other) => other.id !== id), { ...message, local: 'sending' }],
  }));
  const answer = await whatsAppApi.sendText(conversationId, { clientId: id, text });
  if (answer.ok) {
    onSent(answer.data);
    drop(id);
    return null;
  }
  const isOpen = outbox.getState().messages.some((held) => held.id === id);
  // A push has confirmed it, or whoever wrote it has signed out.
  if (!isOpen) return null;
  if (!isRefusal(answer)) {
    change(id, { local: 'unsent' });
    return answer;
  }
  if (outbox.getState().drafts[conversationId]) {
    // Staff write on already: the text stays where it was, to be read and copied.
    change(id, { local: undefined, status: 'FAILED', errorKey: answer.errorKey });
  } else {
    drop(id);
    setReplyDraft(conversationId, text);
  }
  outbox.setState(({ drafts, refused }) => ({
    refused: { ...refused, [conversationId]: drafts[conversationId] ?? '' },
  }));
  return answer;
}

export const writtenMessage = (
  conversationId: string,
  text: string,
  sentByStaffName: string | null,
): ThreadMessage => ({
  id: newId(),
  conversationId,
  direction: 'OUT',
  origin: 'STAFF',
  type: 'text',
  text,
  media: null,
  location: null,
  contacts: null,
  orderLink: null,
  status: 'QUEUED',
  errorCode: null,
  errorTitle: null,
  errorKey: null,
  at: new Date().toISOString(),
  sentByStaffName,
});

// Pressed again after no answer, it is the same link. Null: the answer was lost, but the cloud has shown the link already.
export async function sendOrderLink(conversationId: string): Promise<CloudAnswer<WhatsAppMessageDto> | null> {
  const clientId = linkIds.get(conversationId) ?? newId();
  linkIds.set(conversationId, clientId);
  const answer = await whatsAppApi.sendOrderLink(conversationId, { clientId });
  if (!answer.ok && !isRefusal(answer)) return linkIds.has(conversationId) ? answer : null;
  linkIds.delete(conversationId);
  return answer;
}
