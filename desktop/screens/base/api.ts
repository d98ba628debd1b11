import type { HttpMethod } from '@bridge/contract';
import { extractErrorKey } from '@core/error-key';
import { bridge } from './bridge';

export type ApiResult =
  | { ok: true; status: number; body: unknown }
  // Status 0: the cloud was not reached. `issues` come as the cloud sent them, for `describeIssues`; `body` is all it said.
  | { ok: false; status: number; errorKey: string; issues: unknown; body: unknown };

// With a restaurant's id the call concerns another restaurant of the same account.
export async function apiRequest(
  method: HttpMethod,
  path: string,
  body?: unknown,
  restaurantId?: string | null,
): Promise<ApiResult> {
  const options = restaurantId ? { restaurantId } : undefined;
  const answer = await bridge.api.request(method, path, body, options);
  if (answer.ok) return { ok: true, status: answer.status, body: answer.body };
  return {
    ok: false,
    status: answer.status,
    errorKey: extractErrorKey(answer.status, answer.body),
    issues: fieldOf(answer.body, 'issues'),
    body: answer.body,
  };
}

// What the cloud found wrong in a form, one readable line for each fault.
export function describeIssues(issues: unknown, limit = 8): string[] {
  if (!Array.isArray(issues)) return [];
  return issues.slice(0, limit).map(describeIssue).filter(Boolean);
}

function describeIssue(issue: unknown): string {
  const path = fieldOf(issue, 'path');
  const message = fieldOf(issue, 'message');
  const place = Array.isArray(path) ? path.join('.') : path;
  return [place, message].filter((part) => typeof part === 'string' && part !== '').join(': ');
}

export const fieldOf = (value: unknown, name: string): unknown =>
  typeof value === 'object' && value !== null ? Reflect.get(value, name) : undefined;
