import { closeInput, dayCount, isClosedWith, type TypedCount } from '@core/accounting/day-count';
import { monthOf } from '@core/reports/calendar';
import { useCloudRead } from '@screens/base/cloud-read';
import { type CloudAnswer, isUnanswered } from '@screens/base/cloud-send';
import { formatMoney } from '@screens/base/format';
import { useRunOnce } from '@screens/base/run-once';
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
import { countedBy, savedBy } from './day-texts';

const NOTHING_TYPED: TypedCount = {};

export function useDayClose({ todayDate, reloadKey, onError, onToast }: DayCloseTabProps) {
  const { t, i18n } = useTranslation();
  const { run, isBusy } = useRunOnce();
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

  const [receive] = useState(createHandoverDesk);
  // The day that another till had closed when this one wanted to.
  const [closedMeanwhile, setClosedMeanwhile] = useState<string | null>(null);

  async function reload() {
    const [failure] = await Promise.all([refresh(), history.refresh()]);
    if (failure) onError(failure);
  }
  const onReloadKey = useEffectEvent(reload);
  const [firstReloadKey] = useState(reloadKey);
  useEffect(() => {
    if (reloadKey !== firstReloadKey) onReloadKey();
  }, [reloadKey, firstReloadKey]);

  // One write at a time. What it has to say is said by the screen, also when staff have gone on to another tab.
  async function write<Data>(
    work: () => Promise<CloudAnswer<Data>>,
    onDone: (data: Data) => void,
  ): Promise<boolean> {
    const isDone = await run('write', async () => {
      const answer = await work();
      if (answer.ok) {
        onDone(answer.data);
        return true;
      }
      onError(answer.errorKey);
      // Whatever was refused may have been changed by another till.
      if (!isUnanswered(answer)) refresh();
      return false;
    });
    return isDone ?? false;
  }

  function onClosed(closed: DayCloseDto) {
    replace(closed);
    setTypedFor((all) => (all[date] === typed ? { ...all, [date]: NOTHING_TYPED } : all));
    onToast(t('dayClose.saved'));
    history.refresh();
  }

  return {
    date,
    setDate,
    day,
    errorKey,
    history,
    typed,
    type,
    isWriting: isBusy('write'),
    isClosedMeanwhile: closedMeanwhile === date,
    dismissClosedMeanwhile: () => setClosedMeanwhile(null),

    saveOpening: (openingCashKurus: number) =>
      write(
        async () => {
          const now = await readDay(date);
          if (!now.ok) return now;
          const { opening } = now.data;
          const isNews = opening?.countedAt !== day?.opening?.countedAt;
          if (opening && isNews && opening.cashKurus !== openingCashKurus) {
            return { ok: true, data: { day: now.data, others: opening } };
          }
          const saved = await saveMorningCount(date, openingCashKurus);
          return saved.ok ? { ok: true, data: { day: saved.data } } : saved;
        },
        ({ day: saved, others }: { day: DayCloseDto; others?: DayCloseDto['opening'] }) => {
          replace(saved);
          // What another till has counted meanwhile is seen before it is replaced.
          if (others) return onToast(t('dayClose.openingCounted', countedBy(others, i18n.language)));
          type((now) =>
            now.openingCashKurus === openingCashKurus ? { ...now, openingCashKurus: undefined } : now,
          );
          // Another till has closed the day meanwhile, and so settled the morning's figure.
          if (saved.saved) onToast(t('dayClose.savedAt', savedBy(saved.saved, i18n.language)));
          else onToast(t('dayClose.openingSaved'));
        },
      ),

    // Another till may have counted the morning, taken in cash or closed the day since this one read it.
    save: (shown: DayCloseDto) =>
      write(
        async () => {
          const now = await readDay(date);
          if (!now.ok) return now;
          const input = closeInput(date, dayCount(now.data, typed));
          const isNews = now.data.saved?.closedAt !== shown.saved?.closedAt;
          if (!input || (isNews && !isClosedWith(now.data, input))) {
            return { ok: true, data: { day: now.data, isClosed: false } };
          }
          const closed = isNews ? now : await closeDay(input);
          return closed.ok ? { ok: true, data: { day: closed.data, isClosed: true } } : closed;
        },
        ({ day: newest, isClosed }) => {
          if (isClosed) return onClosed(newest);
          replace(newest);
          setClosedMeanwhile(date);
        },
      ),

    receive: async (courierId: string, amountKurus: number) => {
      let isEarlier = false;
      const isDone = await write(
        () => receive({ businessDate: date, courierId, amountKurus }),
        (received) => {
          isEarlier = received.isEarlier;
          replace(received.day);
          onToast(t('dayClose.received', { amount: formatMoney(received.input.amountKurus) }));
        },
      );
      return isDone && !isEarlier;
    },

    undo: (handover: CourierCashHandoverDto) =>
      write(
        () => removeHandover(date, handover),
        (changed) => {
          replace(changed);
          onToast(t('dayClose.handoverRemoved'));
        },
      ),

    refresh,
  };
}

export type OpenDay = ReturnType<typeof useDayClose>;

const historySchema = z.array(dayCloseHistoryRowSchema);

// Whoever comes back to a day waits for what the other tills have done to it since.
const FRESH = { forgets: true };
