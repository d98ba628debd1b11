import { AsyncLocalStorage } from 'node:async_hooks';
import { type Dazazedere, members, type Requests } from '@bridge/contract';
import { createTableService } from '@screens/tables/service/create-table-service';
import type { TableService } from '@screens/tables/service/table-service';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';

// What the tables screen of a till calls, without its window. Several stand in one process: whatever one of them does,
// however late, finds its own bridge and its own storage.
type Page = { dazazedere: Dazazedere; localStorage: Storage };
const pages = new AsyncLocalStorage<Page>();
Object.defineProperty(globalThis, 'dazazedere', { get: () => pages.getStore()?.dazazedere });
globalThis.window = Object.defineProperty(new EventTarget(), 'localStorage', {
  get: () => pages.getStore()?.localStorage,
}) as typeof window;

function storageOf(values: Map<string, string>): Storage {
  return {
    get length() {
      return values.size;
    },
    clear: () => values.clear(),
    key: (index) => [...values.keys()][index] ?? null,
    getItem: (key) => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, value),
    removeItem: (key) => void values.delete(key),
  };
}

type Around = {
  // The till's own service.
  ask: (channel: keyof Requests, ...args: unknown[]) => Promise<unknown>;
  // What the browser keeps.
  stored: Map<string, string>;
  settings: RestaurantSettingsDto;
  // What staff are told: what was done, and to which bill, or why it wasn't.
  tell: (word: string, dailyNumber?: number) => void;
};

export function openTablesPage({ ask, stored, settings, tell }: Around) {
  let isClosed = false;
  const listeners = new Map<string, Set<(payload: unknown) => void>>();
  const subscribe = (channel: string) => (listener: (payload: unknown) => void) => {
    const all = listeners.get(channel) ?? new Set();
    listeners.set(channel, all.add(listener));
    return () => all.delete(listener);
  };
  const request =
    (channel: keyof Requests) =>
    async (...args: unknown[]) => {
      // Nobody is there any more to ask, or to hear the answer.
      const nobody = new Promise<never>(() => {});
      if (isClosed) return nobody;
      try {
        const answer = await ask(channel, ...args);
        return isClosed ? nobody : answer;
      } catch (error) {
        if (isClosed) return nobody;
        throw error;
      }
    };
  const groups = Object.entries(members).map(([group, names]) => {
    const offered = Object.entries(names).map(([name, channel]) => [
      name,
      name.startsWith('on') ? subscribe(channel) : request(channel as keyof Requests),
    ]);
    return [group, Object.fromEntries(offered)];
  });
  const page: Page = {
    dazazedere: { platform: 'desktop', ...Object.fromEntries(groups) } as Dazazedere,
    localStorage: storageOf(stored),
  };
  const [service, close] = pages.run(page, () => {
    const service = createTableService();
    const house = {
      isOwner: true,
      settings,
      requests: [],
      reloadRequests: async () => {},
      tell,
      tellError: (errorKey: string) => tell(errorKey),
    };
    return [service, service.open(() => house)] as const;
  });
  return {
    state: () => service.store.getState(),
    // As a press on the tables screen.
    press: <Answer>(act: (service: TableService) => Answer): Answer => pages.run(page, () => act(service)),
    hear(channel: string, payload: unknown) {
      for (const listener of listeners.get(channel) ?? []) pages.run(page, listener, payload);
    },
    close() {
      isClosed = true;
      pages.run(page, close);
    },
  };
}

export type TablesPage = ReturnType<typeof openTablesPage>;
