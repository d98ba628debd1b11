import type { KnownRows } from './known-rows';
import { receiveOrders } from './page-orders';
import { type FromPage, fromWire, type Push, type ToPage } from './wire';

type Ask = (...args: unknown[]) => Promise<unknown>;

// The page's end of the line to the service.
export function openLine(send: (message: FromPage) => void) {
  const waiting = new Map<number, { resolve(answer: unknown): void; reject(error: Error): void }>();
  const listeners = new Map<string, Set<{ callback: (payload: unknown) => void }>>();
  // What was meant for the page before a reload is not for this one.
  const load = crypto.randomUUID();
  let calls = 0;

  const asker =
    (channel: string): Ask =>
    (...args) =>
      new Promise((resolve, reject) => {
        const id = ++calls;
        waiting.set(id, { resolve, reject });
        send({ load, id, channel, args });
      });

  const subscriber = (channel: string) => (callback: (payload: unknown) => void) => {
    const listener = { callback };
    const all = listeners.get(channel) ?? new Set();
    listeners.set(channel, all.add(listener));
    return () => void all.delete(listener);
  };

  function tellListeners({ push, payload }: Push) {
    for (const { callback } of [...(listeners.get(push) ?? [])]) {
      // One listener's fault is reported and keeps no other from hearing.
      try {
        callback(payload);
      } catch (error) {
        queueMicrotask(() => {
          throw error;
        });
      }
    }
  }

  const orders = receiveOrders(load, asker('orders:list-today') as () => Promise<KnownRows>);

  const pieces: string[] = [];
  function receive(piece: string, isLast = true) {
    pieces.push(piece);
    if (!isLast) return;
    const message = fromWire(pieces.splice(0).join('')) as ToPage;
    if ('push' in message) return orders.whileAtHand(message.orders, () => tellListeners(message));
    if (message.load !== load) return;
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if ('failed' in message) call?.reject(new Error('the service failed'));
    else call?.resolve(message.answer);
  }

  const askers: Record<string, Ask> = {
    'orders:list-today': orders.list,
    'session:get': askAhead(asker('session:get'), subscriber('session:changed')),
  };
  return { asker: (channel: string) => askers[channel] ?? asker(channel), subscriber, receive };
}

// Asks before anybody needs the answer, which then serves the first who does, unless there was news since.
function askAhead(ask: Ask, subscribe: (callback: () => void) => unknown): Ask {
  let ahead: Promise<unknown> | null = ask();
  // Its failure is for whoever asks.
  ahead.catch(() => {});
  subscribe(() => {
    ahead = null;
  });
  return () => {
    const answer = ahead ?? ask();
    ahead = null;
    return answer;
  };
}
