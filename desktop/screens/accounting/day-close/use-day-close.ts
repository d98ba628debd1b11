import {
  closeInput,
  dayCount,
  dayFigures,
  doubledHandover,
  isClosedWith,
  isHandoverAsShown,
  type TypedCount,
} from '@core/accounting/day-count';
import { monthOf } from '@core/reports/calendar';
import { bookAsShown } from '@screens/base/book-as-shown';
import { useCloudRead } from '@screens/base/cloud-read';
import { formatMoney } from '@screens/base/format';
import type { Refusable } from '@screens/base/refusable';
import {
  type CourierCashHandoverDto,
  type DayCloseDto,
  dayCloseDtoSchema,
  dayCloseHistoryRowSchema,
} from '@shared/records/accounting/day-close';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';
import { useStore } from 'zustand';
import type { DayCloseTabProps } from './day-close-tab';
import { type ChosenDay, dayCounts } from './day-counts';
import {
  closeDay,
  createHandoverDesk,
  dayPath,
  readDay,
  removeHandover,
  saveMorningCount,
} from './day-requests';
import { savedBy } from './day-texts';

const NOTHING_TYPED: TypedCount = {};
const isEmpty = (typed: TypedCount) => Object.values(typed).every((value) => value === undefined);
const WRITE = 'day close';

// A day of before at which staff only looked is none that they are closing.
function dayLeftOpen(todayDate: string): ChosenDay | null {
  const { open, typedFor } = dayCounts.getState();
  return open && (open.chosenOn === todayDate || !isEmpty(typedFor[open.date] ?? NOTHING_TYPED))
    ? open
    : null;
}

export function useDayClose({ todayDate, reloadKey, presses }: DayCloseTabProps) {
  const { t, i18n } = useTranslation();
  const { send, showToast, showError, isBusy } = presses;
  const counts = useStore(dayCounts);
  const [chosen, choose] = useState<ChosenDay>(
    dayLeftOpen(todayDate) ?? { date: todayDate, chosenOn: todayDate },
  );
  const { date, chosenOn } = chosen;

  const { data: day, errorKey, refresh, replace } = useCloudRead(dayPath(date), dayCloseDtoSchema, FRESH);
  const history = useCloudRead(`/day-close/history?month=${monthOf(date)}`, historySchema, FRESH);

  // Each day keeps what was typed for it, so that staff can look at another one while they count.
  const typed = counts.typedFor[date] ?? NOTHING_TYPED;
  const isUntouched = isEmpty(typed);
  const changeTyped = (change: (typed: TypedCount) => TypedCount) =>
    dayCounts.setState(({ typedFor }) => ({
      typedFor: { ...typedFor, [date]: change(typedFor[date] ?? NOTHING_TYPED) },
    }));
  function type(change: (typed: TypedCount) => TypedCount) {
    // The restaurant may have gone on selling since the day was read: a count is compared with what should be there now.
    if (isUntouched) refresh();
    changeTyped(change);
  }

  // Whoever comes back goes on with the day that they were closing, unless another till has closed it.
  const isClosed = day && day.saved !== null;
  const isBegun = !isUntouched || date !== chosenOn;
  const isBack = useRef(true);
  const forgetCount = useEffectEvent(() => {
    if (counts.open?.date === date) changeTyped(() => NOTHING_TYPED);
  });
  useEffect(() => {
    if (isClosed === null) return;
    if (isClosed && isBack.current) forgetCount();
    isBack.current = false;
    dayCounts.setState({ open: isBegun && !isClosed ? chosen : null });
  }, [isClosed, isBegun, chosen]);

  // The day as the cloud has answered it last to a handover.
  const answered = useRef<DayCloseDto | null>(null);
  const [takeIn] = useState(() =>
    createHandoverDesk((newest) => {
      answered.current = newest;
    }),
  );
  // The day that another till had closed when this one wanted to.
  const [closedMeanwhile, setClosedMeanwhile] = useState<string | null>(null);

  async function reload() {
    const [failure] = await Promise.all([refresh(), history.refresh()]);
    if (failure) showError(failure);
  }
  const onReloadKey = useEffectEvent(reload);
  const [firstReloadKey] = useState(reloadKey);
  useEffect(() => {
    if (reloadKey !== firstReloadKey) onReloadKey();
  }, [reloadKey, firstReloadKey]);

  // One write at a time.
  async function write<Answer extends Refusable>(work: () => Promise<Answer>) {
    const done = await send(WRITE, work);
    // Whatever was refused may have been changed by another till.
    if (!done) refresh();
    return done;
  }

  const tellReceived = ({ amountKurus }: { amountKurus: number }) =>
    showToast(t('dayClose.received', { amount: formatMoney(amountKurus) }));

  return {
    date,
    setDate: (date: string) => choose({ date, chosenOn: todayDate }),
    // Another day has begun since it was chosen, and the cash that staff count now is that of its morning.
    isLeftOver: date !== todayDate && chosenOn !== todayDate,
    day,
    errorKey,
    history,
    typed,
    type,
    isWriting: isBusy(WRITE),
    isClosedMeanwhile: closedMeanwhile === date,
    dismissClosedMeanwhile: () => setClosedMeanwhile(null),
    doubled: counts.doubled?.date === date ? counts.doubled : null,
    dismissDoubled: () => dayCounts.setState({ doubled: null }),

    saveOpening: async (shown: DayCloseDto, openingCashKurus: number) => {
      const saved = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: ({ opening }) =>
            opening?.countedAt === shown.opening?.countedAt || opening?.cashKurus === openingCashKurus,
          show: replace,
          book: () => saveMorningCount(date, openingCashKurus),
        }),
      );
      if (!saved) return;
      replace(saved.data);
      changeTyped((now) =>
        now.openingCashKurus === openingCashKurus ? { ...now, openingCashKurus: undefined } : now,
      );
      const { saved: closed } = saved.data;
      // Another till has closed the day meanwhile, and so settled the morning's figure.
      showToast(closed ? t('dayClose.savedAt', savedBy(closed, i18n.language)) : t('dayClose.openingSaved'));
    },

    save: async (shown: DayCloseDto) => {
      const differenceOf = (now: DayCloseDto) => dayFigures(now, dayCount(now, typed)).differenceKurus;
      // The button waits until the till is counted.
      const inputOf = (now: DayCloseDto) => closeInput(date, dayCount(now, typed))!;
      const isClosedSince = ({ saved }: DayCloseDto) => saved?.closedAt !== shown.saved?.closedAt;
      const closed = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: (now) => isClosedSince(now) || differenceOf(now) === differenceOf(shown),
          show: replace,
          async book(now) {
            const input = inputOf(now);
            const isNews = isClosedSince(now);
            if (isNews && !isClosedWith(now, input)) return { ok: true, elsewhere: now };
            const answer = isNews ? ({ ok: true, data: now } as const) : await closeDay(input);
            if (answer.ok) {
              replace(answer.data);
              changeTyped((newest) => (newest === typed ? NOTHING_TYPED : newest));
            }
            return answer;
          },
        }),
      );
      if (!closed) return;
      if ('elsewhere' in closed) {
        replace(closed.elsewhere);
        return setClosedMeanwhile(date);
      }
      showToast(t('dayClose.saved'));
      history.refresh();
    },

    // Answers whether it was done.
    receive: async (shown: DayCloseDto, courierId: string, amountKurus: number) => {
      const received = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: (now) => isHandoverAsShown(now, shown, { courierId, amountKurus }),
          show: replace,
          async book() {
            const taken = await takeIn({ businessDate: date, courierId, amountKurus });
            if (!taken.ok) return taken;
            const now = answered.current!;
            replace(now);
            const doubled = doubledHandover(now, shown, taken.data.input);
            if (doubled) dayCounts.setState({ doubled: { ...doubled, date } });
            return { ...taken, isDoubled: doubled !== null };
          },
        }),
      );
      if (!received) return false;
      const { input, isEarlier } = received.data;
      if (!received.isDoubled) tellReceived(input);
      return !isEarlier;
    },

    // For whoever leaves the dialog: a press whose answer was lost may have taken the cash in.
    settleHandover: async () => {
      const received = await takeIn.settle();
      if (!received) return;
      refresh();
      tellReceived(received);
    },

    // Answers whether it was done.
    undo: async (handover: CourierCashHandoverDto) => {
      const changed = await write(() => removeHandover(date, handover));
      if (!changed) return false;
      replace(changed.data);
      showToast(t('dayClose.handoverRemoved'));
      return true;
    },

    refresh,
  };
}

export type OpenDay = ReturnType<typeof useDayClose>;

const historySchema = z.array(dayCloseHistoryRowSchema);

// Whoever comes back to a day waits for what the other tills have done to it since.
const FRESH = { forgets: true };
