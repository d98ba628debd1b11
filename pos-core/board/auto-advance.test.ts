/*
 * Checks which minutes each time may take, and that changing one time moves the other so that
 * dispatch stays before delivery.
 */
import type { AutoAdvance } from '@shared/records/settings-blocks/auto-advance';
import { expect, test } from 'vitest';
import { above, below, deliverMinuteChoices, dispatchMinuteChoices, nextAutoAdvance } from './auto-advance';

const times = (dispatchAfterMin: number, deliverAfterMin: number): AutoAdvance => ({
  enabled: false,
  onlineOnly: false,
  dispatchAfterMin,
  deliverAfterMin,
});

test('each time offers what leaves room for the other', () => {
  expect(dispatchMinuteChoices(40)).toEqual([5, 10, 15, 20, 25, 30, 35]);
  expect(deliverMinuteChoices(60)).toEqual([75, 90, 105, 120]);
  // At the ends there is nothing further, so above(120) stays 120 and below(5) stays 5.
  expect([above(60), above(120), below(75), below(5)]).toEqual([75, 120, 60, 5]);
});

// Dispatch at 120 would leave no later choice, so it is cut to 105 and delivery becomes 120. The
// row with 30 and 30 starts out of order: no time was changed, so delivery stays and dispatch
// drops to 25.
test.each([
  { rule: times(15, 40), change: { dispatchAfterMin: 20 }, next: times(20, 40) },
  { rule: times(15, 40), change: { dispatchAfterMin: 40 }, next: times(40, 45) },
  { rule: times(15, 40), change: { dispatchAfterMin: 120 }, next: times(105, 120) },
  { rule: times(15, 40), change: { deliverAfterMin: 10 }, next: times(5, 10) },
  { rule: times(15, 40), change: { deliverAfterMin: 5 }, next: times(5, 10) },
  { rule: times(30, 30), change: { enabled: true }, next: { ...times(25, 30), enabled: true } },
])('$rule.dispatchAfterMin and $rule.deliverAfterMin with $change', ({ rule, change, next }) => {
  expect(nextAutoAdvance(rule, change)).toEqual(next);
});
