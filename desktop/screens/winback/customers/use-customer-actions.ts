/*
 * Carries out what staff do with a single customer: writing to them, and taking them off the
 * message list or putting them back. Sending reads the list anew, then either opens the chat or
 * leaves a question, which sendAnyway answers by opening the chat with the same row. Toggling
 * posts the change and, if no answer comes, looks in the list to see whether it arrived. Once
 * done, the callbacks in given let the caller follow up. Failures end in a toast.
 */
import { SERVER_ERROR_KEY } from '@core/error-key';
import { afterContact, afterOptToggle, cleanName } from '@core/winback/customer-list';
import type { AskedRead } from '@screens/base/cloud-read';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { useLatest } from '@screens/kit/use-latest';
import { customerContactDtoSchema } from '@shared/records/winback/customer-contacts';
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { openWinbackChat, recentChatDays, useTellChatFailure } from './open-chat';

type CustomerList = Pick<AskedRead<WinbackRow[]>, 'data' | 'replace' | 'refresh' | 'readNewest'>;

type Given = {
  list: CustomerList;
  template: string;
  showToast: ShowToast;
  onContact: () => void;
  onOptChange: () => void;
};

// The customer was written to so few days ago that staff are asked first.
type Question = { row: WinbackRow; rows: readonly WinbackRow[]; list: CustomerList; days: number };

// What staff do with one customer of the list; one at a time, whoever it is.
export function useCustomerActions(given: Given) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run } = useRunOnce();
  // Lets the callbacks below keep their identity while still finding the template, list and
  // handlers of the latest render when they run.
  const latest = useLatest(given);
  const tellFailure = useTellChatFailure(given.showToast);
  const [busyId, setBusyId] = useState<string | null>(null);
  const [question, setQuestion] = useState<Question | null>(null);

  // Sending, confirming and toggling all go through here under the same key. The busy mark is
  // cleared even if the work throws, or the row would stay busy.
  const act = useCallback(
    (customerId: string, work: () => Promise<void>) =>
      run('customer', async () => {
        setBusyId(customerId);
        await work().finally(() => setBusyId(null));
      }),
    [run],
  );

  // Takes the rows and the list from the caller instead of the latest render: staff may have
  // switched segments while a question was open, and the contact must be entered in the list the
  // row came from.
  const open = useCallback(
    async (row: WinbackRow, rows: readonly WinbackRow[], list: CustomerList) => {
      const { template, onContact } = latest.current;
      const outcome = await openWinbackChat(row, template);
      if (outcome.ok) {
        list.replace(afterContact(rows, row.customerId, outcome.contactAt));
        onContact();
        return;
      }
      tellFailure(outcome);
    },
    [latest, tellFailure],
  );

  // Another till may have written to the customer since the list was read, or the customer may want no messages any more.
  const send = useCallback(
    ({ customerId }: WinbackRow) =>
      act(customerId, async () => {
        // Taken before the wait, so the list that is read is also the one changed later, even if
        // the segment changes meanwhile.
        const { list, showToast } = latest.current;
        const newest = await list.readNewest();
        if (!newest.ok) return showToast(errorText(newest.errorKey), 'err');
        const rows = newest.data;
        const row = rows.find((each) => each.customerId === customerId);
        if (!row) return showToast(errorText('customers.not_found'), 'warn');
        if (row.optedOut) return showToast(t('whatsapp.admin.winback.sendOptedOut'), 'warn');
        const days = recentChatDays(row);
        // With a question the work ends here, so the customer isn't busy while staff make up their
        // minds; sendAnyway starts a new run.
        if (days === null) await open(row, rows, list);
        else setQuestion({ row, rows, list, days });
      }),
    [act, open, latest, errorText, t],
  );

  function sendAnyway() {
    if (!question) return;
    const { row, rows, list } = question;
    // The question stays up while the chat is being opened and closes whichever way that ends,
    // since a failure is told by its own toast.
    act(row.customerId, () => open(row, rows, list).finally(() => setQuestion(null)));
  }

  const toggleOptOut = useCallback(
    ({ customerId, name, optedOut, optedOutByCustomer }: WinbackRow) => {
      // What the customer decided only the customer can undo.
      if (optedOutByCustomer) return;
      act(customerId, async () => {
        const { list, showToast, onOptChange } = latest.current;
        const path = `/customers/${encodeURIComponent(customerId)}/contacts`;
        const kind = optedOut ? 'OPT_IN' : 'OPT_OUT';
        const answer = await sendCloud('POST', path, { kind }, customerContactDtoSchema);
        // A lost answer counts as done if the list now shows the wanted state. For a customer
        // being opted out that is true: a reading of true is success, while false, or null for an
        // unreadable list, is failure.
        const isDone =
          answer.ok || (isUnanswered(answer) && (await isOptedOut(list, customerId)) === !optedOut);
        if (!answer.ok && !isDone) {
          const failed = 'whatsapp.admin.winback.contactFailed';
          // A general server error says nothing about what was tried, so it gives way to the text
          // for this action; other errors keep their own.
          const isUnread = answer.errorKey === SERVER_ERROR_KEY;
          return showToast(errorText(isUnread ? failed : answer.errorKey, failed), 'err');
        }
        if (answer.ok && list.data) list.replace(afterOptToggle(list.data, customerId, !optedOut));
        const text = optedOut ? 'optedInToast' : 'optedOutToast';
        const shownName = cleanName(name) || t('whatsapp.admin.winback.unnamed');
        showToast(t(`whatsapp.admin.winback.${text}`, { name: shownName }));
        onOptChange();
      });
    },
    [act, latest, errorText, t],
  );

  // Written to from the queue of many.
  const noteContact = useCallback(
    (customerId: string, contactAt: string) => {
      // The message went out elsewhere, so this only enters it in the list, if one is loaded, and
      // tells the caller.
      const { list, onContact } = latest.current;
      if (list.data) list.replace(afterContact(list.data, customerId, contactAt));
      onContact();
    },
    [latest],
  );

  return {
    noteContact,
    busyId,
    question,
    send,
    sendAnyway,
    dropQuestion: () => setQuestion(null),
    toggleOptOut,
  };
}

// As the cloud has it now. Null: it can't tell.
async function isOptedOut(list: CustomerList, customerId: string): Promise<boolean | null> {
  const newest = await list.readNewest();
  // A list that could be read but lacks the customer gives false, not null.
  return newest.ok ? newest.data.some((row) => row.customerId === customerId && row.optedOut) : null;
}

/**
 * Derived from the hook, so whatever it returns reaches the tables with its type.
 */
export type CustomerActions = ReturnType<typeof useCustomerActions>;
