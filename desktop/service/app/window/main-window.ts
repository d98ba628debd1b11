/*
 * Opens the main window through the shell and keeps it visible and alive. The window's events
 * drive it: whichever of ready, load-failed, page-gone or the timer comes first shows the window,
 * and a page that dies is reloaded within a limit. What happens on the way goes to the journal.
 */
import type { World } from '@service/world';
import { SHIPPED_PAGE, type ShellWindow } from '@shell/shell';
import { CONTENT_POLICY } from './content-policy';
import { initialWindowBounds } from './window-bounds';
import { handleWindowOpen, isInAppNavigation } from './window-navigation';
import { windowState } from './window-state';

const SHOW_ANYWAY_MS = 8000;
const RELOAD_WINDOW_MS = 60_000;
const MAX_RELOADS = 3;

export type WindowJournal = {
  // A line in the trail of this run.
  note(event: string): void;
  log(context: string, error: unknown): void;
};

export function createWindow({ shell, now, packaged }: World, { note, log }: WindowJournal): ShellWindow {
  const window = shell.openWindow({
    page: (!packaged && process.env.TARLEMO_PAGE_URL) || SHIPPED_PAGE,
    contentPolicy: CONTENT_POLICY,
    boundsIn: initialWindowBounds,
    isInApp: isInAppNavigation,
    onLeave: (url) => handleWindowOpen(url, { open: shell.openOutside, warn: console.warn }),
  });

  let isShown = false;
  const showWindow = () => {
    // A reloaded page is ready again; without this the window would be shown and noted a second
    // time.
    if (isShown) return;
    isShown = true;
    clearTimeout(fallback);
    window.show();
    note(`window-shown ${windowState(window)}`);
  };
  const fallback = setTimeout(showWindow, SHOW_ANYWAY_MS);
  window.on('ready', showWindow);
  let wasReady = false;
  window.once('ready', () => {
    wasReady = true;
  });
  window.on('load-failed', (code, description, url) => {
    log(`did-fail-load ${code} ${url}`, description);
    showWindow();
  });

  let reloads: number[] = [];
  window.on('page-gone', (reason, exitCode) => {
    const event = `render-process-gone ${reason} exit=${exitCode}`;
    note(event);
    log(event, reason);
    showWindow();
    if (reason === 'clean-exit') return;
    // The limit counts a sliding minute: after reloads at 0, 10 and 20 seconds a crash at 30 is
    // left alone, while one at 61 is reloaded again.
    reloads = reloads.filter((at) => now() - at <= RELOAD_WINDOW_MS);
    if (reloads.length >= MAX_RELOADS) {
      // A browser that never showed a page won't, and nobody would know that the program runs.
      if (reason === 'browser-gone' && !wasReady) shell.exit(1);
      return;
    }
    reloads.push(now());
    window.reload();
  });

  window.on('unresponsive', () => note('window-unresponsive'));
  window.on('responsive', () => note('window-responsive'));
  window.on('closed', () => {
    // A window closed before it was shown must not be shown by the timer.
    clearTimeout(fallback);
    note('window-close');
  });
  return window;
}
