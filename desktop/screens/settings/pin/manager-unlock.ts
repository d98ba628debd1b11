// A right manager PIN opens what it locks for a while, in this window only.
let unlockedUntilMs = 0;

export const isManagerUnlocked = (nowMs: number) => nowMs < unlockedUntilMs;

export function rememberManagerUnlock(until: string) {
  unlockedUntilMs = Date.parse(until) || 0;
}

export function clearManagerUnlock() {
  unlockedUntilMs = 0;
}
