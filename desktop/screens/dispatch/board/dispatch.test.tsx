/*
 * Runs the dispatch screen against a small cloud kept in memory. `board` is what that cloud has,
 * `cloudAnswers` reads and changes it as requests come in, and `answer` lets a test put its own
 * reply in place of a single one. Tests press buttons found by their accessible names, then look
 * at the text on screen, the paths that were sent or the props that the map got. `beforeEach` sets
 * all of this up anew, so a change to `board` before `open()` is in the first reading, while a
 * later one shows only when the screen reads the board again.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ServerResult } from '@shared/device/server-result';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { aDispatchCourier, aDispatchOrder } from '../../../../tests/fixtures/dispatch-board';
import Dispatch from './dispatch';

/**
 * Emptied in place before each test, since the mock below goes on pushing into this same array.
 */
const sounds: string[] = [];
// Vitest moves this call above the imports. That works because `sounds` is touched only when a
// chime plays, long after the line above has run.
vi.mock('@screens/base/sounds/play-chime', () => ({ safePlayAlert: (event: string) => sounds.push(event) }));
let onGoogle: Record<string, unknown> = {};
vi.mock('../live-map/dispatch-map', () => ({ default: () => null }));
vi.mock('../live-map/google-dispatch-map', () => ({
  default: (props: object) => {
    // Copied at each render, so a test reads the props of the latest one.
    onGoogle = { ...props };
    return null;
  },
}));

/**
 * `end` must have two characters, or the id loses the length of a UUID.
 */
const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
const [FIRST, SECOND, HAKAN, FERHAT, SONER] = [id('01'), id('02'), id('b1'), id('b2'), id('b3')];
const NOW = '2026-12-22T17:00:00.000Z';
const SHOP = { lat: 41.07, lng: 28.98 };
const ok = (body: unknown = null): ServerResult => ({ ok: true, status: 200, body });
/**
 * Status 0 with no body: nobody knows whether the cloud made the change, unlike a 409, which says
 * that it didn't.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
/**
 * The message is a code that the screen turns into words: `dispatch.courier_off_duty` is read as
 * "Kuryenin vardiyası kapalı."
 */
const refused = (message: string): ServerResult => ({ ok: false, status: 409, body: { message } });

// What the cloud has, what it does with each change, and what it says then.
let board: DispatchBoard;
/**
 * Gets method and path as one text, such as `GET /dispatch/board`. Undefined lets the usual cloud
 * answer; anything else is returned at once, and then the board stays as it was unless the test
 * calls `give` itself.
 */
let answer: (path: string) => ServerResult | Promise<ServerResult> | undefined;
let service: ReturnType<typeof fakeBridge>;

/**
 * Moves an order within the cloud, or takes it back with null, without telling the screen. It
 * builds a new board, so one that was already sent as an answer doesn't change afterwards.
 * `activeLoad` isn't counted: it becomes 1 for the courier named here and 0 for the others,
 * whatever else they carry.
 */
function give(orderId: string, courierId: string | null) {
  const courier = board.couriers.find((each) => each.id === courierId);
  board = {
    orders: board.orders.map((order) =>
      order.id === orderId ? { ...order, courierId, courierName: courier?.name ?? null } : order,
    ),
    couriers: board.couriers.map((each) => ({ ...each, activeLoad: each.id === courierId ? 1 : 0 })),
  };
}

async function cloudAnswers(method: string, path: string, body?: unknown): Promise<ServerResult> {
  // Asked before anything else, so that a test can also replace the reading of the board, not only
  // the changes.
  const special = answer(`${method} ${path}`);
  if (special) return special;
  if (path === '/dispatch/board') return ok(board);
  // An empty object is enough, as the schema fills in the rest.
  if (path === '/restaurant/settings') return ok(restaurantSettingsDtoSchema.parse({}));
  if (path === '/maps/config') {
    // The Google kind with a key makes the screen draw the mocked Google map, whose props the
    // tests read.
    const config = { configured: true, provider: 'google', mapboxToken: null, clientKey: 'key' };
    return ok({ ...config, shop: SHOP, shopCity: null, shopDistrict: null });
  }
  // `/dispatch/orders/<id>/assign` splits into an empty text, `dispatch`, `orders`, the id and
  // `assign`; the first two are skipped.
  const [, , what, subject = '', change] = path.split('/');
  // Not each change has a body, hence the empty object.
  const { courierId, on } = (body ?? {}) as { courierId?: string; on?: boolean };
  // Whatever isn't `assign` on an order counts as taking it back.
  if (what === 'orders') give(subject, change === 'assign' ? courierId! : null);
  if (what === 'couriers') {
    board = {
      ...board,
      couriers: board.couriers.map((courier) =>
        courier.id === subject ? { ...courier, onShift: on! } : courier,
      ),
    };
  }
  return ok();
}

beforeEach(() => {
  // `setTimeout` stays real because `settle` waits on it; were it faked, that wait would never
  // end. The clock stands at `NOW` until a test moves it, and moving it also fires the intervals
  // by which the screen reads again.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: new Date(NOW) });
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  sounds.length = 0;
  answer = () => undefined;
  board = {
    orders: [
      aDispatchOrder({ id: FIRST, dailyNumber: 1, customerName: 'Ayşe' }),
      aDispatchOrder({ id: SECOND, dailyNumber: 2, customerName: 'Can', readyAt: NOW }),
    ],
    couriers: [
      aDispatchCourier({ id: HAKAN, name: 'Hakan' }),
      aDispatchCourier({ id: FERHAT, name: 'Ferhat' }),
      aDispatchCourier({ id: SONER, name: 'Soner', onShift: false }),
    ],
  };
  // The feed is reported as connected, so the tests start on a live screen and not on a polling
  // one.
  service = fakeBridge({
    'session:get': () => ({ id: 'user', name: 'Ece', role: 'OWNER', restaurantId: 'restaurant' }),
    'dispatch:feed-status': () => true,
    'api:request': cloudAnswers,
  });
  // The screen draws its tabs, feed chip and refresh button into these elements but doesn't create
  // them, so they must be there before it renders.
  for (const slot of Object.values(TOP_BAR_SLOT_ID)) {
    document.body.append(Object.assign(document.createElement('div'), { id: slot }));
  }
});
afterEach(() => {
  // Unmounting comes first, while the top-bar elements still exist and the faked `clearInterval`
  // can still clear the intervals that its twin made.
  cleanup();
  document.body.replaceChildren();
  vi.useRealTimers();
});

/**
 * A row writes " ·" between customer and district, so this finds a customer's order and needs an
 * order that has a district.
 */
const order = (name: string) => screen.getByRole('button', { name: new RegExp(`${name} ·`) });
/**
 * Bound to the start of the name, as an order's row can also contain the courier's name, further
 * on.
 */
const courier = (name: string) => screen.getByRole('button', { name: new RegExp(`^${name}`) });
/**
 * One turn of the real timer queue lets the promises that are already settled run through, and
 * `act` has React render what they changed.
 */
const settle = () => act(async () => void (await new Promise((done) => setTimeout(done))));
/**
 * Takes functions, not elements: each button is looked up just before its click, since the press
 * before may have replaced it.
 */
async function press(...buttons: (() => HTMLElement)[]) {
  for (const button of buttons) {
    fireEvent.click(button());
    await settle();
  }
}
/**
 * Only the changes, in the order they were sent; readings are GET requests and don't appear.
 */
const sent = () =>
  service.asked.flatMap(({ channel, args: [method, path] }) =>
    channel === 'api:request' && method === 'POST' ? [String(path)] : [],
  );

async function open() {
  const onSelectTab = vi.fn();
  render(<Dispatch onSelectTab={onSelectTab} />);
  // This text shows that the answer about the feed has come; the wait after it lets the first
  // board in.
  await screen.findByText('Canlı');
  await settle();
  return onSelectTab;
}

test('an order is shown with its courier at once, and goes back to the others when the cloud refuses', async () => {
  await open();
  let refuse = (_: ServerResult) => {};
  // Keeps the assignment unanswered until the test calls `refuse`, which leaves time to see what
  // the screen shows meanwhile.
  answer = (call) =>
    call.endsWith('/assign')
      ? new Promise<ServerResult>((done) => {
          refuse = done;
        })
      : undefined;
  await press(
    () => order('Ayşe'),
    () => courier('Hakan'),
  );
  expect(order('Ayşe').textContent).toContain('Kurye: Hakan');

  // Older boards come in meanwhile, and the other till has been quicker.
  service.push('orders:changed', undefined);
  await settle();
  // The board just read still has no courier for this order, yet the pending press wins over it.
  expect(order('Ayşe').textContent).toContain('Kurye: Hakan');
  // Changed before the refusal arrives, so the reading that follows it finds the other courier.
  give(FIRST, FERHAT);
  refuse(refused('dispatch.assign_conflict'));
  await settle();
  expect(order('Ayşe').textContent).toContain('Kurye: Ferhat');
  expect(screen.getByText(/Sipariş bu arada değişti/)).toBeDefined();

  // A success doesn't cover that refusal.
  answer = () => undefined;
  await press(
    () => order('Can'),
    () => courier('Hakan'),
  );
  expect(order('Can').textContent).toContain('Kurye: Hakan');
  expect(screen.getByText(/Sipariş bu arada değişti/)).toBeDefined();
});

test('an order that the cloud took stays with its courier until a board shows it', async () => {
  await open();
  // Only the reading fails. The assignment itself goes through to the usual cloud, which accepts
  // it.
  answer = (call) => (call === 'GET /dispatch/board' ? LOST : undefined);
  await press(
    () => order('Ayşe'),
    () => courier('Hakan'),
  );
  expect(order('Ayşe').textContent).toContain('Kurye: Hakan');
  expect(screen.getByText('Pano alınamadı; yeniden deneniyor')).toBeDefined();

  // It really is read again by itself, though the feed is connected.
  answer = () => undefined;
  // The cloud loses the courier again, so his vanishing from the row proves that a new board was
  // read.
  give(FIRST, null);
  vi.advanceTimersByTime(10_000);
  await settle();
  expect(order('Ayşe').textContent).not.toContain('Kurye:');
  expect(screen.queryByText('Pano alınamadı; yeniden deneniyor')).toBeNull();
});

// Both cases get the very same lost answer and differ only in what the cloud's board says, so the
// screen can tell them apart only by reading it again.
test.each([
  { name: 'did all the same', isDone: true, told: 'Kurye atandı' },
  { name: 'did not', isDone: false, told: /Sunucuya ulaşılamadı/ },
])('an answer that got lost is no refusal: the cloud $name', async ({ isDone, told }) => {
  await open();
  answer = (call) => {
    if (!call.endsWith('/assign')) return undefined;
    if (isDone) give(FIRST, HAKAN);
    return LOST;
  };
  await press(
    () => order('Ayşe'),
    () => courier('Hakan'),
  );
  expect(screen.getByText(told)).toBeDefined();
  expect(order('Ayşe').textContent?.includes('Kurye: Hakan')).toBe(isDone);
});

test('an order that another till has taken back a moment before is taken back', async () => {
  give(FIRST, HAKAN);
  await open();
  answer = (call) => {
    if (!call.endsWith('/unassign')) return undefined;
    // The board changes before the refusal goes out. The order is then where the press wanted it,
    // so staff hear of a success and not of a conflict.
    give(FIRST, null);
    return refused('dispatch.not_assigned');
  };
  await press(
    () => order('Ayşe'),
    () => courier('Hakan'),
  );
  expect(screen.getByText('Atama kaldırıldı')).toBeDefined();
});

test('an order is taken back before another courier gets it', async () => {
  give(FIRST, HAKAN);
  await open();
  await press(
    () => order('Ayşe'),
    () => courier('Ferhat'),
  );
  // Pressing FERHAT while HAKAN still has the order sends nothing; HAKAN's card offers to take it
  // back instead.
  expect(sent()).toEqual([]);
  expect(courier('Hakan').textContent).toContain('Kaldırmak için dokun');
  await press(
    () => courier('Hakan'),
    () => order('Ayşe'),
    () => courier('Ferhat'),
  );
  expect(sent()).toEqual([`/dispatch/orders/${FIRST}/unassign`, `/dispatch/orders/${FIRST}/assign`]);
});

test('a press that was to give an order never takes it back, when another till has just given it there', async () => {
  await open();
  await press(() => order('Ayşe'));
  // Kept from before the push, as a finger already on its way down would still mean this button.
  const givesToHakan = courier('Hakan');
  give(FIRST, HAKAN);
  service.push('dispatch:changed', undefined);
  await settle();
  // The window ignores a press on what has just come to this place.
  expect(courier('Hakan')).not.toBe(givesToHakan);
  // The old element is no longer in the document, so its click reaches nothing. Had the same
  // element stayed, this press would have meant taking the order back.
  await press(() => givesToHakan);
  expect(sent()).toEqual([]);
});

test('what a courier left behind at the end of the shift goes to another', async () => {
  give(FIRST, SONER);
  await open();
  // SONER is off shift and has no card to press, only a small row whose button carries exactly
  // this name.
  await press(
    () => order('Ayşe'),
    () => screen.getByRole('button', { name: 'Kaldırmak için dokun' }),
  );
  await press(
    () => order('Ayşe'),
    () => courier('Hakan'),
  );
  expect(order('Ayşe').textContent).toContain('Kurye: Hakan');
});

test('the suggestion is followed up to the first refusal', async () => {
  // Gone without a courier of ours: it's older than the others and nobody can take it.
  board.orders.unshift(aDispatchOrder({ id: id('03'), dailyNumber: 3, pickedUpAt: NOW }));
  await open();
  const automatic = () => screen.getByRole('button', { name: 'Otomatik dağıt' });
  // Lets the first assignment pass and refuses the second.
  answer = (call) => (call.includes(SECOND) ? refused('dispatch.courier_off_duty') : undefined);
  await press(automatic);
  // One request for each order, in turn, and none for the order without a courier that was put in
  // front.
  expect(sent()).toEqual([FIRST, SECOND].map((each) => `/dispatch/orders/${each}/assign`));
  expect(screen.getByText('Kuryenin vardiyası kapalı.')).toBeDefined();
  expect(order('Ayşe').textContent).toContain('Kurye:');
  expect(order('Can').textContent).not.toContain('Kurye:');
});

test('what staff give by hand meanwhile, the suggestion leaves alone', async () => {
  await open();
  let goOn = (_: ServerResult) => {};
  // Holds the suggestion at its first order, so the second can be given by hand before the
  // suggestion gets there.
  answer = (call) =>
    call.includes(FIRST)
      ? new Promise<ServerResult>((done) => {
          goOn = done;
        })
      : undefined;
  await press(
    () => screen.getByRole('button', { name: 'Otomatik dağıt' }),
    () => order('Can'),
    () => courier('Hakan'),
  );
  goOn(ok());
  await settle();
  // Two requests, not three: the second is the press by hand, and the suggestion sends none of its
  // own for that order.
  expect(sent()).toEqual([FIRST, SECOND].map((each) => `/dispatch/orders/${each}/assign`));
  expect(order('Can').textContent).toContain('Kurye: Hakan');
  expect(screen.getByText('Ferhat: #1')).toBeDefined();
});

test('a shift begins and ends, or staff hear that it did not', async () => {
  await open();
  // Only SONER is off shift, so there is exactly one such button. Once he is on shift he gets a
  // card, which `courier` can find.
  await press(() => screen.getByRole('button', { name: 'Vardiyayı Aç' }));
  expect(courier('Soner')).toBeDefined();
  answer = (call) => (call.endsWith('/shift') ? LOST : undefined);
  await press(() => screen.getAllByRole('button', { name: 'Vardiyayı Kapat' })[0]!);
  expect(screen.getByText('Vardiya değiştirilemedi')).toBeDefined();
  // All three are still on shift, so the part for those off shift is missing.
  expect(screen.queryByText(/Vardiya dışı/)).toBeNull();
});

test('couriers move as their phones tell, and no older board brings them back', async () => {
  await open();
  const seen = { courierId: HAKAN, ...SHOP, recordedAt: NOW, accuracy: null };
  // The first message has the wrong shape and is dropped; the last was recorded an hour before the
  // second, so it must not move the courier back.
  act(() => {
    service.push('dispatch:courier-location', { nonsense: true });
    service.push('dispatch:courier-location', seen);
    service.push('dispatch:courier-location', { ...seen, lat: 1, recordedAt: '2026-12-22T16:00:00.000Z' });
  });
  // The cloud's board never got this position, so reading it again would wipe the position out if
  // the newer one weren't kept.
  await press(() => screen.getByRole('button', { name: 'Yenile' }));
  expect(courier('Hakan').textContent).toContain('0 sn önce');
  expect(courier('Hakan').textContent).toContain('Dükkânda, boşta');
  // The empty objects match whatever the other two couriers hold, but there must be three.
  expect(onGoogle.couriers).toMatchObject([{ lastPing: SHOP }, {}, {}]);

  // With no order chosen, pressing a courier picks him out on the map instead of giving him
  // something.
  await press(() => courier('Hakan'));
  expect(onGoogle).toMatchObject({ isolatedCourierId: HAKAN, focusOrderId: undefined });
  await press(() => order('Ayşe'));
  expect(onGoogle).toMatchObject({ focusOrderId: FIRST });
});

// One fails by its status; the other comes with status 200 but has a text where the orders should
// be, so the body has to be checked too.
test.each([
  { name: 'a cloud that is down', failure: { ok: false, status: 503, body: null } as const },
  { name: 'an answer that is no board', failure: ok({ orders: 'none', couriers: [] }) },
])('with $name both lists say why, and fill by themselves later', async ({ failure }) => {
  answer = (call) => (call === 'GET /dispatch/board' ? failure : undefined);
  await open();
  // One for each list, as neither has an older board to show.
  expect(screen.getAllByText('Pano alınamadı; yeniden deneniyor')).toHaveLength(2);
  answer = () => undefined;
  vi.advanceTimersByTime(10_000);
  await settle();
  expect(order('Ayşe')).toBeDefined();
});

test('only couriers who leave the area are told here, with a sound', async () => {
  await open();
  const about = { courierId: HAKAN, courierName: 'Hakan' };
  // The late order leaves neither text nor sound here, so the single sound below belongs to the
  // courier. His 8240 metres are told as 8,2 km.
  act(() => {
    service.push('dispatch:staff-alert', { kind: 'order_late', orderId: FIRST, dailyNumber: 1 });
    service.push('dispatch:staff-alert', { kind: 'courier_outside', ...about, distanceMeters: 8240 });
  });
  expect(screen.getByText('Hakan bölge dışında · 8,2 km')).toBeDefined();
  expect(sounds).toEqual(['announcement']);
});

test('the lists keep the size that staff gave them', async () => {
  // Both sizes lie outside their limits: 1000 is cut to 720 and 10 is raised to 15. One key press
  // then takes off a step of 24, which gives the 696 that is saved.
  localStorage.setItem('dazazedere.dispatch.layout', '{"railWidth":1000,"ordersShare":10}');
  await open();
  const width = screen.getByRole('separator', { name: 'Sol panelin genişliği' });
  expect(width.getAttribute('aria-valuenow')).toBe('720');
  fireEvent.keyDown(width, { key: 'ArrowLeft' });
  expect(JSON.parse(localStorage.getItem('dazazedere.dispatch.layout')!)).toEqual({
    railWidth: 696,
    ordersShare: 15,
  });
});

test('owners have three tabs, staff one', async () => {
  const onSelectTab = await open();
  const tabs = () => within(document.getElementById(TOP_BAR_SLOT_ID.tabs)!).getAllByRole('button');
  expect(tabs().map(({ textContent }) => textContent)).toEqual(['Sevk', 'Performans', 'Rota Geçmişi']);
  await press(
    () => tabs()[0]!,
    () => tabs()[2]!,
  );
  // Pressing the tab that is already open reports nothing; only the third press target, the route
  // history, does.
  expect(onSelectTab.mock.calls).toEqual([['track']]);
  // The role changes while the screen is open, and the tabs must follow without opening it anew.
  act(() => service.push('session:changed', { id: 'u', name: 'Can', role: 'STAFF', restaurantId: 'r' }));
  expect(tabs()).toHaveLength(1);
});
