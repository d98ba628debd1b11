import type * as z from 'zod';
import { readCloudOrNull } from './cloud-read';
import { isUnanswered } from './cloud-send';
import type { Refusable } from './refusable';

// For a change whose answer may have been lost: it counts as done when the cloud, read again, has it.
export async function orDoneAnyway<Answer extends Refusable, Now>(
  answer: Answer,
  path: string,
  record: z.ZodType<Now>,
  isDone: (now: Now) => boolean,
  restaurantId?: string | null,
): Promise<Answer | { ok: true; data: Now }> {
  return isUnanswered(answer) ? orDoneBefore(answer, path, record, isDone, restaurantId) : answer;
}

// The same where another till may have done just that: the cloud refuses whoever presses second.
export async function orDoneBefore<Answer extends Refusable, Now>(
  answer: Answer,
  path: string,
  record: z.ZodType<Now>,
  isDone: (now: Now) => boolean,
  restaurantId?: string | null,
): Promise<Answer | { ok: true; data: Now }> {
  if (answer.ok) return answer;
  const now = await readCloudOrNull(path, record, restaurantId);
  return now !== null && isDone(now) ? { ok: true, data: now } : answer;
}
