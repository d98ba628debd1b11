/*
 * Turns screen points into shares of a plan and those into percentages, with 0 for what can't be
 * computed.
 */
import { expect, test } from 'vitest';
import { pointInBox, tilePercent } from './plan-geometry';

const box = { left: 100, top: 50, width: 400, height: 200 };

// (300 - 100) / 400 gives 0.5. Beyond the edges, -0.2 is clamped to 0 and 4.25 to 1.
test.each([
  { name: 'in the middle', point: { x: 300, y: 150 }, expected: { x: 0.5, y: 0.5 } },
  { name: 'beyond two edges', point: { x: 20, y: 900 }, expected: { x: 0, y: 1 } },
])('a point of the screen lies on the plan $name', ({ point, expected }) => {
  expect(pointInBox(point, box)).toEqual(expected);
});

test('a plan that has no size yet, or a damaged place, puts nothing outside', () => {
  expect(pointInBox({ x: 5, y: 5 }, { ...box, width: 0 })).toEqual({ x: 0, y: 0 });
  expect(tilePercent({ x: Number.NaN, y: 1 / 3 })).toEqual({ left: '0.00%', top: '33.33%' });
});
