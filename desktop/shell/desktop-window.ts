import { EventEmitter } from 'node:events';
import type { Pushes } from '@bridge/contract';
import { type Answer, type FromPage, fromWire, inPieces, type ToPage, toWire } from '@bridge/wire';
import type { Browser } from './browser';
import type { DevtoolsSession } from './devtools-pipe';
import type { PageCall } from './page-calls';
import type { PageFile } from './page-files';
import { PageMessages } from './page-messages';
import { answerPageRequests } from './page-requests';
import { watchPulse } from './pulse';
import { chooseFile } from './save-dialog';
import type {
  FileFilter,
  ShellWindow,
  WindowBounds,
  WindowEvents,
  WindowOptions,
  WindowState,
} from './shell';
import { bringToFront, keepSmallestSize, placeWindow, readWindow, workAreaOf } from './window-place';

type Parts = {
  startBrowser(): Promise<Browser>;
  placeFile: string;
  bridgeScript: string;
  findFile(url: string): PageFile | null;
  answerCall(call: PageCall): Promise<Answer>;
  listOrders(): unknown;
};

// The main window: one page of the browser, with the bridge in it. When the whole browser dies, the window counts as open
// with its page gone; `reload` or `show` then starts another browser.
export class DesktopWindow extends EventEmitter<WindowEvents> implements ShellWindow {
  state: WindowState = {
    visible: false,
    minimized: false,
    focused: false,
    bounds: { x: 0, y: 0, width: 0, height: 0 },
  };
  readonly #options: WindowOptions;
  readonly #parts: Parts;
  readonly #messages: PageMessages;
  #page: DevtoolsSession | null = null;
  #browserIsGone = false;
  #place: WindowBounds | null = null;
  #stopPulse = () => {};

  constructor(options: WindowOptions, parts: Parts) {
    super();
    this.#options = options;
    this.#parts = parts;
    this.#messages = new PageMessages((message) => this.#tell(message), parts.listOrders);
    this.#open();
  }

  #open() {
    this.#messages.pageLeaves();
    this.#browserIsGone = false;
    this.#start().catch((error) => console.error('[shell] the window does not open', error));
  }

  async #start() {
    const browser = await this.#parts.startBrowser();
    void browser.ended.then((code) => this.#browserEnded(code));
    browser.onPageGone((reason, exitCode) => this.emit('page-gone', reason, exitCode));
    const page = await browser.page;
    this.#page = page;
    this.#stopPulse = watchPulse(
      () => this.#readState(),
      (isResponsive) => this.emit(isResponsive ? 'responsive' : 'unresponsive'),
    );

    page.on('Runtime.bindingCalled', ({ payload }) => this.#hear(fromWire(payload) as FromPage));
    page.on('Page.lifecycleEvent', ({ name }) => {
      if (name !== 'firstPaint') return;
      // The browser shows an empty page while the service is still starting. The mouse's "back" key would lead there.
      page.send('Page.resetNavigationHistory').catch(() => {});
      this.emit('ready');
    });
    // No document is answered before these are done: a navigation would undo what is still under way.
    const prepared = Promise.all([
      page.send('Runtime.enable'),
      // Else each error that is made, thrown or not, has its source read again. React makes some while it starts, which
      // takes it as long as everything else together.
      page.send('Runtime.setMaxCallStackSizeToCapture', { size: 0 }),
      page.send('Page.enable'),
      page.send('Runtime.addBinding', { name: 'askService' }),
      page.send('Page.addScriptToEvaluateOnNewDocument', { source: this.#parts.bridgeScript }),
    ]);
    // All at once: each answer that is waited for delays the first picture.
    await Promise.all([
      prepared,
      answerPageRequests(page, this.#options, this.#parts.findFile, prepared),
      page.send('Page.setLifecycleEventsEnabled', { enabled: true }),
      page.send('Runtime.runIfWaitingForDebugger'),
      this.#load(page),
    ]);
    this.#place = this.#options.boundsIn(await workAreaOf(page));
    await placeWindow(page, this.#place, this.#parts.placeFile);
    await this.#readState();
  }

  async #load(page: DevtoolsSession) {
    const url = this.#options.page;
    const { errorText } = await page.send('Page.navigate', { url });
    if (errorText) this.emit('load-failed', errorText.replace('net::', ''), errorText, url);
  }

  #browserEnded(code: number) {
    this.#page = null;
    this.#stopPulse();
    this.state = { ...this.state, visible: false, focused: false };
    if (code === 0) this.emit('closed');
    else {
      this.#browserIsGone = true;
      this.emit('page-gone', 'browser-gone', code);
    }
  }

  #hear(message: FromPage) {
    if ('channel' in message) {
      void this.#parts.answerCall(message).then((answer) => this.#messages.answer(message.channel, answer));
    } else if ('leaveFor' in message) {
      this.#options.onLeave(String(message.leaveFor));
    } else {
      if (message.window === 'focus') this.emit('focus');
      void this.#readState();
    }
  }

  #tell(message: ToPage) {
    let text: string;
    try {
      text = toWire(message);
    } catch (error) {
      // Nested too deeply, for instance.
      console.error('[shell] the page can not be told', error);
      if ('id' in message) this.#tell({ load: message.load, id: message.id, failed: true });
      return;
    }
    for (const [piece, isLast] of inPieces(text)) {
      const expression = `receiveFromService(${JSON.stringify(piece)}, ${isLast})`;
      this.#page?.send('Runtime.evaluate', { expression }).catch(() => {
        // The page has gone, or is just being loaded: whoever comes next asks anew.
      });
    }
  }

  async #readState() {
    const page = this.#page;
    if (!page) return;
    try {
      const { visible } = this.state;
      const { state, isResizable } = await readWindow(page);
      this.state = { ...state, visible };
      if (isResizable && this.#place) await keepSmallestSize(page, state.bounds, this.#place);
    } catch {
      // The page has gone, which its own event tells.
    }
  }

  show() {
    this.state = { ...this.state, visible: true, minimized: false };
    if (this.#browserIsGone) this.#open();
    else if (this.#page) {
      bringToFront(this.#page).catch((error) =>
        console.warn('[shell] the window does not come to the front', error),
      );
    }
  }

  reload() {
    if (this.#browserIsGone) return this.#open();
    this.#messages.pageLeaves();
    this.#page?.send('Page.reload').catch(() => {});
  }

  push<Channel extends keyof Pushes>(channel: Channel, payload: Pushes[Channel]) {
    this.#messages.push(channel, payload);
  }

  async printToPdf() {
    if (!this.#page) throw new Error('no page to print');
    const { data } = await this.#page.send('Page.printToPDF', {
      printBackground: true,
      preferCSSPageSize: true,
    });
    return Buffer.from(data, 'base64');
  }

  async chooseFile(proposedName: string, filter: FileFilter) {
    if (!this.#page) throw new Error('no page to ask in');
    return chooseFile(this.#page, proposedName, filter);
  }
}
