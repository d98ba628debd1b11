import {
  cashLeftWith,
  closeInput,
  dayCount,
  dayFigures,
  isClosedWith,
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
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';
import type { DayCloseTabProps } from './day-close-tab';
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
const WRITE = 'day close';

export function useDayClose({ todayDate, reloadKey, presses }: DayCloseTabProps) {
  const { t, i18n } = useTranslation();
  const { send, showToast, showError, isBusy } = presses;
  const [date, setDate] = useState(todayDate);
  // At night the day before still goes on, which is known as soon as the settings are.
  if (date > todayDate) setDate(todayDate);

  const { data: day, errorKey, refresh, replace } = useCloudRead(dayPath(date), dayCloseDtoSchema, FRESH);
  const history = useCloudRead(`/day-close/history?month=${monthOf(date)}`, historySchema, FRESH);

  // Each day keeps what was typed for it, so that staff can look at another one while they count.
  const [typedFor, setTypedFor] = useState<Readonly<Record<string, TypedCount>>>({});
  const typed = typedFor[date] ?? NOTHING_TYPED;
  function type(change: (typed: TypedCount) => TypedCount) {
    // The restaurant may have gone on selling since the day was read: a count is compared with what should be there now.
    if (typed === NOTHING_TYPED) refresh();
    setTypedFor((all) => ({ ...all, [date]: change(all[date] ?? NOTHING_TYPED) }));
  }

  const [takeIn] = useState(createHandoverDesk);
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
  async function write<Answer extends Refusable>(work: () => Promise<Answer>, reread?: typeof refresh) {
    const done = await send(WRITE, work, reread);
    // Whatever was refused may have been changed by another till.
    if (!done) refresh();
    return done;
  }

  const tellReceived = ({ amountKurus }: { amountKurus: number }) =>
    showToast(t('dayClose.received', { amount: formatMoney(amountKurus) }));

  return {
    date,
    setDate,
    day,
    errorKey,
    history,
    typed,
    type,
    isWriting: isBusy(WRITE),
    isClosedMeanwhile: closedMeanwhile === date,
    dismissClosedMeanwhile: () => setClosedMeanwhile(null),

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
      type((now) =>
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
            if (!isClosedSince(now)) return closeDay(inputOf(now));
            return isClosedWith(now, inputOf(now)) ? { ok: true, data: now } : { ok: true, elsewhere: now };
          },
        }),
      );
      if (!closed) return;
      if ('elsewhere' in closed) {
        replace(closed.elsewhere);
        return setClosedMeanwhile(date);
      }
      replace(closed.data);
      setTypedFor((all) => (all[date] === typed ? { ...all, [date]: NOTHING_TYPED } : all));
      showToast(t('dayClose.saved'));
      history.refresh();
    },

    // Answers whether it was done.
    receive: async (shown: DayCloseDto, courierId: string, amountKurus: number) => {
      const received = await write(
        () =>
          bookAsShown({
            read: () => readDay(date),
            isAsShown: (now) => cashLeftWith(now, courierId) === cashLeftWith(shown, courierId),
            show: replace,
            book: () => takeIn({ businessDate: date, courierId, amountKurus }),
          }),
        refresh,
      );
      if (!received) return false;
      const { input, isEarlier } = received.data;
      tellReceived(input);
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
