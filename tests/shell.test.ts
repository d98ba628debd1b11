/*
 * Drives a DesktopShell and its browser window and compares what the page sees with what the
 * service side was sent. One shell, one window and one connection to its page are made before the
 * first test and shared by the tests, so what a test adds to the page stays there until a reload.
 * Calls go from the page over the bridge to the handlers below, and pushes go the other way
 * through the window. Addresses for which the page tries to leave are gathered in a shared list,
 * which the test of leaving empties before each case.
 */
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Dazazedere, Handlers } from '@bridge/contract';
import { CONTENT_POLICY } from '@service/app/window/content-policy';
import { initialWindowBounds } from '@service/app/window/window-bounds';
import { DesktopShell } from '@shell/desktop-shell';
import { SHIPPED_PAGE, type ShellWindow } from '@shell/shell';
import { afterAll, beforeAll, expect, inject, test, vi } from 'vitest';
import { removeFolder } from '../practice/remove-folder';
import { connectToWindow, type WindowPage } from '../practice/window-page';
import { soon } from './soon';
import { unixTest } from './unix-test';

/**
 * For the types only. Callbacks given to evaluate run inside the page, where the bridge provides
 * this global, and they can use nothing from this module except what is passed to them.
 */
declare const dazazedere: Dazazedere;

// The real window with handlers that answer what they were sent.
const folder = mkdtempSync(join(tmpdir(), 'tarlemo-shell-'));
/**
 * The onLeave callback keeps pushing to this very array, so it has to be emptied in place.
 */
const left: string[] = [];
let shell: DesktopShell;
let window: ShellWindow;
let connected: WindowPage;

/**
 * Keyed by channel, with an answer that shows what arrived: undefined turns into a word, while
 * null stays apart from it. A channel that a new test calls needs an entry here first.
 */
const answers: Partial<Record<keyof Handlers, (...args: unknown[]) => unknown>> = {
  'print:test': (printer) => (printer === undefined ? 'the saved printer' : JSON.stringify(printer)),
  'api:request': (...args) => args.map((arg) => (arg === undefined ? 'absent' : arg)),
  'media:save-png': (request) => (request as { dataUrl: string }).dataUrl.length,
  'sync:retry': () => undefined,
  'orders:get': (id) => new Promise((resolve) => setTimeout(resolve, 300, id)),
  'session:get': () => null,
  'print:queue:list': () => 's'.repeat(3_000_000),
  'customers:search': (levels) => {
    // One level is an empty array and each pass wraps it once more, so '80' gives 80 arrays inside
    // one another after 79 passes. '80000' nests too deep to be turned into a message, which is
    // how the test gets an answer that can't be sent.
    let nested: unknown[] = [];
    for (let level = 1; level < Number(levels); level += 1) nested = [nested];
    return nested;
  },
  'menu:get': () => {
    // The page must not get to read this text: its test expects a general message there, and the
    // error itself on the console.
    throw new Error('token 1234 is broken');
  },
};

// As one that is installed on the computer: it may read every page.
function installExtension(): string {
  // Inside the temporary folder, so that afterAll removes it with the rest.
  const extension = join(folder, 'extension');
  mkdirSync(extension);
  const manifest = {
    manifest_version: 3,
    name: 'Kupon',
    version: '1',
    content_scripts: [{ matches: ['<all_urls>'], js: ['read.js'] }],
  };
  writeFileSync(join(extension, 'manifest.json'), JSON.stringify(manifest));
  // Leaves a mark on the root element, which the test of extensions looks for.
  writeFileSync(join(extension, 'read.js'), "document.documentElement.dataset.readBy = 'Kupon';");
  return extension;
}

beforeAll(async () => {
  // On Linux these two name the desktop's displays. They are emptied before the shell is made, so
  // that it can't find the screen of whoever runs the tests in them.
  vi.stubEnv('DISPLAY', '');
  vi.stubEnv('WAYLAND_DISPLAY', '');
  shell = new DesktopShell({
    packaged: false,
    programFolder: inject('built'),
    practice: { appDataFolder: folder, browserFlags: [`--load-extension=${installExtension()}`] },
  });
  // Made beforehand and readable by others, so that the test of the rights can show that the shell
  // narrows a folder it finds. After claimInstance this would come too late.
  mkdirSync(shell.dataFolder, { mode: 0o755 });
  // With port 0 the browser picks a free port and writes it to DevToolsActivePort, from which it
  // is read below.
  await shell.claimInstance({ devtoolsPort: '0' });
  // As where the key store waits to be unlocked: the browser shows its empty page before the service is there.
  await soon(async () => {
    // The port stands on the first line. As long as the file is not there reading throws, and soon
    // simply tries again.
    const [port] = readFileSync(join(shell.dataFolder, 'browser', 'DevToolsActivePort'), 'utf8').split('\n');
    const [empty] = (await (await fetch(`http://127.0.0.1:${port}/json/list`)).json()) as { title: string }[];
    expect(empty?.title).toBe('Tarlemo Pos');
  });
  // Handlers and window come only after the empty page was seen, otherwise the wait for the
  // service would not be tested.
  shell.answerCalls(answers as unknown as Handlers);
  window = shell.openWindow({
    page: SHIPPED_PAGE,
    contentPolicy: CONTENT_POLICY,
    boundsIn: initialWindowBounds,
    // Goes by the beginning of the address, so SHIPPED_PAGE with '?2' behind it is in the app too.
    // That it still ends up in the list of left addresses is due to its opening a new window.
    isInApp: (target) => target.startsWith(SHIPPED_PAGE),
    onLeave: (url) => left.push(url),
  });
  connected = await connectToWindow(shell.dataFolder);
});
afterAll(async () => {
  // Listens before the page is closed, or the event could pass unheard. The folder goes last, when
  // the window no longer needs it.
  const closed = once(window, 'closed');
  await connected.page.close();
  await closed;
  await removeFolder(folder);
});

test('arguments and answers arrive as they were sent', async () => {
  const failures = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard = await connected.page.evaluate(async () => [
    await dazazedere.print.test(),
    await dazazedere.print.test(undefined),
    await dazazedere.print.test(null as never),
    await dazazedere.api.request('GET', '/menu', undefined, { restaurantId: 'şube' }),
    typeof (await dazazedere.sync.retry()),
    await dazazedere.menu.get().catch((error: Error) => error.message),
    await dazazedere.media.savePng({ dataUrl: 'x'.repeat(20_000_000), suggestedName: 'poster' }),
  ]);

  // Leaving an argument out and sending undefined come to the same, while null arrives as null and
  // is printed as 'null'. An undefined between other arguments keeps its place, so the object
  // behind it is still the fourth.
  expect(heard).toEqual([
    'the saved printer',
    'the saved printer',
    'null',
    ['GET', '/menu', 'absent', { restaurantId: 'şube' }],
    'undefined',
    'the service failed',
    20_000_000,
  ]);
  expect(failures).toHaveBeenCalledWith('[ipc] menu:get', expect.any(Error));
});

test('a long answer arrives whole, and one that can not be sent fails', async () => {
  const failures = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The last call is an ordinary one: it shows that the bridge still works after an answer that
  // could not be sent.
  const heard = await connected.page.evaluate(async () => [
    (await dazazedere.print.queueList()).length,
    (await dazazedere.customers.search('80')).length,
    await dazazedere.customers.search('80000').catch((error: Error) => error.message),
    await dazazedere.print.test(),
  ]);
  expect(heard).toEqual([3_000_000, 1, 'the service failed', 'the saved printer']);
  expect(failures).toHaveBeenCalledWith('[shell] the page can not be told', expect.any(RangeError));
});

test('the page cannot change the bridge, and finds no other way to the service', async () => {
  const found = await connected.page.evaluate(() => {
    // An empty frame has the origin of its page, so the page can look into its window for a bridge
    // that was left open there.
    const frame = document.body.appendChild(document.createElement('iframe'));
    const inner = frame.contentWindow as unknown as Record<string, unknown>;
    const outer = globalThis as unknown as Record<string, unknown>;
    // Reflect answers false where a plain assignment or delete in strict code would throw, so the
    // three attempts can be compared as values.
    const canChange = [
      Reflect.deleteProperty(globalThis, 'dazazedere'),
      Reflect.set(globalThis, 'dazazedere', {}),
      Reflect.set(dazazedere.print, 'test', () => {}),
    ];
    return [typeof outer.askService, typeof inner.askService, typeof inner.dazazedere, ...canChange];
  });
  expect(found).toEqual(['undefined', 'undefined', 'undefined', false, false, false]);
});

test('every subscription hears a push until it is ended, and none outlives its page', async () => {
  const { page } = connected;
  // The same callback is subscribed twice on one channel, and each subscription has to count by
  // itself. The payload is kept as an array, which tells a push of undefined from no push at all.
  await page.evaluate(() => {
    const heard: unknown[] = [];
    const callback = (...payload: unknown[]) => heard.push(payload);
    const endFirst = dazazedere.dispatch.onFeedStatus(callback);
    dazazedere.dispatch.onFeedStatus(callback);
    dazazedere.menu.onChanged(callback);
    Object.assign(globalThis, { heard, endFirst });
  });
  const heard = () => page.evaluate(() => (globalThis as unknown as { heard?: unknown[] }).heard);
  window.push('dispatch:feed-status', true);
  window.push('menu:changed', undefined);
  await expect.poll(heard).toEqual([[true], [true], [undefined]]);

  // Ending a subscription twice must not end the other one with the same callback: of the two, one
  // still hears the next push, so just one [false] is added.
  await page.evaluate(() => {
    const { endFirst } = globalThis as unknown as { endFirst(): void };
    endFirst();
    endFirst();
  });
  window.push('dispatch:feed-status', false);
  await expect.poll(heard).toEqual([[true], [true], [undefined], [false]]);

  // The list lived in the old page. If it is undefined afterwards, nothing has carried the old
  // subscriptions over.
  await page.reload();
  window.push('dispatch:feed-status', true);
  expect(await heard()).toBeUndefined();
});

test('an answer that comes after a reload does not reach the new page', async () => {
  const { page } = connected;
  // The void keeps evaluate from waiting for the answer, which takes 300 ms. When the reload is
  // quicker than that, the old answer falls due while the second call still waits, and a mix-up
  // would show as 'order before'.
  await page.evaluate(() => void dazazedere.orders.get('order before'));
  await page.reload();
  expect(await page.evaluate(() => dazazedere.orders.get('order after'))).toBe('order after');
});

test.each([
  { name: 'a link to another page', leave: 'https://example.com/harita', how: 'click' },
  { name: 'a telephone number', leave: 'tel:+905321112233', how: 'click' },
  { name: 'a link of our own in a new window', leave: `${SHIPPED_PAGE}?2`, how: 'Control click' },
  { name: 'window.open', leave: 'https://example.com/rapor', how: 'open' },
  { name: 'a script that moves the page', leave: 'https://example.com/tuzak', how: 'location' },
])('$name makes no window and the page stays', async ({ leave, how }) => {
  const { page } = connected;
  left.length = 0;
  await page.evaluate(
    ([url, way]) => {
      // The void keeps the result of open, a window or null, from becoming the answer of evaluate.
      if (way === 'open') return void open(url);
      if (way === 'location') return void location.assign(url as string);
      const link = Object.assign(document.createElement('a'), { href: url, id: 'link', textContent: 'link' });
      // The page is the same for each case, so the link of the case before is still there. Two
      // elements with one id would make the locator below ambiguous.
      document.getElementById('link')?.remove();
      document.body.prepend(link);
    },
    [leave, how],
  );
  // Pressed from outside the page, so the browser takes it for a click of the user. The other two
  // ways have already run inside evaluate.
  if (how.endsWith('click'))
    await page.locator('#link').click({ modifiers: how === 'click' ? [] : ['Control'] });

  await expect.poll(() => left).toEqual([leave]);
  expect(page.url()).toBe(SHIPPED_PAGE);
  expect(page.context().pages()).toHaveLength(1);
});

test('an address of our own that leads nowhere leaves the page where it is', async () => {
  const { page } = connected;
  // Waited for from before the move, since the request may fail before evaluate returns.
  const refused = page.waitForEvent('requestfailed');
  await page.evaluate(() => location.assign('/yok'));
  await refused;
  expect(await page.evaluate(() => [location.pathname, typeof dazazedere])).toEqual(['/', 'object']);
});

unixTest(
  'other users of the computer can not read the data, also where an older version has let them',
  () => {
    // The mask drops the bits for the file type and leaves the rights: 0o755 from beforeAll has to
    // have become 0o700.
    expect(statSync(shell.dataFolder).mode & 0o777).toBe(0o700);
  },
);

test('extensions of the computer stay out', async () => {
  expect(await connected.page.evaluate(() => document.documentElement.dataset.readBy)).toBeUndefined();
});

test('a message of the system needs no leave from staff', async () => {
  expect(await connected.page.evaluate(() => Notification.permission)).toBe('granted');
});

test('keys with which a browser opens something of its own or reloads do nothing, editing keys work', async () => {
  const works = await connected.page.evaluate(() => {
    // The pad for the manager's number, for one.
    const field = document.createElement('input');
    // A listener that waits for the event to bubble up to the document hears nothing from this
    // field, so the keys must be caught on the way down.
    field.addEventListener('keydown', (event) => event.stopPropagation());
    document.body.append(field);
    return [
      { key: 'F5' },
      { key: 'F5', ctrlKey: true },
      { key: 'F4', ctrlKey: true },
      { key: 'r', ctrlKey: true },
      { key: 'R', ctrlKey: true, shiftKey: true },
      { key: 'n', ctrlKey: true },
      { key: 'P', ctrlKey: true },
      { key: 'I', ctrlKey: true, shiftKey: true },
      { key: 'İ', ctrlKey: true, shiftKey: true },
      { key: 'ı', ctrlKey: true, shiftKey: true },
      { key: 'F12' },
      { key: 'c', ctrlKey: true },
      { key: 'n' },
    ].map((key) => {
      const press = { ...key, cancelable: true, bubbles: true };
      // dispatchEvent answers false when a listener has called preventDefault on a cancelable
      // event. False therefore means that the key was stopped.
      return field.dispatchEvent(new KeyboardEvent('keydown', press));
    });
  });
  // The first eleven keys are stopped, among them the letters that a Turkish keyboard gives for I.
  // Copying and a plain n get through.
  expect(works).toEqual([...Array(11).fill(false), true, true]);
});

test('there is no page to go back to', async () => {
  const devtools = await connected.page.context().newCDPSession(connected.page);
  const { entries } = await devtools.send('Page.getNavigationHistory');
  // Earlier tests have reloaded this page and tried to lead it away, and none of that may have
  // left an entry.
  expect(entries.map(({ url }) => url)).toEqual([SHIPPED_PAGE]);
});

test('only the files of the screens are served, and no inline script runs', async () => {
  const found = await connected.page.evaluate(async () => {
    // Answers 'none' only when the request itself fails; an error page would still show its
    // content type.
    const status = (path: string) =>
      fetch(path).then(
        (response) => response.headers.get('content-type'),
        () => 'none',
      );
    // An inline script that is allowed runs while it is being appended, so looking for its mark
    // right afterwards is enough.
    const script = document.createElement('script');
    script.textContent = 'globalThis.inlineRan = true';
    document.head.append(script);
    // The browser resolves '%2e%2e' itself and asks for /service/main.js, but it leaves '..%2f' as
    // it is. The two paths thus try different things.
    return [
      await status('/index.html'),
      await status('/..%2f..%2fpackage.json'),
      await status('/%2e%2e/service/main.js'),
      'inlineRan' in globalThis,
    ];
  });
  expect(found).toEqual(['text/html; charset=utf-8', 'none', 'none', false]);
});

test('staff choose where a file is saved, or cancel', async () => {
  const { page } = connected;
  const session = await page.context().newCDPSession(page);
  // From here on the browser cancels its file dialogs by itself, which has to come back as null.
  await session.send('Page.setInterceptFileChooserDialog', { enabled: true, cancel: true });
  const filter = { name: 'CSV', extension: 'csv' };
  expect(await shell.chooseFile('rapor.csv', filter)).toBeNull();

  // Nobody can press a button in the browser's own dialog here, so the page answers for them with a file of its own.
  await page.evaluate(() => {
    // The private storage of the page gives handles of the same kind as the real dialog, so the
    // shell can write to them as usual.
    const inPage = async ({ suggestedName }: { suggestedName: string }) =>
      (await navigator.storage.getDirectory()).getFileHandle(suggestedName, { create: true });
    Object.assign(globalThis, { showSaveFilePicker: inPage });
  });
  const file = await shell.chooseFile('rapor.csv', filter);
  await file?.write(Buffer.from('Ürün;Adet\n'));
  const saved = await page.evaluate(async () => {
    const folder = await navigator.storage.getDirectory();
    return (await (await folder.getFileHandle('rapor.csv')).getFile()).text();
  });
  expect([file?.name, saved]).toEqual(['rapor.csv', 'Ürün;Adet\n']);
});

test('a Turkish date field begins with the day, whatever language the browser speaks', async () => {
  const { page } = connected;
  await page.evaluate(() => {
    const field = { lang: 'tr', type: 'date', value: '2026-12-22' };
    document.body.append(Object.assign(document.createElement('input'), field));
  });
  const devtools = await page.context().newCDPSession(page);
  // The parts of a date field are spin buttons in the accessibility tree, listed in the order in
  // which they are shown. Another field with such parts on this page would break the comparison.
  const { nodes } = await devtools.send('Accessibility.getFullAXTree');
  const parts = nodes.filter(({ role }) => role?.value === 'spinbutton').map(({ value }) => value?.value);
  expect(parts).toEqual([22, 12, 2026]);
});

test('a window that was made too small grows back', async () => {
  const devtools = await connected.page.context().newCDPSession(connected.page);
  const { windowId } = await devtools.send('Browser.getWindowForTarget');
  await devtools.send('Browser.setWindowBounds', { windowId, bounds: { width: 500, height: 700 } });
  // Has to see the narrow width first, as proof that the change reached the shell. Then only the
  // width grows, from 500 to 960, and the height of 700 stays.
  await expect.poll(() => window.state.bounds).toMatchObject({ width: 500 });
  await expect.poll(() => window.state.bounds).toMatchObject({ width: 960, height: 700 });
});

test('the page becomes a PDF', async () => {
  const pdf = await window.printToPdf();
  expect(Buffer.from(pdf).toString('latin1', 0, 5)).toBe('%PDF-');
});
