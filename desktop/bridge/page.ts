import { members } from './contract';
import { refuseBrowserKeys } from './page-keys';
import { catchLeaving } from './page-links';
import { type FromPage, fromWire, type ToPage, toWire } from './wire';

declare global {
  var askService: ((message: string) => void) | undefined;
}

// Gone before any script of the page runs; what follows is the only way left to the service.
const ask = globalThis.askService;
delete globalThis.askService;

function offerBridge(send: (message: FromPage) => void) {
  const waiting = new Map<string, { resolve(answer: unknown): void; reject(error: Error): void }>();
  const listeners = new Map<string, Set<{ callback: (payload: unknown) => void }>>();
  // An answer to the page before a reload finds no call here.
  const load = crypto.randomUUID();
  let calls = 0;

  const invoke =
    (channel: string) =>
    (...args: unknown[]) =>
      new Promise((resolve, reject) => {
        const id = `${load} ${++calls}`;
        waiting.set(id, { resolve, reject });
        send({ id, channel, args });
      });

  const subscribe = (channel: string) => (callback: (payload: unknown) => void) => {
    const listener = { callback };
    const all = listeners.get(channel) ?? new Set();
    listeners.set(channel, all.add(listener));
    return () => void all.delete(listener);
  };

  function receive(text: string) {
    const message = fromWire(text) as ToPage;
    if ('push' in message) {
      for (const { callback } of [...(listeners.get(message.push) ?? [])]) {
        // One listener's fault is reported and keeps no other from hearing.
        try {
          callback(message.payload);
        } catch (error) {
          reportError(error);
        }
      }
      return;
    }
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if ('failed' in message) call?.reject(new Error('the service failed'));
    else call?.resolve(message.answer);
  }

  const groups = Object.entries(members).map(([group, names]) => [
    group,
    Object.freeze(
      Object.fromEntries(
        Object.entries(names).map(([name, channel]) => [
          name,
          /^on[A-Z]/.test(name) ? subscribe(channel) : invoke(channel),
        ]),
      ),
    ),
  ]);
  // The service's answers come through this; it leads nowhere else.
  Object.defineProperty(globalThis, 'receiveFromService', { value: receive });
  Object.defineProperty(globalThis, 'dazazedere', {
    value: Object.freeze({ platform: 'desktop', ...Object.fromEntries(groups) }),
    enumerable: true,
  });
}

// This script runs in embedded frames too, so that they lose the way to the service; they get nothing in its place.
if (ask && window.top === window) {
  const send = (message: FromPage) => ask(toWire(message));
  offerBridge(send);
  catchLeaving((url) => send({ leaveFor: url }));
  refuseBrowserKeys();
  window.addEventListener('focus', () => send({ window: 'focus' }));
  window.addEventListener('blur', () => send({ window: 'blur' }));
  let resizing: ReturnType<typeof setTimeout>;
  window.addEventListener('resize', () => {
    clearTimeout(resizing);
    resizing = setTimeout(() => send({ window: 'resize' }), 300);
  });
}
