import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import type { Readable, Writable } from 'node:stream';
import { type DevtoolsSession, openDevtoolsPipe } from './devtools-pipe';
import { bringToFront } from './window-place';

// Long enough to store what its page has stored.
const ENDS_BY_ITSELF_MS = 5000;

export type Browser = {
  // The one page of our window, before anything was loaded into it.
  page: Promise<DevtoolsSession>;
  onPageGone(listener: (reason: string, exitCode: number) => void): void;
  // Its window is gone already, while it still stores what its page has stored.
  isEnding(): boolean;
  // 0 when its window was closed.
  ended: Promise<number>;
  close(): void;
};

// Where there is none the browser would start its graphics anew before it draws by itself. Other systems don't tell.
const hasGraphicsCard = () =>
  process.platform !== 'linux' || ['/dev/dri', '/dev/nvidia0'].some((device) => existsSync(device));

// One list: a second flag with features would replace the first.
const NOT_WANTED = [
  'Translate',
  // Pictures of a cloud on http.
  'LocalNetworkAccessChecks',
  'AutoupgradeMixedContent',
  // Nothing but our own page ever loads, so it takes over the process of the empty one: starting another would delay its
  // first picture. The flag for that makes the browser warn staff of it. Older browsers know the second name.
  'SitePerProcess',
  'site-per-process',
  // Edge would sign in with the account of Windows, and say so over the till.
  'msImplicitSignin',
];

export function browserFlags(options: {
  profile: string;
  packaged: boolean;
  headless: boolean;
  devtoolsPort: string | undefined;
}): string[] {
  return [
    '--remote-debugging-pipe',
    `--user-data-dir=${options.profile}`,
    // An address makes a window without tabs and address bar; about:blank would make an ordinary one. Our own would save a
    // process, but on a busy computer the browser tells staff that it can't be reached before we answer it.
    '--app=data:text/html,<title>Tarlemo Pos</title><html style=background:%23101316>',
    '--no-first-run',
    '--no-default-browser-check',
    '--hide-crash-restore-bubble',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    // Whatever is installed on the computer would read customers in our page.
    '--disable-extensions',
    '--password-store=basic',
    // Opened by an administrator, or with settings for older programs, a browser on Windows would start itself anew and leave
    // our pipe behind.
    '--do-not-de-elevate',
    '--edge-skip-compat-layer-relaunch',
    // A covered window would get its timers once a second.
    '--disable-background-timer-throttling',
    '--disable-renderer-backgrounding',
    '--disable-backgrounding-occluded-windows',
    // A ringing call must sound before the first click.
    '--autoplay-policy=no-user-gesture-required',
    // Menus, file dialogs and date fields speak Turkish. On Linux that takes LANGUAGE below and the browser's Turkish texts.
    // Date fields follow their own language without either.
    '--lang=tr',
    '--enable-features=LangAttributeAwareFormControlUI',
    // Many a till has no graphics card that draws maps. "Unsafe" is meant for foreign pages, and none gets in here.
    '--enable-unsafe-swiftshader',
    ...(hasGraphicsCard() ? [] : ['--disable-gpu']),
    `--disable-features=${NOT_WANTED.join()}`,
    ...(options.devtoolsPort ? [`--remote-debugging-port=${options.devtoolsPort}`] : []),
    ...(options.headless ? ['--headless=new', '--screen-info={1920x1080}'] : []),
    // Browsers refuse to run as root with a sandbox. Containers that build and test do run as root.
    ...(!options.packaged && process.getuid?.() === 0 ? ['--no-sandbox', '--test-type'] : []),
  ];
}

export function startBrowser(
  program: string,
  flags: readonly string[],
  env: NodeJS.ProcessEnv = {},
): Browser {
  const browser = spawn(program, flags, {
    // Before its first picture the window shows the desktop's own colour, which would flash in white.
    env: { ...process.env, LANGUAGE: 'tr', GTK_THEME: 'Adwaita:dark', ...env },
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
  });
  const pipe = openDevtoolsPipe(browser.stdio[3] as Writable, browser.stdio[4] as Readable);
  const { session } = pipe;
  const root = session();

  // Whatever ends us ends the window too, before anybody clears up after us.
  const end = () => browser.kill('SIGKILL');
  let isEnding = false;
  let own: string | undefined;
  process.once('exit', end);
  const ended = new Promise<number>((resolve) => {
    browser.once('error', (error) => {
      console.error(`[shell] ${program} does not start`, error);
      resolve(1);
    });
    browser.once('exit', (code) => {
      process.off('exit', end);
      // Also when it took too long to store what its page had stored. One that ends well before we have its page has started
      // itself anew, as after an update of its own, and nobody has closed a window.
      const isClosed = isEnding || (code === 0 && own !== undefined);
      resolve(isClosed ? 0 : code || 1);
    });
  });
  const endSoon = () => void setTimeout(end, ENDS_BY_ITSELF_MS).unref();
  // One that we can no longer reach would go on showing a page that hears of nothing new.
  void pipe.closed.then(endSoon);
  const page = new Promise<DevtoolsSession>((resolve) => {
    root.on('Target.attachedToTarget', ({ sessionId, targetInfo }) => {
      own ??= targetInfo.targetId;
      if (targetInfo.targetId === own) resolve(session(sessionId));
      // The application has one window, whatever a page or a key press may ask for.
      else {
        root.send('Target.closeTarget', { targetId: targetInfo.targetId }).catch(() => {});
        // The Dock of a Mac asks for one where staff want to see ours.
        void page.then(bringToFront).catch(() => {});
      }
    });
    // Not every browser ends with its last window.
    root.on('Target.detachedFromTarget', ({ targetId }) => {
      if (targetId === own) close();
    });
  });
  function close() {
    isEnding = true;
    root.send('Browser.close').catch(() => {});
    // The next start waits for its end.
    endSoon();
  }

  const filter = [{ type: 'page' }];
  Promise.all([
    // Another page waits for its debugger, so it is closed before it shows anything.
    root.send('Target.setAutoAttach', {
      autoAttach: true,
      waitForDebuggerOnStart: true,
      flatten: true,
      filter,
    }),
    root.send('Target.setDiscoverTargets', { discover: true, filter }),
  ]).catch(() => {
    // It ended already, which `ended` tells.
  });

  return {
    page,
    ended,
    isEnding: () => isEnding,
    close,
    onPageGone: (listener) =>
      root.on('Target.targetCrashed', ({ status, errorCode }) =>
        listener(status === 'normal' ? 'clean-exit' : status, errorCode),
      ),
  };
}
