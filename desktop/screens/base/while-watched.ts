import type { StoreApi } from 'zustand';

// `start` runs while at least one screen reads the store, and what it answers ends it.
// What nobody follows any more is not known any more.
export function whileWatched<State>(store: StoreApi<State>, start: () => () => void): StoreApi<State> {
  let watching = 0;
  let stop = () => {};

  function subscribe(listener: Parameters<typeof store.subscribe>[0]) {
    const unsubscribe = store.subscribe(listener);
    watching += 1;
    if (watching === 1) stop = start();
    return () => {
      unsubscribe();
      watching -= 1;
      if (watching > 0) return;
      stop();
      store.setState(store.getInitialState(), true);
    };
  }

  return { ...store, subscribe };
}
