import { useEffect, useReducer } from 'react';

const TICK_MS = 15_000;

// The time in ms. Whoever asks is drawn again before the minutes on screen get old.
export function useNow(): number {
  const [, tick] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, TICK_MS);
    return () => clearInterval(timer);
  }, []);
  return Date.now();
}
