import { type Dazazedere, type HttpMethod, members, type Pushes, type Requests } from '@bridge/contract';
import type { ServerResult } from '@shared/device/server-result';
import { initialUpdateStatus } from '@shared/device/update-status';
import { queryClient } from './query-client';

type Answer<Call extends (...args: never) => unknown> = (
  ...args: Parameters<Call>
) => ReturnType<Call> | Promise<ReturnType<Call>>;
type Answers = { [Channel in keyof Requests]?: Answer<Requests[Channel]> };

// A till that nobody has signed in to, without a network.
const QUIET: Answers = {
  'session:get': () => null,
  'menu:get': () => null,
  'orders:list-today': () => [],
  'orders:refresh': () => {},
  'print:queue:list': () => [],
  'sync:status': () => ({
    online: false,
    pendingCount: 0,
    failedCount: 0,
    lastSyncAt: null,
    lastError: null,
    failed: [],
  }),
  'update:status': () => initialUpdateStatus('1.0.0', true),
  'api:request': () => ({ ok: false, status: 0, body: null }),
};

// Puts a service of the test's own in place, for screens that start afresh:
//   const service = fakeBridge({ 'session:get': () => owner, 'api:request': cloud({ 'GET /menu': menu }) });
//   service.push('orders:changed', undefined);
export function fakeBridge(answers: Answers = {}) {
  const current: Answers = { ...QUIET, ...answers };
  const asked: { channel: keyof Requests; args: unknown[] }[] = [];
  const listeners = new Map<string, Set<(payload: unknown) => void>>();

  const ask =
    (channel: keyof Requests) =>
    async (...args: unknown[]) => {
      asked.push({ channel, args });
      const answer = current[channel] as ((...args: unknown[]) => unknown) | undefined;
      if (!answer) throw new Error(`The test gives no answer for "${channel}".`);
      return answer(...args);
    };

  const subscribe = (channel: string) => (callback: (payload: unknown) => void) => {
    const all = listeners.get(channel) ?? new Set();
    listeners.set(channel, all.add(callback));
    return () => all.delete(callback);
  };

  const groups = Object.entries(members).map(([group, names]) => {
    const offered = Object.entries(names).map(([name, channel]) => [
      name,
      name.startsWith('on') ? subscribe(channel) : ask(channel as keyof Requests),
    ]);
    return [group, Object.fromEntries(offered)];
  });

  queryClient.clear();
  globalThis.dazazedere = { platform: 'desktop', ...Object.fromEntries(groups) } as Dazazedere;

  return {
    // Every question so far, in order.
    asked,
    // From now on the service answers so.
    answer: (changed: Answers) => void Object.assign(current, changed),
    push<Channel extends keyof Pushes>(channel: Channel, payload: Pushes[Channel]) {
      for (const callback of [...(listeners.get(channel) ?? [])]) callback(payload);
    },
  };
}

// A cloud that answers "METHOD /path" with a body; a function gets the request's body and answers with a status too.
type CloudAnswers = Record<string, object | ((body: unknown) => ServerResult | Promise<ServerResult>)>;

export const cloud =
  (answers: CloudAnswers) =>
  async (method: HttpMethod, path: string, body?: unknown): Promise<ServerResult> => {
    const answer = answers[`${method} ${path}`];
    if (!answer) return { ok: false, status: 404, body: null };
    return typeof answer === 'function' ? answer(body) : { ok: true, status: 200, body: answer };
  };
