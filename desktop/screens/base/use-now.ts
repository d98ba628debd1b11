import { useEffect, useState } from 'react';

const TICK_MS = 15_000;

// The time in ms, the same until the next tick: for long lists that are drawn often.
export function useTickingClock(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS);
    return () => clearInterval(timer);
  }, []);
  return now;
}

// The time in ms. Whoever asks is drawn again before the minutes on screen get old.
export function useNow(): number {
  useTickingClock();
  return Date.now();
}
