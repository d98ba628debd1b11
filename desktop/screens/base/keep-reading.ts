import { useEffect, useEffectEvent } from 'react';
import { bridge } from './bridge';
import { oneAtATime } from './one-at-a-time';

type Occasions = {
  everyMs?: number;
  // Staff have come back to the window.
  onFocus?: boolean;
  // Pushes of the service, as in `bridge.orders.onChanged`. They often come in flocks: with `quietMs` the read waits until
  // none has come for so long.
  pushes?: readonly ((listener: () => void) => () => void)[];
  quietMs?: number;
};

// For `pushes`: the line to the cloud is back.
export const reconnected = (hear: () => void) =>
  bridge.dispatch.onFeedStatus((isConnected) => {
    if (isConnected) hear();
  });

// Reads again on every such occasion, one read at a time, until the answered function is called.
export function keepReading(
  read: () => Promise<unknown>,
  { everyMs, onFocus, pushes = [], quietMs }: Occasions,
): () => void {
  const readAgain = oneAtATime(read);
  const timer = everyMs === undefined ? undefined : setInterval(readAgain, everyMs);
  if (onFocus) window.addEventListener('focus', readAgain);

  let soon: ReturnType<typeof setTimeout> | undefined;
  function hear() {
    if (quietMs === undefined) return void readAgain();
    clearTimeout(soon);
    soon = setTimeout(readAgain, quietMs);
  }
  const unsubscribes = pushes.map((subscribe) => subscribe(hear));

  return () => {
    clearInterval(timer);
    clearTimeout(soon);
    window.removeEventListener('focus', readAgain);
    for (const unsubscribe of unsubscribes) unsubscribe();
  };
}

// The same for as long as a screen is open. The first read is the screen's own matter: `useCloudRead` does it by itself.
// The occasions are those of the first drawing; `isOn` says whether there is anything to read.
export function useKeepReading(read: () => Promise<unknown>, occasions: Occasions, isOn = true) {
  const readNewest = useEffectEvent(read);
  const begin = useEffectEvent(() => keepReading(() => readNewest(), occasions));
  useEffect(() => (isOn ? begin() : undefined), [isOn]);
}
