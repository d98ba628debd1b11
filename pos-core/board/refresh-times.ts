const SECOND_MS = 1000;
const HOUR_MS = 3_600_000;

// Waiting times and late orders on the board.
export const ELAPSED_TICK_MS = 30 * SECOND_MS;

// The state of the platforms, and whether their stores are open.
export const HEALTH_POLL_MS = 60 * SECOND_MS;
export const PLATFORM_STORE_POLL_MS = 90 * SECOND_MS;

// The orders of other branches: a burst of changes is read once, after it has calmed down.
export const POLL_MS = 60 * SECOND_MS;
export const SIGNAL_DEBOUNCE_MS = 400;
// Yesterday's orders of the branches stay on the board until noon.
export const CARRY_MS = 12 * HOUR_MS;
