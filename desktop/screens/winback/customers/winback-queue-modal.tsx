/*
 * Shows one customer at a time with a preview of the message, and opens a chat for each press
 * until nobody is left. The queue is taken from the items once, at the first render, and lives in
 * state from then on. A press runs through open(), which asks whether the customer is still due,
 * looks for a recent contact, opens the chat and tells how it went. Whoever is passed, opened or
 * skipped, goes through advance().
 */
import { cleanName } from '@core/winback/customer-list';
import {
  advanceQueue,
  type ChatCustomer,
  currentCustomer,
  startManualQueue,
} from '@core/winback/manual-queue';
import { displayPhone } from '@screens/base/format';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { AIM_MS } from '@screens/kit/hands';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { renderWinbackMessage } from '@shared/records/winback/winback-message';
import { MessageCircle } from 'lucide-react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MessageBubble } from '../message-bubble';
import { openWinbackChat, recentChatDays, useTellChatFailure } from './open-chat';
import { RecentContactQuestion } from './recent-contact-question';

type WinbackQueueModalProps = {
  // Whom to write to, in this order. What changes in them later doesn't reach an open queue.
  items: readonly ChatCustomer[];
  // The message with its placeholders.
  template: string;
  // Asked before each chat: another till may have written to the customer since. Without an answer nothing is opened.
  isStillDue: (customer: ChatCustomer) => Promise<boolean | null>;
  /**
   * Called only when the whole outcome is ok. A chat that was opened but couldn't be logged moves
   * the queue on without it.
   */
  onContact: (customerId: string, contactAt: string) => void;
  // The next one's turn has come, whether the chat was opened or not.
  onPassed?: (customer: ChatCustomer) => void;
  onToast: ShowToast;
  /**
   * Held back while a chat is being opened, so the modal stays until the outcome is told.
   */
  onClose: () => void;
};

// Writes to many customers from the restaurant's own WhatsApp, one chat after the other.
export function WinbackQueueModal({
  items,
  template,
  isStillDue,
  onContact,
  onPassed,
  onToast,
  onClose,
}: WinbackQueueModalProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  const tellFailure = useTellChatFailure(onToast);
  const [queue, setQueue] = useState(() => startManualQueue(items));
  // The customer was written to so few days ago that staff are asked first.
  const [askedDays, setAskedDays] = useState<number | null>(null);
  // On the clock of performance.now(), which an event's timeStamp shares, so one can be taken from
  // the other. It starts at 0, so that no earlier advance holds back the first press.
  const advancedAt = useRef(0);
  const customer = currentCustomer(queue);
  const isOpening = isBusy('open');

  // Clears the question as well, or the next customer would count as already asked about. The
  // customer passed on is the one of the render the press came from; skipping is blocked while a
  // chat opens, so that is still the current one.
  function advance(how: 'opened' | 'skipped') {
    setAskedDays(null);
    if (customer) onPassed?.(customer);
    setQueue((known) => advanceQueue(known, how));
    advancedAt.current = performance.now();
  }

  // Runs twice for a customer with a recent contact. The first time askedDays is null, so the days
  // are stored and the question appears; confirming calls this again with askedDays set, and the
  // chat opens. Whether the customer is due is asked both times, since another till may write
  // while the question stands.
  const open = (current: ChatCustomer) =>
    run('open', async () => {
      const isDue = await isStillDue(current);
      if (isDue === null) return;
      if (!isDue) return advance('skipped');
      const days = recentChatDays(current);
      // Both are compared with null, so that a 0 would still count as a number of days.
      if (days !== null && askedDays === null) return setAskedDays(days);
      const outcome = await openWinbackChat(current, template);
      if (outcome.ok) onContact(current.customerId, outcome.contactAt);
      else tellFailure(outcome);
      // A failure at the stage "log" comes after the chat was opened: staying here would invite a
      // second message. After any other failure the customer keeps their place and can be tried
      // again or skipped.
      if (outcome.ok || outcome.stage === 'log') advance('opened');
    });

  // The position is the index plus one: index 1 of four items reads "2 / 4". Closing the question
  // counts as skipping the customer, not as going back to them.
  return (
    <Modal
      title={t('whatsapp.admin.winback.sending.queue.title')}
      onClose={() => !isOpening && onClose()}
      opensByItself
    >
      {customer ? (
        <>
          <p className="flex flex-wrap items-baseline justify-between gap-x-4" role="status">
            <strong className="text-lg font-semibold">
              {t('whatsapp.admin.winback.sending.queue.progress', {
                position: queue.index + 1,
                total: queue.items.length,
                name: cleanName(customer.name) || t('whatsapp.admin.winback.unnamed'),
              })}
            </strong>
            <span className="text-dim">{displayPhone(customer.phone)}</span>
          </p>
          <section className="flex flex-col gap-1.5">
            <h3 className="text-sm font-medium text-dim">
              {t('whatsapp.admin.winback.sending.queue.preview')}
            </h3>
            <MessageBubble>
              {renderWinbackMessage(template, {
                ...customer,
                link: t('whatsapp.admin.winback.message.sampleLink'),
              })}
            </MessageBubble>
            <Hint>{t('whatsapp.admin.winback.sending.queue.free')}</Hint>
          </section>
          <ActionRow className="items-center">
            <span className="mr-auto text-sm text-dim">
              {t('whatsapp.admin.winback.sending.queue.counts', queue)}
            </span>
            <Button variant="ghost" disabled={isOpening} onClick={() => advance('skipped')}>
              {t('whatsapp.admin.winback.sending.queue.skip')}
            </Button>
            <Button
              disabled={isOpening}
              // The second half of a double press isn't meant for the next customer.
              onClick={({ timeStamp }) => timeStamp - advancedAt.current > AIM_MS && open(customer)}
            >
              <MessageCircle />
              {t('whatsapp.admin.winback.sending.queue.open')}
            </Button>
          </ActionRow>
        </>
      ) : (
        <p role="status">{t('whatsapp.admin.winback.sending.queue.done', queue)}</p>
      )}
      {customer && askedDays !== null && (
        <RecentContactQuestion
          layered
          days={askedDays}
          pending={isOpening}
          onClose={() => !isOpening && advance('skipped')}
          onConfirm={() => open(customer)}
        />
      )}
    </Modal>
  );
}
