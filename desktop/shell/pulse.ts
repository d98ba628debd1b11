const PULSE_MS = 5000;

// Asks every few seconds for a sign of life, and tells when one is missing and when it came after all.
export function watchPulse(ask: () => Promise<unknown>, tell: (isResponsive: boolean) => void) {
  let isWaiting = false;
  let isResponsive = true;

  async function beat() {
    if (isWaiting) {
      if (isResponsive) tell(false);
      isResponsive = false;
      return;
    }
    isWaiting = true;
    await ask();
    isWaiting = false;
    if (!isResponsive) tell(true);
    isResponsive = true;
  }
  const timer = setInterval(beat, PULSE_MS).unref();
  return () => clearInterval(timer);
}
