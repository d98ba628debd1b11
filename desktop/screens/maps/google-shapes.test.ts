/*
 * Checks that shapes stay on the map until they are wiped, and that a generator which throws takes
 * down what it had already put up.
 */
import { expect, test } from 'vitest';
import { putShapes } from './google-shapes';

test('a drawing that breaks off leaves nothing on the map', () => {
  const shown = new Set<string>();
  function* drawing(isWhole: boolean) {
    for (const name of ['shop', 'home']) {
      shown.add(name);
      yield { setMap: () => void shown.delete(name) };
    }
    // Thrown after both shapes were handed over, so there is something to take back.
    if (!isWhole) throw new Error('no such road');
  }
  const wipe = putShapes(drawing(true));
  expect([...shown]).toEqual(['shop', 'home']);
  wipe();
  expect(shown.size).toBe(0);
  expect(() => putShapes(drawing(false))).toThrow('no such road');
  expect(shown.size).toBe(0);
});
