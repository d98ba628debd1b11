/**
 * Gives repeatable pseudo-random numbers from a seed. A single 32-bit state in the closure moves
 * on with each draw and the helpers all share it, so one draw added or moved shifts every later
 * value.
 */
export type Random = ReturnType<typeof createRandom>;

// The same seed gives the same numbers on every run.
export function createRandom(seed: number) {
  let state = seed;

  function next() {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  const random = {
    below: (limit: number) => Math.floor(next() * limit),
    // Both ends included.
    between: (min: number, max: number) => min + random.below(max - min + 1),
    // A draw stays below 1, so 100 always hits and 0 never does.
    chance: (percent: number) => next() * 100 < percent,
    // The list must hold at least one value, as the index of an empty one finds nothing.
    pick: <Value>(values: readonly Value[]): Value => values[random.below(values.length)]!,
  };
  return random;
}
