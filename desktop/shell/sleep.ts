const BEAT_MS = 15_000;

// The operating system tells us nothing about sleep, but our clock jumps ahead over it.
export function watchSleep(onResume: () => void): void {
  let lastBeat = Date.now();
  setInterval(() => {
    const now = Date.now();
    if (now - lastBeat > 2 * BEAT_MS) onResume();
    lastBeat = now;
  }, BEAT_MS).unref();
}
