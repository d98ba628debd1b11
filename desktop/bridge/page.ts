import { members } from './contract';
import { refuseBrowserKeys } from './page-keys';
import { openLine } from './page-line';
import { catchLeaving } from './page-links';
import { type FromPage, toWire } from './wire';

declare global {
  var askService: ((message: string) => void) | undefined;
}

// Gone before any script of the page runs; what follows is the only way left to the service.
const ask = globalThis.askService;
delete globalThis.askService;

function offerBridge(send: (message: FromPage) => void) {
  const { asker, subscriber, receive } = openLine(send);
  const groups = Object.entries(members).map(([group, names]) => [
    group,
    Object.freeze(
      Object.fromEntries(
        Object.entries(names).map(([name, channel]) => [
          name,
          /^on[A-Z]/.test(name) ? subscriber(channel) : asker(channel),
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
