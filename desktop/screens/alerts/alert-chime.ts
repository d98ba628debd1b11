import type { SoundEvent } from '@screens/base/sounds/chimes';
import { safePlay } from '@screens/base/sounds/play-chime';
import { getSoundPrefs } from '@screens/base/sounds/sound-settings';

export const INCOMING_REPEAT_MS = 6000;
export const CANCEL_REPEAT_MS = 2000;

// Sounds as often as staff chose, then keeps silent until it has been stopped: one series for all that waits.
function createSeries(event: SoundEvent, everyMs: number) {
  let isStarted = false;
  let timer: ReturnType<typeof setInterval> | undefined;

  function start() {
    if (isStarted) return;
    isStarted = true;
    const { repeat } = getSoundPrefs();
    let playsLeft = repeat === 'continuous' ? Number.POSITIVE_INFINITY : repeat;
    const playOnce = () => {
      safePlay(event);
      playsLeft -= 1;
      if (playsLeft === 0) clearInterval(timer);
    };
    timer = setInterval(playOnce, everyMs);
    playOnce();
  }

  function stop() {
    isStarted = false;
    clearInterval(timer);
  }

  return { start, stop };
}

const incoming = createSeries('incoming', INCOMING_REPEAT_MS);
const cancelled = createSeries('cancel', CANCEL_REPEAT_MS);

// Starting what has started, or stopping what is silent, does nothing.
export const alertChime = {
  startIncoming: incoming.start,
  stopIncoming: incoming.stop,
  playCancelBurst: cancelled.start,
  stopCancel: cancelled.stop,
  stopAll() {
    incoming.stop();
    cancelled.stop();
  },
};
