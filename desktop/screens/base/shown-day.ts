import { useState } from 'react';
import { useMinuteClock } from './use-minute-clock';

const HANDS_GONE_MS = 3_600_000;

// A tab opens on today. The day on show stays, also past its end, until staff leave the tab or have pressed nothing there
// for an hour.
export function useShownDay(today: string) {
  // On a computer that has slept this is late, as `today` is, and a press until it goes on is soon forgotten.
  const now = useMinuteClock();
  const [kept, keep] = useState({ date: today, touchedAt: now });
  const date = now - kept.touchedAt < HANDS_GONE_MS ? kept.date : today;

  function touch() {
    if (kept.touchedAt < now) keep({ date, touchedAt: now });
  }

  return {
    date,
    choose: (date: string) => keep({ date, touchedAt: Date.now() }),
    // For the element that holds the tab. Presses in its dialogs reach it, too, those in a call that rings above don't.
    hands: { onPointerDownCapture: touch, onKeyDownCapture: touch },
  };
}
