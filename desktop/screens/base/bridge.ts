import type { Dazazedere } from '@bridge/contract';

declare global {
  // The only way from the screens to the service; in the page before any of its scripts.
  var dazazedere: Dazazedere;
}

// Looked up at every use, so that a test can put its own in place at any time.
export const bridge = new Proxy({} as Dazazedere, {
  get: (_, group) => Reflect.get(globalThis.dazazedere, group),
});
