/*
 * Tests the main window with a fake shell and fake timers: when it is shown, what happens when its
 * page fails or dies, and where a link may lead. The window tests open one through openedWindow,
 * emit the events that a browser would send, and read the notes, the log and the fake's state. The
 * rules for bounds and addresses are plain functions, tested with tables of inputs and results.
 */
import type { World } from '@service/world';
import { SHIPPED_PAGE } from '@shell/shell';
import { FakeShell, type FakeWindow } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createWindow } from './main-window';
import { initialWindowBounds } from './window-bounds';
import { handleWindowOpen, isInAppNavigation } from './window-navigation';

// The timers are faked before a window is created, because createWindow starts its 8 second timer
// at once.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Date.now is read here, after the faking, so the window's clock moves along with
 * advanceTimersByTime. With packaged set, the page is SHIPPED_PAGE whatever the environment says.
 */
function openedWindow() {
  const shell = new FakeShell();
  const notes: string[] = [];
  const log = vi.fn();
  const world = { shell, now: Date.now, packaged: true } as unknown as World;
  const window = createWindow(world, { note: (event) => notes.push(event), log }) as FakeWindow;
  return { shell, window, notes, log };
}

// On the large screen 401 pixels of width are left over, so x is 1920 + 200, rounded down, and y
// is 25 + 180 / 2 = 115. Less than 1520x860 in either direction means maximized, and the minimum
// size never exceeds the screen.
test.each([
  {
    name: 'a small till',
    area: { x: 0, y: 0, width: 1366, height: 728 },
    bounds: { x: 0, y: 0, width: 1366, height: 728, minWidth: 960, minHeight: 600, maximize: true },
  },
  {
    name: 'a large screen beside another',
    area: { x: 1920, y: 25, width: 1921, height: 1040 },
    bounds: { x: 2120, y: 115, width: 1520, height: 860, minWidth: 960, minHeight: 600, maximize: false },
  },
  {
    name: 'a tiny screen',
    area: { x: 0, y: 0, width: 800, height: 500 },
    bounds: { x: 0, y: 0, width: 800, height: 500, minWidth: 800, minHeight: 500, maximize: true },
  },
])('the window fits on $name', ({ area, bounds }) => {
  expect(initialWindowBounds(area)).toEqual(bounds);
});

test('the window is shown once, when its page is ready or after 8 seconds', () => {
  const ready = openedWindow();
  ready.window.emit('ready');
  // This goes past the 8 seconds, so a second note would show that the timer was still running.
  vi.advanceTimersByTime(9000);
  expect(ready.notes).toEqual(['window-shown pencere görünür odakta 1520x860@200,90']);

  const late = openedWindow();
  vi.advanceTimersByTime(7999);
  expect(late.window.state.visible).toBe(false);
  vi.advanceTimersByTime(1);
  expect(late.window.state.visible).toBe(true);
});

test('a page that fails to load is logged and shown all the same', () => {
  const { window, log } = openedWindow();
  // Neither ready nor any passing of time is needed here: the failure itself shows the window.
  window.emit('load-failed', 'ERR_FAILED', 'net::ERR_FAILED', SHIPPED_PAGE);
  expect(log).toHaveBeenCalledWith(`did-fail-load ERR_FAILED ${SHIPPED_PAGE}`, 'net::ERR_FAILED');
  expect(window.state.visible).toBe(true);
});

test('a page that dies is loaded again three times within a minute', () => {
  const { window, notes } = openedWindow();
  const die = (reason = 'crashed') => window.emit('page-gone', reason, 9);

  // A clean exit is noted but uses up none of the three reloads.
  die('clean-exit');
  expect(window.reloads).toBe(0);
  expect(notes[0]).toBe('render-process-gone clean-exit exit=9');

  // All four crashes happen at the same fake moment, so the fourth finds three reloads within the
  // minute and is left alone.
  for (let crash = 0; crash < 4; crash++) die();
  expect(window.reloads).toBe(3);
  // After 61 seconds the three earlier reloads no longer count.
  vi.advanceTimersByTime(61_000);
  die();
  expect(window.reloads).toBe(4);
});

test('a program whose browser never shows a page ends, since nobody could', () => {
  const endsAfter = (isReady: boolean) => {
    const { shell, window } = openedWindow();
    if (isReady) window.emit('ready');
    // The first three are answered with a reload; only the fourth reaches the limit, where it
    // matters whether a page was ever ready.
    for (let end = 0; end < 4; end++) window.emit('page-gone', 'browser-gone', 1);
    return shell.exitCode;
  };
  expect([endsAfter(false), endsAfter(true)]).toEqual([1, null]);
});

test.each([
  [SHIPPED_PAGE, `${SHIPPED_PAGE}?a=1#orders`, true],
  [SHIPPED_PAGE, 'https://example.com/', false],
  [SHIPPED_PAGE, 'http://pos.tarlemo.invalid/', false],
  ['file:///opt/pos/index.html', 'file:///opt/pos/index.html#orders', true],
  ['file:///opt/pos/index.html', 'file:///etc/passwd', false],
  [SHIPPED_PAGE, 'no address', false],
])('from %s the page may move to %s: %s', (current, target, mayMove) => {
  // The table names the current page first, the function takes the target first.
  expect(isInAppNavigation(target, current)).toBe(mayMove);
});

// Only a number followed directly by a text is rewritten, and the encoded text passes unchanged.
// An address that merely contains such a link further on stays as it is.
test.each([
  [
    'https://wa.me/905550000000?text=%E2%9D%A4%20a%26b',
    'https://api.whatsapp.com/send?phone=905550000000&text=%E2%9D%A4%20a%26b',
  ],
  ['https://wa.me/905550000000', 'https://wa.me/905550000000'],
  ['https://wa.me/message/AB12CD?text=x', 'https://wa.me/message/AB12CD?text=x'],
  [
    'https://a.example/https://wa.me/905550000000?text=x',
    'https://a.example/https://wa.me/905550000000?text=x',
  ],
])('%s opens as %s', (url, opened) => {
  const open = vi.fn(async () => {});
  handleWindowOpen(url, { open, warn: console.warn });
  expect(open).toHaveBeenCalledWith(opened);
});

test('only web pages, telephone numbers and mail addresses open outside, and only schemes are logged', async () => {
  const opened: string[] = [];
  const warn = vi.fn();
  const open = async (url: string) => {
    if (url.startsWith('mailto:')) throw new Error('no mail program');
    opened.push(url);
  };
  const urls = [
    'https://a.example/gizli',
    'tel:112',
    'mailto:a@b.example',
    'http://a.example',
    'file:///x',
    'x',
  ];

  // The answer is deny even for what is opened, since the computer's own programs open it.
  expect(urls.map((url) => handleWindowOpen(url, { open, warn }))).toEqual(urls.map(() => 'deny'));
  // Three refusals are logged at once. The failed mail address is logged when its promise rejects,
  // so it comes last although it stands third in the list.
  await vi.waitFor(() => expect(warn).toHaveBeenCalledTimes(4));

  expect(opened).toEqual(['https://a.example/gizli', 'tel:112']);
  expect(warn.mock.calls).toEqual([
    ['[main] window_open.denied', { scheme: 'http:' }],
    ['[main] window_open.denied', { scheme: 'file:' }],
    ['[main] window_open.denied', { scheme: 'invalid' }],
    ['[main] window_open.failed', { scheme: 'mailto:' }],
  ]);
});
