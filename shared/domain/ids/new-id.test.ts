/*
 * Checks that ids sort in the order they were made, even when the clock stands still or goes back,
 * and that they have the UUID form. A fixed clock and fixed bytes make the counter predictable.
 */
import { expect, test } from 'vitest';
import { createIdMaker, newId } from './new-id';

const NOON = Date.UTC(2026, 4, 10, 9);
const allOnes = (count: number) => new Uint8Array(count).fill(0xff);
const timeOf = (id: string) => Number.parseInt(id.replaceAll('-', '').slice(0, 12), 16);
/**
 * The three hex digits after the version digit.
 */
const counterOf = (id: string) => Number.parseInt(id.slice(15, 18), 16);

test('ids of one millisecond, and of a clock that was set back, sort in the order they were made', () => {
  let now = NOON;
  const makeId = createIdMaker(() => now, allOnes);

  const ids = [makeId(), makeId()];
  now -= 1000;
  ids.push(makeId());

  // The time does not follow the clock back; the counter goes on instead.
  expect(ids.map(timeOf)).toEqual([NOON, NOON, NOON]);
  expect(ids.map(counterOf)).toEqual([2047, 2048, 2049]);
  expect([...ids].sort()).toEqual(ids);
});

test('a full millisecond runs over into the next', () => {
  const makeId = createIdMaker(() => NOON, allOnes);
  const ids = Array.from({ length: 2050 }, makeId);

  // From 2047, 2048 further ids reach 4095, the most three hex digits hold.
  expect(counterOf(ids[2048]!)).toBe(4095);
  expect([timeOf(ids[2049]!), counterOf(ids[2049]!)]).toEqual([NOON + 1, 0]);
  expect([...ids].sort()).toEqual(ids);
});

test('an id has the form of a UUID of version 7 and is its own', () => {
  const ids = Array.from({ length: 100 }, newId);

  expect(new Set(ids).size).toBe(100);
  for (const id of ids) {
    expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-7[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  }
});
