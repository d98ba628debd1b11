import { AUTO_ADVANCE_MINUTE_CHOICES, type AutoAdvance } from '@shared/records/settings-blocks/auto-advance';

// Delivery orders go on the way and count as delivered so many minutes after they were accepted,
// and never both at once.

const CHOICES: readonly number[] = AUTO_ADVANCE_MINUTE_CHOICES;
const FIRST = CHOICES[0]!;
const LAST = CHOICES.at(-1)!;

export const dispatchMinuteChoices = (deliverAfterMin: number) =>
  CHOICES.filter((minutes) => minutes < deliverAfterMin);

export const deliverMinuteChoices = (dispatchAfterMin: number) =>
  CHOICES.filter((minutes) => minutes > dispatchAfterMin);

export const above = (minutes: number) => deliverMinuteChoices(minutes)[0] ?? LAST;
export const below = (minutes: number) => dispatchMinuteChoices(minutes).at(-1) ?? FIRST;

// The time that was changed stays, and the other one makes room.
export function nextAutoAdvance(rule: AutoAdvance, change: Partial<AutoAdvance>): AutoAdvance {
  const next = { ...rule, ...change };
  if (next.deliverAfterMin > next.dispatchAfterMin) return next;
  if (change.dispatchAfterMin !== undefined) {
    const dispatchAfterMin = Math.min(next.dispatchAfterMin, below(LAST));
    return { ...next, dispatchAfterMin, deliverAfterMin: above(dispatchAfterMin) };
  }
  const deliverAfterMin = Math.max(next.deliverAfterMin, above(FIRST));
  return { ...next, deliverAfterMin, dispatchAfterMin: below(deliverAfterMin) };
}
