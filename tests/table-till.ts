import { AsyncLocalStorage } from 'node:async_hooks';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Dazazedere, members, type Requests } from '@bridge/contract';
import { createTableService } from '@screens/tables/service/create-table-service';
import type { TableService } from '@screens/tables/service/table-service';
import { launch } from '@service/launch';
import type { DeviceSettings } from '@shared/device/device-settings';
import { FakeShell } from '@shell/shell.fake';
import type { Cloud } from '../practice-cloud/cloud';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import type { PracticePrinter } from './practice-printer';
import { PRACTICE_PRINTER } from './practice-settings';

// Several tills in one process. Each has a whole service of its own and, instead of a page, what its tables screen calls.
// Whatever a till does, however late, finds its own bridge and its own storage.
type Page = { dazazedere: Dazazedere; localStorage: Storage };
const pages = new AsyncLocalStorage<Page>();
Object.defineProperty(globalThis, 'dazazedere', { get: () => pages.getStore()?.dazazedere });
globalThis.window = Object.defineProperty(new EventTarget(), 'localStorage', {
  get: () => pages.getStore()?.localStorage,
}) as typeof window;

function createStorage(): Storage {
  const values = new Map<string, string>();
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

export async function startTableTill(cloud: Cloud, printer: PracticePrinter) {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-tables-'));
  const shell = Object.assign(new FakeShell(), { appDataFolder: folder, dataFolder: folder });
  await launch({
    packaged: false,
    shell,
    now: Date.now,
    connect: printer.connect,
    addressOf: async (host) => host,
    networkInterfaces: () => ({}),
    spawn: () => {
      throw new Error('a till at the tables starts no other program');
    },
  });
  const [window] = shell.windows;
  const storage = createStorage();

  function openPage() {
    let isClosed = false;
    const listeners = new Map<string, Set<(payload: unknown) => void>>();
    const subscribe = (channel: string) => (listener: (payload: unknown) => void) => {
      const all = listeners.get(channel) ?? new Set();
      listeners.set(channel, all.add(listener));
      return () => all.delete(listener);
    };
    const ask =
      (channel: keyof Requests) =>
      async (...args: unknown[]) => {
        const send = () => shell.call(channel, ...args);
        const answer = await (channel === 'api:request'
          ? till.onLine(`${args[0]} ${args[1]}`, send)
          : send());
        // Nobody is there any more to hear it.
        return isClosed ? new Promise(() => {}) : answer;
      };
    const groups = Object.entries(members).map(([group, names]) => {
      const offered = Object.entries(names).map(([name, channel]) => [
        name,
        name.startsWith('on') ? subscribe(channel) : ask(channel as keyof Requests),
      ]);
      return [group, Object.fromEntries(offered)];
    });
    const page: Page = {
      dazazedere: { platform: 'desktop', ...Object.fromEntries(groups) } as Dazazedere,
      localStorage: storage,
    };
    window!.push = (channel, payload) => {
      for (const listener of listeners.get(channel) ?? []) pages.run(page, listener, payload);
    };
    const [service, close] = pages.run(page, () => {
      const service = createTableService();
      const house = {
        isOwner: true,
        settings: cloud.restaurant.settings,
        requests: [],
        reloadRequests: async () => {},
        tell: (news: string) => void told.push(news),
        tellError: (errorKey: string) => void told.push(errorKey),
      };
      return [service, service.open(() => house)] as const;
    });
    return {
      service,
      run: <Answer>(work: () => Answer): Answer => pages.run(page, work),
      close() {
        isClosed = true;
        pages.run(page, close);
      },
    };
  }

  const settings = (await shell.call('settings:get')) as DeviceSettings;
  await shell.call('settings:set', {
    ...settings,
    serverUrl: cloud.address,
    printer: { ...settings.printer, transport: 'network', ...PRACTICE_PRINTER },
  });
  await shell.call('session:login', PRACTICE_USER.username, PRACTICE_USER.password);

  // What staff were told, in order.
  const told: string[] = [];

  const till = {
    told,
    // What lies between the till and the cloud: a test can hold a call back, or answer it itself.
    onLine: (_call: string, send: () => Promise<unknown>) => send(),
    state: () => page.service.store.getState(),
    // As a press on the tables screen.
    press: <Answer>(act: (service: TableService) => Answer): Answer => page.run(() => act(page.service)),
    ask: shell.call.bind(shell),

    async sitDown(tableName: string) {
      await till.press((service) => service.loadBoard());
      const table = cloud.restaurant.tables.find(({ name }) => name === tableName)!;
      till.press((service) => service.selectTable(table.id, ''));
    },

    // As when the page is loaded again: what was on its way is answered to nobody.
    reload() {
      page.close();
      page = openPage();
    },

    async stop() {
      page.close();
      shell.quit();
      rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
    },
  };
  let page = openPage();
  return till;
}

export type TableTill = Awaited<ReturnType<typeof startTableTill>>;
