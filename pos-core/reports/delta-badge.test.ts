/*
 * Fixes what a badge says for rises, falls, no change and a missing or zero base, above all at
 * rounding edges. Direction and tone come from the raw figures, the label from rounded tenths of a
 * percent.
 */
import { expect, test } from 'vitest';
import { deltaBadge } from './delta-badge';

// From 2000 to 1977 is 23 × 1000 / 2000 = 11.5 tenths, rounded to 12 and shown as 1,2. A fall of
// 0.04 % rounds to 0 but keeps its minus sign. From -100 to 50 the change is divided by 100, not
// -100, and reads as a rise of 150 %.
test.each([
  { name: 'a rise of a quarter', current: 150, previous: 120, badge: ['up', 'up', '+25,0%'] },
  { name: 'a fall of a quarter', current: 90, previous: 120, badge: ['down', 'down', '-25,0%'] },
  { name: 'nothing before and now', current: 0, previous: 0, badge: ['flat', null, '0%'] },
  { name: 'no change', current: 7, previous: 7, badge: ['flat', null, '0,0%'] },
  { name: 'the first sales', current: 5, previous: 0, badge: ['up', 'up', null] },
  { name: 'almost everything lost', current: 999, previous: 1_000_000, badge: ['down', 'down', '-99,9%'] },
  { name: 'two thirds lost', current: 1, previous: 3, badge: ['down', 'down', '-66,7%'] },
  { name: 'a fall of 0.04 %', current: 9996, previous: 10_000, badge: ['down', 'down', '-0,0%'] },
  // 0.15 % and 1.15 %: halves that floating point takes for slightly less.
  { name: 'half a tenth up', current: 2003, previous: 2000, badge: ['up', 'up', '+0,2%'] },
  { name: 'half a tenth down', current: 1977, previous: 2000, badge: ['down', 'down', '-1,2%'] },
  { name: 'a loss that became a gain', current: 50, previous: -100, badge: ['up', 'up', '+150,0%'] },
])('$name', ({ current, previous, badge: [direction, tone, label] }) => {
  expect(deltaBadge(current, previous)).toEqual({ direction, tone, label });
});

test('of costs and cancellations a fall is good news', () => {
  // Only the tone turns round; the direction still tells which way the figure went.
  expect(deltaBadge(150, 120, true)).toMatchObject({ direction: 'up', tone: 'down' });
  expect(deltaBadge(90, 120, true)).toMatchObject({ direction: 'down', tone: 'up' });
  expect(deltaBadge(90, null)).toBeNull();
});
