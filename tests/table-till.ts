import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TableService } from '@screens/tables/service/table-service';
import { launch } from '@service/launch';
import type { DeviceSettings } from '@shared/device/device-settings';
import { FakeShell } from '@shell/shell.fake';
import type { PracticePrinter } from '../practice/printer';
import { PRACTICE_PRINTER } from '../practice/settings';
import { openTablesPage } from '../practice/tables-page';
import type { Cloud } from '../practice-cloud/cloud';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';

// Several tills in one process. Each has a whole service of its own and, instead of a page, what its tables screen calls.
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
  const stored = new Map<string, string>();

  function openPage() {
    const opened = openTablesPage({
      ask(channel, ...args) {
        const send = () => shell.call(channel, ...args);
        return channel === 'api:request' ? till.onLine(`${args[0]} ${args[1]}`, send) : send();
      },
      stored,
      settings: cloud.restaurant.settings,
      tell: (word) => void told.push(word),
    });
    window!.push = opened.hear;
    return opened;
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
    state: () => page.state(),
    // As a press on the tables screen.
    press: <Answer>(act: (service: TableService) => Answer): Answer => page.press(act),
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
