/*
 * Picks the dialog for the plan that `runNow` holds: nothing, the cloud confirmation, or the queue
 * that staff work through chat by chat. Both dialogs close through `runNow.close`. For the manual
 * queue it also supplies the check whether a customer is still due.
 */
import type { ChatCustomer } from '@core/winback/manual-queue';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { recentChatDays } from '../customers/open-chat';
import { WinbackQueueModal } from '../customers/winback-queue-modal';
import { RunConfirm } from './run-confirm';
import type { RunNow } from './use-run-now';
import type { WinbackQueue } from './use-winback-queue';

type RunDialogProps = {
  runNow: RunNow;
  queue: WinbackQueue;
  // What staff send from their own WhatsApp.
  message: string;
  hasUnsaved: boolean;
  onContact: (customerId: string, contactAt: string) => void;
  showToast: ShowToast;
};

// What "run now" asks: the last word before the cloud sends, or one chat after the other.
export function RunDialog({ runNow, queue, message, hasUnsaved, onContact, showToast }: RunDialogProps) {
  const errorText = useErrorText();
  const { dialog, isBusy, close, confirm } = runNow;

  // Has three answers: true or false when known, null when the newest queue could not be read,
  // which a toast has then reported. A recent chat settles it as false before any request is made.
  async function isStillDue(customer: ChatCustomer) {
    if (recentChatDays(customer) !== null) return false;
    const newest = await queue.readNewest();
    if (newest.ok) return newest.data.items.some((row) => row.customerId === customer.customerId);
    showToast(errorText(newest.errorKey), 'err');
    return null;
  }

  // Has to stay below the hook call, because hooks must run on every render. Past the cloud branch
  // the type is narrowed to the plan that carries `items`.
  if (!dialog) return null;
  if (dialog.kind === 'cloud') {
    return (
      <RunConfirm plan={dialog} hasUnsaved={hasUnsaved} isBusy={isBusy} onClose={close} onConfirm={confirm} />
    );
  }
  return (
    <WinbackQueueModal
      items={dialog.items}
      template={message}
      isStillDue={isStillDue}
      onContact={onContact}
      onToast={showToast}
      onClose={close}
    />
  );
}
