import { useEffect, useState } from 'react';

const TICK_MS = 1000;

// The time in ms, second by second while a call rings. Without one it stands still.
export function useCallClock(isActive: boolean): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!isActive) return;
    const tick = () => setNow(Date.now());
    tick();
    const timer = setInterval(tick, TICK_MS);
    return () => clearInterval(timer);
  }, [isActive]);
  return now;
}
