import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import { waMeUrl } from '@core/online-ordering/links';
import { recentContactDays } from '@core/winback/contact-days';
import type { ChatCustomer } from '@core/winback/manual-queue';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { orderLinkCreatedDtoSchema } from '@shared/records/online-ordering/order-links';
import { renderWinbackMessage } from '@shared/records/winback/winback-message';
import { useCallback } from 'react';
import { noteChat } from './note-chat';

type ChatOutcome =
  | { ok: true; contactAt: string }
  // "link": nothing has happened. "log": the chat is open, but the cloud doesn't know of it.
  | { ok: false; stage: 'link' | 'log'; errorKey: string };

// When this window last opened a chat with whom; the cloud may never have heard of it.
const openedAt = new Map<string, string>();

// How many days ago somebody wrote to the customer. Null: so long ago that the next message needs no question.
export function recentChatDays({ customerId, lastContactAt }: ChatCustomer): number | null {
  const now = Date.now();
  const days = [openedAt.get(customerId) ?? null, lastContactAt].flatMap(
    (at) => recentContactDays(at, now) ?? [],
  );
  return days.length > 0 ? Math.min(...days) : null;
}

// Opens the restaurant's own WhatsApp with a message to this customer, which staff then send themselves.
export async function openWinbackChat(customer: ChatCustomer, template: string): Promise<ChatOutcome> {
  const { customerId, name, phone, optOut } = customer;
  const link = await orNoAnswer(
    sendCloud('POST', '/order-links', { phone, sendViaWhatsApp: false }, orderLinkCreatedDtoSchema),
  );
  if (!link.ok) return { ok: false, stage: 'link', errorKey: link.errorKey };

  const text = renderWinbackMessage(template, { name, optOut, link: link.data.url });
  window.open(waMeUrl(phone, text), '_blank', 'noopener');
  openedAt.set(customerId, new Date().toISOString());

  const logged = await orNoAnswer(noteChat(customerId));
  return logged.ok
    ? { ok: true, contactAt: logged.data.createdAt }
    : { ok: false, stage: 'log', errorKey: logged.errorKey };
}

// Whatever goes wrong after the chat has opened must not look as if it hadn't.
const orNoAnswer = <Data>(answer: Promise<CloudAnswer<Data>>): Promise<CloudAnswer<Data>> =>
  answer.catch(() => ({ ok: false, status: 0, errorKey: NETWORK_ERROR_KEY }));

const FAILURES = {
  link: { text: 'whatsapp.admin.winback.linkFailed', variant: 'err' },
  log: { text: 'whatsapp.admin.winback.logFailed', variant: 'warn' },
} as const;

export function useTellChatFailure(showToast: ShowToast) {
  const errorText = useErrorText();
  return useCallback(
    ({ stage, errorKey }: Extract<ChatOutcome, { ok: false }>) => {
      const { text, variant } = FAILURES[stage];
      showToast(errorText(errorKey === SERVER_ERROR_KEY ? text : errorKey, text), variant);
    },
    [errorText, showToast],
  );
}
