import { closeInput, dayCount, dayFigures, isClosedWith, type TypedCount } from '@core/accounting/day-count';
import { monthOf } from '@core/reports/calendar';
import { bookAsShown } from '@screens/base/book-as-shown';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import type { Refusable } from '@screens/base/refusable';
import { useShownDay } from '@screens/base/shown-day';
import { useMinuteClock } from '@screens/base/use-minute-clock';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { isSameMoment } from '@shared/domain/time/moments';
import { type DayCloseDto, dayCloseHistoryRowSchema } from '@shared/records/accounting/day-close';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { DayCloseTabProps } from './day-close-tab';
import { dayCounts, typeCount, useTypedCount } from './day-counts';
import { closeDay, dayPath, daySchema, readDay, saveMorningCount } from './day-requests';
import { savedBy } from './day-texts';
import { useHandovers } from './use-handovers';

const WRITE = 'day close';

const historySchema = rowsOf(dayCloseHistoryRowSchema);

// Whoever comes back to a day waits for what the other tills have done to it since.
const FRESH = { forgets: true };

// The day that is shown: how the cloud knows it, and what staff count.
export function useDayClose({ todayDate, presses }: DayCloseTabProps) {
  const { t, i18n } = useTranslation();
  const { send, showToast, showError, isBusy } = presses;
  const { date: kept, choose, hands } = useShownDay(todayDate);
  const [picked, pick] = useState<string | null>(null);
  // The owner may have just let the day begin later.
  const date = kept > todayDate && kept !== picked ? todayDate : kept;
  // After midnight the business day may go on, though some clouds let staff write only that of the calendar.
  const lastDate = istanbulBusinessDate(useMinuteClock());
  const { data: day, errorKey, refresh, replace } = useCloudRead(dayPath(date), daySchema, FRESH);
  const history = useCloudRead(`/day-close/history?month=${monthOf(date)}`, historySchema, FRESH);
  const typed = useTypedCount(day);
  const late = useStore(dayCounts, ({ late }) => late);

  // One write at a time.
  async function write<Answer extends Refusable>(work: () => Promise<Answer>) {
    const done = await send(WRITE, work);
    // Whatever was refused may have been changed by another till.
    if (!done) refresh();
    return done;
  }

  return {
    date,
    lastDate,
    choose(day: string) {
      pick(day);
      choose(day);
    },
    hands,
    day,
    errorKey,
    history,
    refresh,
    typed,
    isWriting: isBusy(WRITE),
    handovers: useHandovers({ date, write, refresh, replace, showToast }),

    async reload() {
      const [failure] = await Promise.all([refresh(), history.refresh()]);
      if (failure) showError(failure);
    },

    type(shown: DayCloseDto, change: (count: TypedCount) => TypedCount) {
      // The restaurant may have gone on selling since the day was read: a count is compared with what should be there now.
      if (Object.keys(typed).length === 0) refresh();
      typeCount(shown, change);
    },

    async saveOpening(shown: DayCloseDto, openingCashKurus: number) {
      const saved = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: ({ opening }) =>
            isSameMoment(opening?.countedAt, shown.opening?.countedAt) ||
            opening?.cashKurus === openingCashKurus,
          show: replace,
          book: () => saveMorningCount(date, openingCashKurus),
        }),
      );
      if (!saved) return;
      replace(saved.data);
      typeCount(saved.data, (now) => {
        const { openingCashKurus: typedKurus, ...others } = now;
        return typedKurus === openingCashKurus ? others : now;
      });
      const { saved: closed } = saved.data;
      // Another till has closed the day meanwhile, and so settled the morning's figure.
      showToast(closed ? t('dayClose.savedAt', savedBy(closed, i18n.language)) : t('dayClose.openingSaved'));
    },

    async save(shown: DayCloseDto, count: TypedCount) {
      const differenceOf = (now: DayCloseDto) => dayFigures(now, dayCount(now, count)).differenceKurus;
      const isClosedSince = ({ saved }: DayCloseDto) => !isSameMoment(saved?.closedAt, shown.saved?.closedAt);
      const closed = await write(() =>
        bookAsShown({
          read: () => readDay(date),
          isAsShown: (now) => isClosedSince(now) || differenceOf(now) === differenceOf(shown),
          show: replace,
          async book(now) {
            // The button waits until the till is counted.
            const input = closeInput(date, dayCount(now, count))!;
            const isNews = isClosedSince(now);
            const answer = isNews ? ({ ok: true, data: now } as const) : await closeDay(input);
            if (!answer.ok) return answer;
            replace(answer.data);
            // Closed just so, it was this till, whose answer was lost.
            const isLate = isNews && !isClosedWith(now, input);
            dayCounts.setState({ late: isLate ? { date, count } : null });
            return { ok: true, isLate };
          },
        }),
      );
      if (!closed) return;
      if (!closed.isLate) showToast(t('dayClose.saved'));
      history.refresh();
    },

    late: late?.date === date ? late.count : null,
    dismissLate: () => dayCounts.setState({ late: null }),
  };
}

export type OpenDay = ReturnType<typeof useDayClose>;
