import { useEffect, useState } from 'react';

const MINUTE_MS = 60_000;

// On each full minute, until the answered function is called.
export function eachMinute(work: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(
      () => {
        work();
        wait();
      },
      MINUTE_MS - (Date.now() % MINUTE_MS),
    );
  };
  wait();
  return () => clearTimeout(timer);
}

// The time in ms, the same until the next full minute: for what opens, closes or ends on a minute.
export function useMinuteClock(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => eachMinute(() => setNow(Date.now())), []);
  return now;
}
