import type { HttpMethod } from '@bridge/contract';
import { SERVER_ERROR_KEY } from '@core/error-key';
import type * as z from 'zod';
import { apiRequest } from './api';

export type CloudAnswer<Data> =
  | { ok: true; data: Data }
  | { ok: false; status: number; errorKey: string; issues?: unknown; body?: unknown };

// For calls whose answer is needed. One that does not match its record is a failed call.
export async function sendCloud<Data>(
  method: HttpMethod,
  path: string,
  body: unknown,
  record: z.ZodType<Data>,
  restaurantId?: string,
): Promise<CloudAnswer<Data>> {
  const answer = await apiRequest(method, path, body, restaurantId);
  if (!answer.ok) return answer;
  const parsed = record.safeParse(answer.body);
  return parsed.success
    ? { ok: true, data: parsed.data }
    : { ok: false, status: answer.status, errorKey: SERVER_ERROR_KEY };
}

// No refusal: the cloud may have done what was asked. Whoever could do it twice reads first what has happened.
export const isUnanswered = (answer: { ok: true } | { ok: false; status: number }) =>
  !answer.ok && (answer.status === 0 || answer.status >= 500 || isSuccess(answer.status));

// A success whose answer can't be read.
const isSuccess = (status: number) => status >= 200 && status < 300;
