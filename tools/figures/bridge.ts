// npx tsx tools/figures/bridge.ts: milliseconds until the page has one changed order of 300 and has said so, against its
// shortest call to the service and back. The bridge is the one that `npm start` built last.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Handlers } from '@bridge/contract';
import { CONTENT_POLICY } from '@service/app/window/content-policy';
import { initialWindowBounds } from '@service/app/window/window-bounds';
import { openTill } from '@service/orders/till.fake';
import { browserFlags, startBrowser } from '@shell/browser';
import { findBrowser } from '@shell/browser-program';
import { DesktopWindow } from '@shell/desktop-window';
import { answerCall } from '@shell/page-calls';
import { SHIPPED_PAGE } from '@shell/shell';
import { anOrder } from '../../tests/fixtures/order';

/**
 * ORDERS is how many orders the till holds and CHANGED is the number of the one order that is
 * changed in every round. CHANGED has to lie between 1 and ORDERS, or the first round would add an
 * order instead of changing one.
 */
const ORDERS = 300;
const CHANGED = 150;
const PAGE = '<!doctype html><script type="module" src="/race.js"></script>';
const RACE = `
const { sync, orders, menu, api } = dazazedere;
async function shortestCall() {
  const start = performance.now();
  for (let call = 0; call < 10; call++) await sync.retry();
  return (performance.now() - start) / 10;
}
async function changedOrder(note) {
  const heard = new Promise((done) => {
    const stop = orders.onChanged(async () => {
      const list = await orders.listToday();
      if (!list.some(({ order }) => order.note === note)) throw new Error('the change is missing');
      stop();
      done();
    });
  });
  await api.request('POST', note);
  await heard;
  await menu.get();
}
await orders.listToday();
const calls = [];
for (let round = 0; round < 300; round++) {
  calls.push(await shortestCall());
  await changedOrder('round ' + round);
}
api.request('PUT', '', calls);
`;

const folder = mkdtempSync(join(tmpdir(), 'tarlemo-bridge-'));
const { localOrders, orders } = openTill(folder);
/**
 * The fixture's id loses its last three characters and gets the number in their place, so order 7
 * ends in 007 and order 150 in 150. One number gives one id, which is how a later reconcile meets
 * the order that is already stored.
 */
const orderNumber = (number: number, note = '') =>
  anOrder({ id: anOrder().id.slice(0, -3) + String(number).padStart(3, '0'), dailyNumber: number, note });
// This happens before anything listens for 'changed', so filling the till pushes nothing to the
// page.
for (let number = 1; number <= ORDERS; number++) localOrders.reconcile(orderNumber(number));

let changedAt = 0;
const changes: number[] = [];

const handlers: Partial<Handlers> = {
  'session:get': () => null,
  'sync:retry': () => {},
  'orders:list-today': () => orders.listToday(),
  'menu:get': () => {
    // The page asks for the menu once it has heard of the change and found it in the list, so this
    // call ends a round. Start and end are both read from this process's clock.
    changes.push(performance.now() - changedAt);
    return null;
  },
  'api:request': (method, note, calls) => {
    // PUT comes once, after the last round. A POST is answered first and the order changed
    // afterwards, because setImmediate waits until this handler has returned. The note differs in
    // each round, so there is a real change to find.
    if (method === 'PUT') report(calls as number[]);
    else setImmediate(() => localOrders.reconcile(orderNumber(CHANGED, String(note))));
    return { ok: true, status: 204, body: null };
  },
};

const flags = browserFlags({ profile: folder, packaged: false, headless: true, devtoolsPort: undefined });
const browser = startBrowser(findBrowser() as string, flags);
const window = new DesktopWindow(
  {
    page: SHIPPED_PAGE,
    contentPolicy: CONTENT_POLICY,
    boundsIn: initialWindowBounds,
    isInApp: () => true,
    onLeave: () => {},
  },
  {
    startBrowser: async () => browser,
    placeFile: join(folder, 'place.json'),
    bridgeScript: readFileSync(join('dist', 'program', 'bridge', 'page.js'), 'utf8'),
    findFile: (url) =>
      url.endsWith('.js')
        ? { type: 'text/javascript', base64: Buffer.from(RACE).toString('base64') }
        : { type: 'text/html', base64: Buffer.from(PAGE).toString('base64') },
    answerCall: (call) => answerCall(handlers, call),
    listOrders: () => orders.listToday(),
  },
);
// The time is taken before the push, so the push counts too. One variable is enough, since the
// page starts no new round before its menu call is answered.
localOrders.on('changed', () => {
  changedAt = performance.now();
  window.push('orders:changed', undefined);
});

/**
 * This sorts the given list in place and takes the upper middle: index 150 of 300 times, index 2
 * of four.
 */
const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] as number;

function report(calls: number[]) {
  const [call, change] = [median(calls), median(changes)];
  const rounded = (value: number) => Number(value.toFixed(2));
  console.log(
    JSON.stringify({ call: rounded(call), change: rounded(change), 'change / call': rounded(change / call) }),
  );
  browser.close();
}

// The browser's profile lies in this folder, so it can go only after the browser has ended, which
// report() brings about.
await browser.ended;
rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
process.exit();
