// After so long without a key hands have paused.
export const BUSY_HANDS_MS = 500;

// Nobody sees what has moved and presses it sooner than this.
export const AIM_MS = 350;

let isFinger = false;
window.addEventListener(
  'pointerdown',
  ({ pointerType }) => {
    isFinger = pointerType === 'touch';
  },
  { capture: true },
);
window.addEventListener(
  'keydown',
  () => {
    isFinger = false;
  },
  { capture: true },
);

// Staff work with a finger: a field that took the focus by itself would bring the computer's own keyboard over the screen.
export const isFingerAtWork = () => isFinger;
