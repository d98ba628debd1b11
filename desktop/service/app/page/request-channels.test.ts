/*
 * Calls the page's channels through a fake shell, as the page would, and looks at what reached the
 * loopback cloud, the print queue, the local orders and the window. The service objects are real,
 * with spies where a test has to hold or count a call. startLiveData isn't run here, so no watch
 * reads anything by itself, and the feed's events are emitted by hand. The window is looked up at
 * the time of a push, so a test can take it away.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import { buildServiceObjects, type ServiceObjects } from '@service/app/service-objects';
import { type LocalDb, openLocalDb } from '@service/local-db';
import type { World } from '@service/world';
import type { PrintPreview } from '@shared/device/print-preview';
import { FakeShell, FakeWindow } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { aStation } from '../../../../tests/fixtures/kitchen-station';
import { aMenu } from '../../../../tests/fixtures/menu';
import { anOrder } from '../../../../tests/fixtures/order';
import { coalesce } from './coalesce';
import { registerIpc } from './request-channels';

const CLOSED_PORT = 1;

let folder: string;
let db: LocalDb;
let cloud: LoopbackCloud;
let shell: FakeShell;
let window: FakeWindow | null;
let objects: ServiceObjects;
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-ipc-'));
  db = openLocalDb(':memory:');
  cloud = await openLoopbackCloud({});
  shell = Object.assign(new FakeShell(), { dataFolder: folder });
  window = new FakeWindow({} as never);
  const world = {
    shell,
    now: () => Date.parse('2026-12-22T17:00:00Z'),
    packaged: false,
    // Whatever host a test types, the printer's connection goes to a closed port of this computer
    // and is refused.
    connect: () => connect(CLOSED_PORT, '127.0.0.1'),
  } as unknown as World;
  objects = buildServiceObjects(world, db, () => {});
  registerIpc(world, objects, () => window);
  objects.settings.set({ ...objects.settings.get(), serverUrl: cloud.url });
});
afterEach(() => {
  db.close();
  cloud.close();
  rmSync(folder, { recursive: true });
});

/**
 * Has 36 characters, within the 8 to 64 that a restaurant id may have. 'abc' below is too short:
 * the call still goes out, but without the header.
 */
const SCOPE = '019b3f60-0000-7000-8000-000000000001';
// The method is put in capitals and must then be on the list, which HEAD isn't; one inside an
// array is refused before it is compared. A path has to begin with a slash.
test.each([
  { args: ['patch', '/menu', { a: 1 }, { restaurantId: SCOPE }], sent: ['PATCH', '/menu', { a: 1 }, SCOPE] },
  {
    args: ['GET', '/menu', undefined, { restaurantId: 'abc' }],
    sent: ['GET', '/menu', undefined, undefined],
  },
  { args: ['HEAD', '/menu'], sent: null },
  { args: [['GET'], '/menu'], sent: null },
  { args: ['GET', 'customers'], sent: null },
  { args: [], sent: null },
])('api:request with $args', async ({ args, sent }) => {
  const answer = await shell.call('api:request', ...args);
  const requests = cloud.requests.map(({ method, path, body, headers }) => [
    method,
    path,
    body,
    headers['x-restaurant-id'],
  ]);
  expect(requests).toEqual(sent ? [sent] : []);
  // 404 is the loopback cloud's answer to a path it has none for, so the call was made. Status 0
  // means that it never left the till.
  expect(answer).toEqual({ ok: false, status: sent ? 404 : 0, body: null });
});

// The long calls are known by the start of the path, so '/reports' inside a query changes nothing.
// '/integrations/health' lacks the further part that the pattern asks for.
test.each([
  { path: '/integrations/accounts/7/store/close', timeoutMs: 60_000 },
  { path: '/integrations/accounts/7/pricing', timeoutMs: 60_000 },
  { path: '/integrations/trendyol/reconcile', timeoutMs: 60_000 },
  { path: '/reports/overview?from=2026-12-01', timeoutMs: 60_000 },
  { path: '/media', timeoutMs: 60_000 },
  { path: '/tables/areas/7/plan', timeoutMs: 60_000 },
  { path: '/branches/menu/apply', timeoutMs: 60_000 },
  { path: '/integrations/health', timeoutMs: undefined },
  { path: '/integrations/accounts/7', timeoutMs: undefined },
  { path: '/orders?next=/reports', timeoutMs: undefined },
])('a call to $path may take $timeoutMs', async ({ path, timeoutMs }) => {
  const request = vi.spyOn(objects.client, 'request');
  await shell.call('api:request', 'POST', path);
  expect(request.mock.lastCall?.[3]?.timeoutMs).toBe(timeoutMs);
});

test('a changed customer is read again, however many change meanwhile once more', async () => {
  const refresh = vi.spyOn(objects.customers, 'refresh').mockResolvedValue(true);
  for (const path of ['/customers', '/customers/7', '/customers-export']) {
    cloud.answers[path] = () => ({ status: 200, body: {} });
  }
  // Three calls that must not set off a reading: a GET, a path that just begins with the same
  // letters, and a customer whose change the cloud turns down with 404.
  await shell.call('api:request', 'GET', '/customers');
  await shell.call('api:request', 'POST', '/customers-export');
  await shell.call('api:request', 'POST', '/customers/8');
  expect(refresh).not.toHaveBeenCalled();
  await shell.call('api:request', 'POST', '/customers/7');
  expect(refresh).toHaveBeenCalledOnce();
});

test("a kitchen station's new printer prints from then on", async () => {
  const [stations, station] = ['/kitchen/stations', '/kitchen/stations/7'];
  cloud.answers[stations] = () => ({ status: 200, body: { stations: [aStation('Izgara')] } });
  cloud.answers[station] = () => ({ status: 200, body: {} });
  await shell.call('api:request', 'GET', station);
  await shell.call('api:request', 'PUT', station, {});
  await vi.waitFor(() => expect(objects.kitchen.getCached()).toMatchObject([{ name: 'Izgara' }]));
  // One reading, from the PUT; the GET before it set off none.
  expect(cloud.requests.filter(({ path }) => path === stations)).toHaveLength(1);
});

test("a table's bill that an answer brings is our own copy before the screen hears of it", async () => {
  // Nobody is signed in, so the restaurant of the session is given by hand. An answer is taken in
  // if the call named this one or none.
  vi.spyOn(objects.session, 'restaurantId').mockReturnValue(SCOPE);
  const bill = anOrder({ channel: 'TABLE', fulfilmentType: 'DINE_IN', items: anOrder().items.slice(0, 1) });
  const withRound = { ...bill, items: anOrder().items };
  const idAt = (place: number) => anOrder().items[place]!.id;
  const answers: Record<string, unknown> = {
    '/tables/1/open': bill,
    '/tables/1/rounds': withRound,
    '/tables/1/split': { from: { ...bill, id: idAt(0) }, into: { ...bill, id: idAt(1) } },
    '/orders/2': { ...bill, id: idAt(2) },
    '/orders?date=2026-12-01': [{ ...bill, id: SCOPE }],
  };
  for (const [path, body] of Object.entries(answers)) cloud.answers[path] = () => ({ status: 200, body });
  const copy = (id: string) => objects.localOrders.get(id)?.order;

  await shell.call('api:request', 'POST', '/tables/1/open', {}, { restaurantId: idAt(0) });
  expect(copy(bill.id)).toBeUndefined();
  await shell.call('api:request', 'POST', '/tables/1/open', {}, { restaurantId: SCOPE });
  expect(copy(bill.id)).toEqual(bill);
  await shell.call('api:request', 'POST', '/tables/1/rounds', {});
  expect(copy(bill.id)).toEqual(withRound);

  // The two halves of a split lie under `from` and `into`; after a change, the values of the body
  // are searched as well.
  await shell.call('api:request', 'POST', '/tables/1/split', {});
  await shell.call('api:request', 'GET', '/orders/2');
  await shell.call('api:request', 'GET', '/orders?date=2026-12-01');
  expect([0, 1, 2].map((place) => copy(idAt(place))?.channel)).toEqual(['TABLE', 'TABLE', 'TABLE']);
  // This bill came in a list that was only read, and such lists are left alone: the array itself
  // has no channel.
  expect(copy(SCOPE)).toBeUndefined();
});

test('coalesce: pulls during a run cost one more, a failure ends neither', async () => {
  const errors: unknown[] = [];
  let finish = (_error?: Error) => {};
  let runs = 0;
  const trigger = coalesce(
    () =>
      new Promise<void>((resolve, reject) => {
        runs += 1;
        finish = (error) => (error ? reject(error) : resolve());
      }),
    (error) => errors.push(error),
  );
  const first = trigger();
  const others = [trigger(), trigger(), trigger()];
  finish(new Error('offline'));
  // `finish` belongs to the run that started last, so the second has to start before it is called
  // again.
  await vi.waitFor(() => expect(runs).toBe(2));
  finish();
  await Promise.all([first, ...others]);
  // Four pulls, two runs: the three that came during the first share the second. The first run's
  // failure goes to onError, and no promise rejects.
  expect([runs, errors.length]).toEqual([2, 1]);
  void trigger();
  expect(runs).toBe(3);
  finish();
});

test('lists are read entry by entry', async () => {
  const printDocs = vi.spyOn(objects.orders, 'printDocs').mockResolvedValue([]);
  const printKitchen = vi.spyOn(objects.orders, 'printKitchen').mockResolvedValue([]);
  await shell.call('orders:print', 'order-1', ['receipt', 'kitchen', 'receipt']);
  await shell.call('orders:print', { id: 'order-1' }, 'receipt');
  // 'kitchen' drops out here, the repeated receipt stays, an id that is no string becomes an empty
  // one, and a bare string is no list.
  expect(printDocs.mock.calls).toEqual([
    ['order-1', ['receipt', 'receipt']],
    ['', []],
  ]);

  const ids = Array.from({ length: 600 }, (_, index) => `line-${index}`);
  await shell.call('orders:print-kitchen', 'order-1', ['x'.repeat(65), 5, ...ids]);
  await shell.call('orders:print-kitchen', 'order-1');
  await shell.call('orders:print-kitchen', 'order-1', []);
  // The entry of 65 characters and the number are left out before the cut at 500, so line-0 to
  // line-499 remain. No list and an empty list stay two different things for printKitchen.
  expect(printKitchen.mock.calls).toEqual([
    ['order-1', ids.slice(0, 500)],
    ['order-1', undefined],
    ['order-1', []],
  ]);
});

test('the page sees no token, and changes the rest without losing it', async () => {
  const withToken = { ...objects.settings.get(), callerId: { serverUrl: '', token: 'gizli' } };
  const shown = await shell.call('settings:set', withToken);
  expect(JSON.stringify([shown, await shell.call('settings:get')])).not.toContain('gizli');
  // The page sends back what it was shown, which has no token. The stored one must outlive that.
  await shell.call('settings:set', { ...(shown as object), printStation: { enabled: false } });
  expect(objects.settings.get()).toMatchObject({
    callerId: { token: 'gizli' },
    printStation: { enabled: false },
  });
  await expect(shell.call('settings:set', null)).rejects.toThrow();
});

test('test prints go to the printer in the form, or to the saved one', async () => {
  const enqueue = vi.spyOn(objects.queue, 'enqueue');
  const id = await shell.call('print:test');
  expect(await shell.call('print:queue:list')).toMatchObject([{ id, docType: 'test' }]);
  expect(enqueue.mock.lastCall?.[0].transportOverride).toBeUndefined();

  await shell.call('print:test', { transport: 'network', host: '192.168.1.60', port: 70_000, cols: 40 });
  const typed = enqueue.mock.lastCall?.[0].transportOverride?.();
  expect(typed).toMatchObject({ kind: 'network' });
  // Nobody answers there. Tried again, it would hold back every receipt.
  await expect(typed?.print(Buffer.from('deneme'))).rejects.toMatchObject({ retriable: false });
  // A report of the wrong shape prints nothing, so the count stays at the two test prints.
  expect(await shell.call('print:z-report', { totals: 5 })).toBeNull();
  expect(enqueue).toHaveBeenCalledTimes(2);
});

test('the preview shows the restaurant, or where its name will be', async () => {
  // Gives back the text of all rows, not of the first alone.
  const firstLine = async () => {
    const { rows, cols } = (await shell.call('print:preview', 'receipt', { cols: 48 })) as PrintPreview;
    expect(cols).toBe(48);
    return rows.map((row) => row.text);
  };
  expect(await firstLine()).toContain('RESTORAN ADI');
  vi.spyOn(objects.menu, 'getCached').mockReturnValue(aMenu());
  const lines = await firstLine();
  expect(lines).toContain(aMenu().restaurant.name);
  expect(lines).not.toContain('RESTORAN ADI');
});

test('the page hears of another menu once it gets that one here, and of the same one never', async () => {
  const menu = aMenu();
  cloud.answers['/menu'] = () => ({ status: 200, body: menu });
  // The feed's word alone isn't passed on, as the page would then read the old menu from here.
  objects.feed.emit('menu:changed', undefined);
  expect(window?.pushes).toEqual([]);
  // The menu differs in `fetchedAt` alone between the two readings, so the second one must not be
  // told as a change.
  for (const minute of ['01', '02']) {
    menu.fetchedAt = `2026-12-22T17:${minute}:00.000Z`;
    await objects.menu.refresh();
  }
  expect(window?.pushes).toEqual([['menu:changed', undefined]]);
});

test('a push without a window is lost', () => {
  objects.feed.emit('dispatch:changed', undefined);
  objects.feed.emit('connect');
  // Holds on to the window's own list, in which the later disconnect would show up if it were
  // still pushed there.
  const heard = window?.pushes;
  window = null;
  objects.feed.emit('disconnect');
  expect(heard).toEqual([
    ['dispatch:changed', undefined],
    ['dispatch:feed-status', true],
  ]);
});
