/*
 * Checks the switches and waiting times for moving orders on, first each time against a fixed
 * list, then the two against each other.
 */
import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const AUTO_ADVANCE_MINUTE_CHOICES = [
  5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 75, 90, 105, 120,
] as const;

/**
 * `abort` keeps the later comparison from running on an unsupported value: 40 and 17 give one
 * issue, not two.
 */
const minuteChoice = integer.refine(
  (minutes) => AUTO_ADVANCE_MINUTE_CHOICES.some((choice) => choice === minutes),
  { error: 'Unsupported minute value', abort: true },
);

// The cloud moves delivery orders on by themselves; both times count from the acceptance of the order.
export const autoAdvanceSchema = z
  .object({
    enabled: z.boolean(),
    onlineOnly: z.boolean(),
    dispatchAfterMin: minuteChoice,
    deliverAfterMin: minuteChoice,
  })
  .refine(({ dispatchAfterMin, deliverAfterMin }) => deliverAfterMin > dispatchAfterMin, {
    error: 'deliverAfterMin must be greater than dispatchAfterMin',
    path: ['deliverAfterMin'],
  });
export type AutoAdvance = z.infer<typeof autoAdvanceSchema>;

export const defaultAutoAdvance: Readonly<AutoAdvance> = {
  enabled: false,
  onlineOnly: false,
  dispatchAfterMin: 15,
  deliverAfterMin: 40,
};
