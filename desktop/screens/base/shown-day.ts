import { useEffect, useEffectEvent } from 'react';
import { createStore, type StoreApi, useStore } from 'zustand';
import { useMinuteClock } from './use-minute-clock';

const HANDS_GONE_MS = 6 * 3_600_000;

type ShownDay = {
  date: string;
  // The day that went on when it was picked, or when it was today.
  chosenOn: string;
  touchedAt: number;
};

// Made outside of a tab, it outlives that.
export const createShownDay = () => createStore<ShownDay>(() => ({ date: '', chosenOn: '', touchedAt: 0 }));

// A tab shows today. Another day, picked or left over from midnight, stays until six hours after the last key or press there.
export function useShownDay(store: StoreApi<ShownDay>, today: string) {
  // On a computer that has slept this is late, as `today` is, and a press until it goes on is soon forgotten.
  const now = useMinuteClock();
  const kept = useStore(store);
  const day = now - kept.touchedAt < HANDS_GONE_MS ? kept : { date: today, chosenOn: today, touchedAt: 0 };

  const touch = useEffectEvent(() => {
    if (day.touchedAt < now) store.setState({ ...day, touchedAt: now });
  });
  useEffect(() => {
    const onTouch = () => touch();
    window.addEventListener('pointerdown', onTouch, { capture: true });
    window.addEventListener('keydown', onTouch, { capture: true });
    return () => {
      window.removeEventListener('pointerdown', onTouch, { capture: true });
      window.removeEventListener('keydown', onTouch, { capture: true });
    };
  }, []);

  return {
    date: day.date,
    // Another day has begun since it was chosen.
    isLeftOver: day.date !== today && day.chosenOn !== today,
    choose: (date: string) => store.setState({ date, chosenOn: today, touchedAt: Date.now() }),
  };
}
