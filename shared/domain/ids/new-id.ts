type RandomBytes = (count: number) => Uint8Array;

const hex = (value: number, digits: number) => value.toString(16).padStart(digits, '0');

// Ids are time-ordered UUIDs of version 7: one made later sorts later, also when the clock steps back.
export function createIdMaker(now: () => number, randomBytes: RandomBytes): () => string {
  let timeMs = -1;
  let counter = 0;

  function advance() {
    const clockMs = now();
    if (clockMs > timeMs) {
      timeMs = clockMs;
      // Starting in the lower half leaves room for 2048 ids within the millisecond.
      const [high, low] = randomBytes(2);
      counter = ((high! & 0b111) << 8) | low!;
      return;
    }
    counter = (counter + 1) % 4096;
    // A full millisecond runs over into the next one, until the clock catches up.
    if (counter === 0) timeMs += 1;
  }

  return () => {
    advance();
    const time = hex(timeMs, 12);
    const [first, ...rest] = randomBytes(8);
    const variantAndRandom = 0b1000_0000 | (first! & 0b11_1111);
    const tail = [variantAndRandom, ...rest].map((byte) => hex(byte, 2)).join('');
    return `${time.slice(0, 8)}-${time.slice(8)}-7${hex(counter, 3)}-${tail.slice(0, 4)}-${tail.slice(4)}`;
  };
}

// A few random bytes cost as much as a thousand, and one order asks for a dozen ids.
function createRandomPool(): RandomBytes {
  const pool = new Uint8Array(1024);
  let next = pool.length;
  return (count) => {
    if (next + count > pool.length) {
      crypto.getRandomValues(pool);
      next = 0;
    }
    next += count;
    return pool.subarray(next - count, next);
  };
}

export const newId = createIdMaker(() => Date.now(), createRandomPool());
