import { EventEmitter } from 'node:events';
import { chmodSync, mkdirSync, readFileSync } from 'node:fs';
import { arch, release } from 'node:os';
import { join } from 'node:path';
import type { Handlers } from '@bridge/contract';
import { version } from '../../package.json';
import { appDataFolder, DATA_FOLDER_NAME, SOURCES_DATA_FOLDER_NAME } from './app-data-folder';
import { type Browser, browserFlags, startBrowser } from './browser';
import { prepareProfile } from './browser-profile';
import { findBrowser } from './browser-program';
import { prepareConnections } from './connections';
import { DesktopWindow } from './desktop-window';
import { showErrorPage } from './error-page';
import { openProgram, removeOtherVersions, versionToOpen } from './launcher';
import { tellNoBrowser } from './no-browser';
import { listPrinters } from './os-printers';
import { openOutside } from './outside';
import { answerCall } from './page-calls';
import { listPageFiles } from './page-files';
import type { FileFilter, Shell, ShellEvents, WindowOptions } from './shell';
import { claimDataFolder } from './single-instance';
import { watchSleep } from './sleep';
import { secrets } from './string-encryption';
import { FeedUpdater, type UpdateSource } from './updater';
import { lastPlace, placeFlags } from './window-place';

const BROWSER_CLOSES_MS = 3000;

export type ShellSetup = {
  packaged: boolean;
  programFolder: string;
  // A run that must not touch this computer's own data, nor the world outside.
  practice?: { appDataFolder: string; browserFlags: readonly string[] } | undefined;
  // Only an installed build that knows its feed keeps itself current.
  updates?: UpdateSource | undefined;
};

// Customers and orders are nobody else's business on a computer with several users.
function keepFolderPrivate(folder: string) {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  try {
    chmodSync(folder, 0o700);
  } catch (error) {
    console.warn('[shell] other users of this computer may read the data', error);
  }
}

export class DesktopShell extends EventEmitter<ShellEvents> implements Shell {
  readonly computer = { platform: process.platform, arch: arch(), osVersion: release() };
  readonly program;
  readonly appDataFolder;
  dataFolder;
  readonly openOutside = openOutside;
  readonly listPrinters = listPrinters;
  readonly secrets = secrets;
  readonly updater: FeedUpdater | null;
  readonly #setup: ShellSetup;
  #devtoolsPort: string | undefined;
  #browser: Promise<Browser> | null = null;
  #browserIsTaken = false;
  #window: DesktopWindow | null = null;
  #handlers: Partial<Handlers> = {};
  #isQuitting = false;

  constructor(setup: ShellSetup) {
    super();
    this.#setup = setup;
    this.appDataFolder = setup.practice?.appDataFolder ?? appDataFolder();
    const isFromSources = !setup.packaged && !setup.practice;
    this.dataFolder = join(this.appDataFolder, isFromSources ? SOURCES_DATA_FOLDER_NAME : DATA_FOLDER_NAME);
    const { programFolder } = setup;
    this.program = {
      version,
      executable: process.execPath,
      resourcesFolder: programFolder,
      pid: process.pid,
    };
    const program = { version, pid: process.pid, folder: this.#versionsFolder, quit: () => this.quit() };
    this.updater = setup.updates ? new FeedUpdater(setup.updates, program) : null;
    // A terminal that was closed refuses every line. Unheard, each refusal would be logged, and refused again.
    for (const output of [process.stdout, process.stderr]) output.on('error', () => {});
    process.on('uncaughtException', (error) => {
      if (!this.emit('uncaught-exception', error)) this.#die(error);
    });
    process.on('unhandledRejection', (reason) => {
      if (!this.emit('unhandled-rejection', reason)) this.#die(reason);
    });
    process.on('SIGTERM', () => {
      this.emit('power', 'shutdown');
      this.quit();
    });
    process.on('SIGHUP', () => {
      this.emit('session-end');
      this.quit();
    });
    process.on('SIGINT', () => this.quit());
    watchSleep(() => this.emit('power', 'resume'));
  }

  #die(error: unknown) {
    console.error(error);
    this.exit(1);
  }

  memoryBytes() {
    return process.memoryUsage().rss;
  }

  prepare() {
    // Another process reads the key meanwhile.
    const opened = secrets.open();
    prepareConnections();
    return opened;
  }

  async claimInstance({ devtoolsPort }: { devtoolsPort: string | undefined }) {
    keepFolderPrivate(this.dataFolder);
    const folder = this.#versionsFolder;
    const opened = versionToOpen(folder);
    if (!(await claimDataFolder(this.dataFolder, () => this.#hearSecond()))) return false;
    // The one that had to end first has installed an update.
    if (versionToOpen(folder) !== opened) {
      openProgram(folder);
      return false;
    }
    // On a full disk neither the browser nor the database opens.
    removeOtherVersions(folder, version);
    this.updater?.makeRoom();
    this.#devtoolsPort = devtoolsPort;
    this.#browser = this.#startBrowser();
    // Whatever is loaded next would hold it up.
    await this.#browser;
    return true;
  }

  // Whoever opens the program while it ends waits for that.
  async #hearSecond() {
    const browser = await this.#browser;
    if (this.#isQuitting || browser?.isEnding()) await new Promise(() => {});
    this.emit('second-instance');
  }

  // The program's own, where each version that is installed has a folder.
  get #versionsFolder() {
    return join(this.#setup.programFolder, '..', '..');
  }

  get #placeFile() {
    return join(this.dataFolder, 'window-place.json');
  }

  async #startBrowser(profileName = 'browser') {
    const program = findBrowser();
    if (!program) {
      tellNoBrowser(this.dataFolder);
      return this.exit(1);
    }
    // A folder of its own: the browser clears its profile when an older version of it takes over.
    const profile = join(this.dataFolder, profileName);
    await prepareProfile(profile);
    const flags = [
      ...browserFlags({
        profile,
        packaged: this.#setup.packaged,
        headless: this.#isHeadless,
        devtoolsPort: this.#devtoolsPort,
      }),
      ...placeFlags(lastPlace(this.#placeFile)),
      ...(this.#setup.practice?.browserFlags ?? []),
    ];
    // Where the diagnostics look for them.
    return startBrowser(program, flags, { BREAKPAD_DUMP_LOCATION: join(this.dataFolder, 'Crashpad') });
  }

  get #isHeadless() {
    return process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY;
  }

  answerCalls(handlers: Handlers) {
    this.#handlers = handlers;
  }

  openWindow(options: WindowOptions) {
    const { programFolder } = this.#setup;
    const window = new DesktopWindow(options, {
      // The first window takes over the browser that has been starting since the lock was held.
      startBrowser: () => {
        if (this.#browserIsTaken || !this.#browser) this.#browser = this.#startBrowser();
        this.#browserIsTaken = true;
        return this.#browser;
      },
      placeFile: this.#placeFile,
      bridgeScript: readFileSync(join(programFolder, 'bridge', 'page.js'), 'utf8'),
      findFile: listPageFiles(join(programFolder, 'screens')),
      answerCall: (call) => answerCall(this.#handlers, call),
      listOrders: () => this.#handlers['orders:list-today']?.(),
    });
    window.on('closed', () => this.emit('all-windows-closed'));
    this.#window = window;
    return window;
  }

  async chooseFile(proposedName: string, filter: FileFilter) {
    if (!this.#window) throw new Error('no window to ask in');
    return this.#window.chooseFile(proposedName, filter);
  }

  async showError(title: string, text: string) {
    console.error(`${title}\n${text}`);
    // Without a display nobody could read or dismiss it.
    if (this.#isHeadless) return;
    // Before the lock is held another instance may use the profile.
    this.#browser ??= this.#startBrowser('error-browser');
    await showErrorPage(await this.#browser, title, text);
  }

  quit() {
    if (this.#isQuitting) return;
    this.#isQuitting = true;
    this.emit('quit');
    void Promise.all([this.#closeBrowser(), this.updater?.installAtQuit()]).then(() => this.exit(0));
  }

  async #closeBrowser() {
    const browser = await this.#browser;
    browser?.close();
    const late = new Promise((resolve) => setTimeout(resolve, BROWSER_CLOSES_MS));
    await Promise.race([browser?.ended, late]);
  }

  exit(code: number): never {
    // Node.js would first wait for a printer's name that is still being looked up, and hold our lock meanwhile.
    if (process.getActiveResourcesInfo().includes('GetAddrInfoReqWrap')) process.kill(process.pid, 'SIGKILL');
    process.exit(code);
  }
}
