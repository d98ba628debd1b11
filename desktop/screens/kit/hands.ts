// After so long without a key hands have paused.
export const BUSY_HANDS_MS = 500;
