/*
 * Books the cash that couriers hand in, takes a handover back, and warns when one seems to have
 * been entered twice. The writes of receive and undo go through the caller's write function, and
 * the day they bring back replaces the one on show. The warning lives in the dayCounts store with
 * its date, so it outlasts this component and appears just for the day it belongs to.
 */
import { doubledHandover, isHandoverAsShown } from '@core/accounting/day-count';
import { bookAsShown } from '@screens/base/book-as-shown';
import type { CloudRead } from '@screens/base/cloud-read';
import { formatMoney } from '@screens/base/format';
import type { Refusable } from '@screens/base/refusable';
import type { ShowToast } from '@screens/base/show-toast';
import type { CourierCashHandoverDto, DayCloseDto } from '@shared/records/accounting/day-close';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { dayCounts } from './day-counts';
import { createHandoverDesk, readDay, removeHandover } from './day-requests';

type ShownDay = Pick<CloudRead<DayCloseDto>, 'refresh' | 'replace'> & {
  date: string;
  /**
   * Resolves to null when the work was refused, and otherwise to its successful answer, so callers
   * need a single check for null.
   */
  write: <Answer extends Refusable>(
    work: () => Promise<Answer>,
  ) => Promise<Extract<Answer, { ok: true }> | null>;
  showToast: ShowToast;
};

// The cash that couriers bring to the till.
export function useHandovers({ date, write, refresh, replace, showToast }: ShownDay) {
  const { t } = useTranslation();
  const doubled = useStore(dayCounts, ({ doubled }) => doubled);
  // The day as the cloud has answered it last to a handover.
  const answered = useRef<DayCloseDto | null>(null);
  // Made once per mount through the state initializer. The desk has to stay the same between
  // receive and settle, since settle asks it about a press made earlier.
  const [takeIn] = useState(() =>
    createHandoverDesk((newest) => {
      answered.current = newest;
    }),
  );

  const tellReceived = ({ amountKurus }: { amountKurus: number }) =>
    showToast(t('dayClose.received', { amount: formatMoney(amountKurus) }));

  return {
    // Answers whether it was done.
    async receive(shown: DayCloseDto, courierId: string, amountKurus: number) {
      // The day is read again and compared with the shown one before the cash is booked, so a
      // handover isn't entered on top of changes that staff haven't seen.
      const received = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: (now) => isHandoverAsShown(now, shown, { courierId, amountKurus }),
          show: replace,
          async book() {
            const taken = await takeIn({ businessDate: date, courierId, amountKurus });
            if (!taken.ok) return taken;
            // Filled by the desk's callback. The assertion relies on that callback having run
            // before takeIn resolves with ok.
            const now = answered.current!;
            replace(now);
            const doubled = doubledHandover(now, shown, taken.data.input);
            // The date is stored along, because the lookup at the end compares it with the day on
            // show.
            if (doubled) dayCounts.setState({ doubled: { ...doubled, date } });
            return { ...taken, isDoubled: doubled !== null };
          },
        }),
      );
      if (!received) return false;
      // The toast names the amount in the desk's answer, not the one passed in. When isEarlier is
      // set, the result is false although cash was received, so the caller doesn't take its own
      // entry as done.
      const { input, isEarlier } = received.data;
      if (!received.isDoubled) tellReceived(input);
      return !isEarlier;
    },

    // For whoever leaves the dialog: a press whose answer was lost may have taken the cash in.
    async settle() {
      const received = await takeIn.settle();
      if (!received) return;
      // This path doesn't go through write and has no day to put in place, so the day is read
      // again.
      refresh();
      tellReceived(received);
    },

    // Answers whether it was done.
    async undo(handover: CourierCashHandoverDto) {
      const changed = await write(() => removeHandover(date, handover));
      if (!changed) return false;
      replace(changed.data);
      showToast(t('dayClose.handoverRemoved'));
      return true;
    },

    doubled: doubled?.date === date ? doubled : null,
    dismissDoubled: () => dayCounts.setState({ doubled: null }),
  };
}
