/*
 * Plays the operating system in memory, so that a test needs no real window, disk or dialog. Some
 * fields are set by a test beforehand and decide the answers, others collect what was asked for,
 * oldest first. Shell, windows and updater are event emitters: apart from `quit`, a test emits
 * their events itself. `answerCalls` has to come before `call`, which looks up its handler among
 * those stored there.
 */
import { EventEmitter } from 'node:events';
import type { Handlers, Pushes } from '@bridge/contract';
import type {
  ChosenFile,
  FileFilter,
  OsPrinter,
  Shell,
  ShellEvents,
  ShellWindow,
  Updater,
  UpdaterEvents,
  WindowEvents,
  WindowOptions,
  WindowState,
} from './shell';

export class FakeWindow extends EventEmitter<WindowEvents> implements ShellWindow {
  readonly options: WindowOptions;
  state: WindowState = {
    visible: false,
    minimized: false,
    focused: false,
    bounds: { x: 200, y: 90, width: 1520, height: 860 },
  };
  // What the page heard, in order.
  pushes: { [Channel in keyof Pushes]: [Channel, Pushes[Channel]] }[keyof Pushes][] = [];
  reloads = 0;
  pdf: Uint8Array = Buffer.from('%PDF-');

  constructor(options: WindowOptions) {
    super();
    this.options = options;
  }

  /**
   * Puts a new object in place of the old, so a state that was read earlier keeps its values. No
   * `focus` event comes with it.
   */
  show() {
    this.state = { ...this.state, visible: true, minimized: false, focused: true };
  }

  reload() {
    this.reloads += 1;
  }

  push<Channel extends keyof Pushes>(channel: Channel, payload: Pushes[Channel]) {
    // TypeScript can't tell that a generic channel and its payload make one of the pairs in the
    // union, hence the cast.
    this.pushes.push([channel, payload] as (typeof this.pushes)[number]);
  }

  async printToPdf() {
    return this.pdf;
  }
}

export class FakeUpdater extends EventEmitter<UpdaterEvents> implements Updater {
  autoDownload = false;
  installOnQuit = false;
  checks = 0;
  installs = 0;
  isDamaged = false;

  async check() {
    this.checks += 1;
  }

  async verifyDownload() {
    if (this.isDamaged) throw new Error('the downloaded update is damaged');
  }

  quitAndInstall() {
    this.installs += 1;
  }
}

// Behaves like a computer whose staff answer at once; tests set what it has and read what it did.
export class FakeShell extends EventEmitter<ShellEvents> implements Shell {
  computer = { platform: 'linux' as NodeJS.Platform, arch: 'x64', osVersion: '6.1' };
  program = {
    version: '1.2.3',
    executable: '/opt/tarlemo-pos/tarlemo-pos',
    resourcesFolder: '/opt/tarlemo-pos/resources',
    pid: 4711,
  };
  appDataFolder = '/nowhere';
  dataFolder = '/nowhere/tarlemo-pos';

  otherInstanceRuns = false;
  hasKeyStore = true;
  printers: OsPrinter[] = [];
  // What staff choose in the save dialog; `null` is a cancelled one.
  chosenName: string | null = 'rapor.csv';

  windows: FakeWindow[] = [];
  errors: { title: string; text: string }[] = [];
  opened: string[] = [];
  proposals: { name: string; filter: FileFilter }[] = [];
  files = new Map<string, Uint8Array>();
  exitCode: number | null = null;
  updater: FakeUpdater | null = null;
  #handlers: Handlers | null = null;

  secrets = {
    isAvailable: () => this.hasKeyStore,
    // Reversed, so that the plain text can't be found in the result: "ab" becomes "ba detpyrcne".
    encrypt: (text: string) => Buffer.from(`encrypted ${text}`).reverse(),
    decrypt(bytes: Uint8Array) {
      // `reverse` works in place, so it gets a copy and the caller's bytes stay as they are. The
      // flag `s` lets the text contain line breaks; an empty text matches too and is no error.
      const [, text] = /^encrypted (.*)$/s.exec(Buffer.from(bytes).reverse().toString()) ?? [];
      if (text === undefined) throw new Error('these bytes were not encrypted here');
      return text;
    },
  };

  memoryBytes() {
    return 128 * 1_048_576;
  }

  async claimInstance() {
    return !this.otherInstanceRuns;
  }

  async prepare() {}

  answerCalls(handlers: Handlers) {
    this.#handlers = handlers;
  }

  // As the page would: the handler gets the arguments unchecked.
  async call(channel: keyof Handlers, ...args: unknown[]): Promise<unknown> {
    const handler = this.#handlers?.[channel] as ((...args: unknown[]) => unknown) | undefined;
    if (!handler) throw new Error(`nobody answers ${channel}`);
    return handler(...args);
  }

  openWindow(options: WindowOptions) {
    const window = new FakeWindow(options);
    this.windows.push(window);
    // The same object that `windows` holds, so a test can emit events on it.
    return window;
  }

  async showError(title: string, text: string) {
    this.errors.push({ title, text });
  }

  openOutside = async (url: string) => {
    this.opened.push(url);
  };

  async chooseFile(name: string, filter: FileFilter): Promise<ChosenFile | null> {
    this.proposals.push({ name, filter });
    // Read once: a later change of `chosenName` doesn't redirect a file that was already chosen.
    const chosen = this.chosenName;
    if (chosen === null) return null;
    return { name: chosen, write: async (data) => void this.files.set(chosen, data) };
  }

  async listPrinters() {
    return this.printers;
  }

  quit() {
    // The event comes once however often this is called, and not at all after `exit`, which has
    // set a code already.
    if (this.exitCode !== null) return;
    this.exitCode = 0;
    this.emit('quit');
  }

  exit(code: number) {
    this.exitCode = code;
  }
}
