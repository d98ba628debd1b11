/*
 * Sends the bulk message to the open list, starting with a button that counts who will get it. A
 * press freezes list, members, gift and text into a `Sending`, and that one object passes through
 * each later step. After the confirmation `start` has the gift written where there is one, then
 * opens the queue or first asks about customers left without a gift. Progress is noted per list in
 * the begun messages, so a message cut short goes on with those who are left.
 */
import { isStillHeld, membersLeft } from '@core/whatsapp/begun-message';
import { bulkTemplate, isStillMeant, sendableMembers } from '@core/whatsapp/bulk-message';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import type { ShowToast } from '@screens/base/show-toast';
import { useMinuteClock } from '@screens/base/use-minute-clock';
import { Button } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Hint } from '@screens/kit/hint';
import { WinbackQueueModal } from '@screens/winback/customers/winback-queue-modal';
import {
  type CustomerListDetail,
  type CustomerListGiftResult,
  type CustomerListMember,
  customerListGiftResultSchema,
} from '@shared/records/winback/customer-lists';
import type { WinbackCampaignGift } from '@shared/records/winback/winback-campaigns';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { noteBegun, noteReached, useBegunMessage } from './begun-messages';
import type { CustomerLists } from './use-customer-lists';

type SendToListProps = {
  lists: CustomerLists;
  message: string;
  gift: WinbackCampaignGift | null;
  // Staff may look only, or the message isn't ready.
  disabled: boolean;
  // The message goes out without its gift.
  onWithoutGift: () => void;
  showToast: ShowToast;
};

// What a question was asked about: nothing that changes behind it reaches anybody else.
type Sending = {
  /**
   * The list as it was at the press. Its id is used for the gifts, the notes and the later reads,
   * even if staff open another list behind the question.
   */
  list: CustomerListDetail;
  members: readonly CustomerListMember[];
  gift: WinbackCampaignGift | null;
  template: string;
  // It was cut short: its gift is written already.
  goesOn: boolean;
};

// The message goes to one member of the open list after the other.
export function SendToList({ lists, message, gift, disabled, onWithoutGift, showToast }: SendToListProps) {
  const { t } = useTranslation();
  const now = useMinuteClock();
  // The stages follow each other as `asked`, perhaps `ungifted`, then `queue`. Each has its own
  // state and its own modal.
  const [asked, setAsked] = useState<Sending | null>(null);
  // How many of them got no gift.
  const [ungifted, setUngifted] = useState<(Sending & { count: number }) | null>(null);
  const [queue, setQueue] = useState<Sending | null>(null);
  const { open, isBusy } = lists;
  const begun = useBegunMessage(open?.id);
  // The text depends on the gift as well, so the same message with and without one gives two
  // templates.
  const template = bulkTemplate(message, gift);
  const sendable = sendableMembers(open?.members ?? []);
  // Null means there is nothing to go on with, and all sendable members are meant. An empty array
  // is kept by `??` below and disables the button. With 12 members, 10 of them sendable and 4
  // left, the button counts 4, `skipped` is 2 and the hint about going on appears.
  const left = membersLeft(sendable, begun, { template, gift }, now);
  const members = left ?? sendable;
  const skipped = (open?.members.length ?? 0) - sendable.length;

  // Answers how many got none, perhaps since they still hold another; the cloud doesn't tell who. Null: it was refused.
  async function grantGift(
    { list, members, template }: Sending,
    gift: WinbackCampaignGift,
  ): Promise<number | null> {
    const path = `/customers/lists/${encodeURIComponent(list.id)}/gifts`;
    // True if this same gift may have been written by an earlier call. Customers the cloud then
    // skips can hold this very gift, so they aren't counted as missing one.
    const isKnown = isStillHeld(gift, begun, Date.now());
    // With 10 members, 7 granted and 3 skipped the result is 3. The request names the list and not
    // its members, so the cloud may grant more than were counted here: 12 granted and 1 skipped
    // gives 0, not -2.
    const ungifted = ({ granted, skipped }: CustomerListGiftResult) =>
      isKnown || skipped === 0 ? 0 : Math.max(members.length - granted, 0);
    const answer = await lists.change(async () => {
      const sent = await sendCloud('POST', path, { name: list.name, gift }, customerListGiftResultSchema);
      // A call may have closed the screen meanwhile. Without an answer they may hold it all the same, and then it is this one.
      const giftedIds = sent.ok ? members.map(({ customerId }) => customerId) : [];
      // Noted when no answer came or nobody is missing a gift. If some went without, nothing is
      // noted yet, since staff may still choose to send without it.
      if (isUnanswered(sent) || (sent.ok && ungifted(sent.data) === 0)) {
        noteBegun(list.id, { template, gift, giftedIds });
      }
      return sent;
    });
    // Null and 0 must stay apart: `start` opens the queue on 0 and stops on null.
    if (!answer) return null;
    const { granted } = answer.data;
    // A repeated call that grants nothing new shows no toast.
    if (granted > 0) showToast(t('whatsapp.admin.bulk.gift.granted', { count: granted }));
    return ungifted(answer.data);
  }

  // Has three ends: a count of 0 opens the queue, a higher one asks staff first, and null just
  // closes the question.
  async function start(sending: Sending) {
    const { list, gift, template, goesOn } = sending;
    // A message with a gift is noted in `grantGift`, and one that goes on was noted before. This
    // is the remaining case, noted before the queue opens so that `noteReached` has something to
    // add to.
    if (!goesOn && !gift) noteBegun(list.id, { template, gift, giftedIds: [] });
    // Going on must not write the gift a second time, so the cloud is left out then.
    const count = goesOn || !gift ? 0 : await grantGift(sending, gift);
    // Only after the wait, so the question stays in view as pending while the gifts are written.
    setAsked(null);
    if (count === 0) setQueue(sending);
    else if (count) setUngifted({ ...sending, count });
  }

  // Nobody is promised what they may not have.
  function startWithoutGift(sending: Sending) {
    setUngifted(null);
    onWithoutGift();
    // The text is built anew, as the frozen template was made for the gift. The members stay those
    // staff confirmed. `goesOn` is false here, since only a first start can end with customers
    // left out, so `start` notes the message without a gift and makes no cloud call.
    start({ ...sending, gift: null, template: bulkTemplate(message, null) });
  }

  // Holds the member as frozen at the press against the newest state of the list. If that can't be
  // read, the answer is falsy and the customer doesn't count as due.
  async function isStillDue({ list, members }: Sending, customerId: string) {
    const newest = await lists.readMembers(list.id);
    return (
      newest && members.some((member) => member.customerId === customerId && isStillMeant(member, newest))
    );
  }

  return (
    <footer className="flex flex-col gap-1 border-t px-4 py-3">
      <Button
        disabled={disabled || members.length === 0 || isBusy || !open}
        onClick={() => open && setAsked({ list: open, members, gift, template, goesOn: left !== null })}
      >
        {t('whatsapp.admin.bulk.send.button', { count: members.length })}
      </Button>
      {members.length < sendable.length && <Hint>{t('whatsapp.admin.bulk.send.goesOn')}</Hint>}
      {skipped > 0 && <Hint>{t('whatsapp.admin.bulk.send.skipped', { count: skipped })}</Hint>}
      {asked && (
        <ConfirmModal
          title={t('whatsapp.admin.bulk.send.confirmTitle')}
          message={[
            t('whatsapp.admin.bulk.send.confirmBody', { name: asked.list.name, count: asked.members.length }),
            asked.gift &&
              !asked.goesOn &&
              t('whatsapp.admin.bulk.send.confirmGift', { count: asked.members.length }),
          ]
            .filter(Boolean)
            .join(' ')}
          confirmLabel={t('whatsapp.admin.bulk.send.start')}
          pending={isBusy}
          onClose={() => !isBusy && setAsked(null)}
          onConfirm={() => start(asked)}
        />
      )}
      {ungifted && (
        <ConfirmModal
          opensByItself
          title={t('whatsapp.admin.bulk.send.confirmTitle')}
          message={t('whatsapp.admin.bulk.gift.missing', { count: ungifted.count })}
          confirmLabel={t('whatsapp.admin.bulk.send.start')}
          onClose={() => setUngifted(null)}
          onConfirm={() => startWithoutGift(ungifted)}
        />
      )}
      {queue && (
        <WinbackQueueModal
          items={queue.members}
          template={queue.template}
          isStillDue={({ customerId }) => isStillDue(queue, customerId)}
          onContact={lists.noteContact}
          onPassed={({ customerId }) => noteReached(queue.list.id, customerId)}
          onToast={showToast}
          onClose={() => setQueue(null)}
        />
      )}
    </footer>
  );
}
