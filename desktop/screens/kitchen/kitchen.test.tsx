/*
 * Runs the kitchen's screen against a fake bridge, with the clock's date held at NOW. openKitchen
 * answers today's list and the cloud's calls, and its sent() tells which calls changed something.
 * The first cases check which tickets stand there, in what order and with what age; the later ones
 * press the ready button and follow refusals, changed orders and lost answers. Some tests replace
 * answers after rendering, so that the till's list and the cloud can differ.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { OrderDto } from '@shared/domain/orders/order';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import Kitchen from './kitchen';
import { keepLineTimes } from './line-times';

const NOW = '2026-12-22T19:30:00.000Z';
const minutesAgo = (minutes: number) => new Date(Date.parse(NOW) - minutes * 60_000).toISOString();

beforeEach(() => {
  // Only the date is faked. Timers stay real, because findBy and waitFor need them to look again
  // until something appears.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(NOW) });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const { id: ID } = anOrder();

const aTable = (changes: Partial<OrderDto>) =>
  anOrder({ id: 'table', channel: 'TABLE', fulfilmentType: 'DINE_IN', status: 'ACCEPTED', ...changes });

/**
 * A test's own answers are spread after those made from the orders, so they can replace what the
 * cloud says about an order that the list shows differently.
 */
function openKitchen(orders: OrderDto[], answers: Parameters<typeof cloud>[0] = {}) {
  const service = fakeBridge({
    'orders:list-today': () => orders.map((order) => ({ order, syncState: 'synced', provisional: false })),
    'api:request': cloud({
      ...Object.fromEntries(orders.map((order) => [`GET /orders/${order.id}`, order])),
      ...answers,
    }),
  });
  render(<Kitchen />);
  // The arguments are method, path and body. Reads are left out, and of the rest only path and
  // body are kept, so a call without a body ends in undefined.
  const sent = () =>
    service.asked.flatMap(({ channel, args }) =>
      channel === 'api:request' && args[0] !== 'GET' ? [args.slice(1, 3)] : [],
    );
  return { service, sent };
}

const tickets = async () =>
  (await screen.findAllByRole('heading', { level: 2 })).map((head) => head.textContent);

test('what waits in the kitchen, the longest wait first', async () => {
  const [line] = anOrder().items;
  if (!line) throw new Error('the order has lines');
  openKitchen([
    anOrder({ id: 'new', status: 'NEW' }),
    anOrder({ id: 'fresh', dailyNumber: 3, acceptedAt: minutesAgo(14.99) }),
    anOrder({ id: 'waits', dailyNumber: 2, acceptedAt: minutesAgo(15) }),
    anOrder({ id: 'counter', status: 'ACCEPTED', channel: 'WALK_IN', fulfilmentType: 'DINE_IN' }),
    aTable({ id: 'done', items: [{ ...line, kitchenDoneAt: NOW }] }),
    aTable({
      tableName: 'BAHÇE / B-2',
      updatedAt: minutesAgo(25),
      items: [
        { ...line, id: 'served', productName: 'Mercimek Çorbası', kitchenDoneAt: NOW },
        { ...line, id: 'next', productName: 'Sütlaç', kitchenDoneAt: null },
      ],
    }),
  ]);
  // The new order, the walk-in order and the table whose only dish is done have no ticket. The
  // others stand by age: 25, 15 and 14.99 minutes.
  expect(await tickets()).toEqual(['BAHÇE / B-2', '#2', '#3']);
  // Minutes are cut, not rounded: 14.99 shows as 14.
  expect(screen.getAllByText(/^\d+ dk$/).map((age) => age.textContent)).toEqual(['25 dk', '15 dk', '14 dk']);
  expect(screen.queryByText(/Mercimek/)).toBeNull();
  expect(screen.getByText(/Sütlaç/)).toBeDefined();
});

test("a table waits as long as its oldest dish, whatever its bill gets meanwhile, also after the window's restart", async () => {
  const [adana, , tea] = anOrder().items;
  const before = aTable({ items: [adana!], tableName: 'B-2', updatedAt: minutesAgo(24) });
  const { service } = openKitchen([before]);
  // Notes the time of the first dish in the device's storage, 24 minutes ago. It has to run before
  // the orders arrive, since it hears of changes only.
  const stop = keepLineTimes();
  await screen.findByText('24 dk');
  // From here on nothing notes times any more, so the 24 minutes below have to come from what was
  // stored.
  stop();

  // The tea moves updatedAt to this minute. Were the wait counted from there, the table would show
  // 0 minutes and stand behind #3 with its 9.
  const now = { ...before, items: [adana!, tea!], updatedAt: minutesAgo(0) };
  service.answer({
    'orders:list-today': () =>
      [now, anOrder({ dailyNumber: 3, acceptedAt: minutesAgo(9) })].map((order) => ({
        order,
        syncState: 'synced',
        provisional: false,
      })),
  });
  service.push('orders:changed', undefined);
  await waitFor(async () => expect(await tickets()).toEqual(['B-2', '#3']));
  expect(screen.getByText('24 dk')).toBeDefined();
  // NOW is 19:30 in UTC, which is 22:30 on a clock three hours ahead.
  expect(screen.getByText(/Son tur 22:30/)).toBeDefined();
});

test('an order leaves the kitchen when staff delete it from the queue, not while the cloud lacks or refuses it', async () => {
  const service = openKitchen([]).service;
  const states = ['synced', 'pending', 'failed', 'discarded'] as const;
  service.answer({
    'orders:list-today': () =>
      states.map((syncState, index) => ({
        order: anOrder({ id: syncState, dailyNumber: index + 1, acceptedAt: minutesAgo(9 - index) }),
        syncState,
        provisional: false,
      })),
  });
  service.push('orders:changed', undefined);
  // The waits are 9, 8, 7 and 6 minutes, so the numbers follow the states' order. Only #4, the
  // discarded one, is missing.
  expect(await tickets()).toEqual(['#1', '#2', '#3']);
});

test('the average of the day counts every order that was prepared', async () => {
  const prepared = (id: string, minutes: number) =>
    anOrder({ id, status: 'DELIVERED', acceptedAt: minutesAgo(60), readyAt: minutesAgo(60 - minutes) });
  openKitchen([prepared('a', 10), prepared('b', 13), anOrder({ id: 'c', status: 'NEW', acceptedAt: null })]);
  // 10 and 13 minutes make 11.5, shown as 12. The order that was never accepted is not counted.
  expect(await screen.findByText('Bugün ort. hazırlık 12 dk · 2 sipariş')).toBeDefined();
  expect(screen.getByText('Mutfakta bekleyen sipariş yok')).toBeDefined();
});

test('an order gets ready one status at a time, and not beyond a refusal', async () => {
  const { service, sent } = openKitchen([anOrder({ status: 'ACCEPTED' })], {
    [`POST /orders/${ID}/status`]: {},
  });
  const ready = await screen.findByRole('button', { name: 'Hazır' });
  fireEvent.click(ready);
  // The second press comes while the first is still at work and must not send the two steps again.
  fireEvent.click(ready);
  const steps = [
    [`/orders/${ID}/status`, { to: 'PREPARING' }],
    [`/orders/${ID}/status`, { to: 'READY' }],
  ];
  await waitFor(() => expect(sent()).toEqual(steps));

  // The cloud still reads ACCEPTED, so the next press begins with PREPARING again. That step is
  // refused, and READY must not follow.
  service.answer({
    'api:request': (method) =>
      method === 'GET'
        ? { ok: true, status: 200, body: anOrder({ status: 'ACCEPTED' }) }
        : { ok: false, status: 409, body: { message: 'kitchen.nothing_pending' } },
  });
  // A disabled button ignores the click, so the test waits until the first press is through.
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Hazır' })).toHaveProperty('disabled', false),
  );
  fireEvent.click(ready);
  expect(await screen.findByText('Bu masada mutfakta bekleyen satır yok')).toBeDefined();
  expect(sent()).toEqual([...steps, steps[0]]);
});

test('a table is ready with its whole round', async () => {
  const { sent } = openKitchen([aTable({ id: ID })], { [`POST /kitchen/orders/${ID}/ready`]: {} });
  fireEvent.click(await screen.findByRole('button', { name: 'Hazır' }));
  // One call without a body stands for the whole table, where other orders go through each status.
  await waitFor(() => expect(sent()).toEqual([[`/kitchen/orders/${ID}/ready`, undefined]]));
});

test('a dish that another till has just added is not ready with those that the cook saw', async () => {
  const [line] = anOrder().items;
  const table = aTable({ id: ID, items: [{ ...line!, kitchenDoneAt: null }] });
  // The cloud already has a second dish that the till's list lacks. The press reads the order
  // first and finds a line that its ticket does not show.
  const now = { ...table, items: [...table.items, { ...line!, id: ID, productName: 'Künefe' }] };
  const { service, sent } = openKitchen([table], {
    [`GET /orders/${ID}`]: now,
    [`POST /kitchen/orders/${ID}/ready`]: {},
  });
  // Today's list gets the new dish only when a refresh is asked for, so the old ticket is what
  // gets pressed.
  service.answer({
    'orders:refresh': () =>
      service.answer({
        'orders:list-today': () => [{ order: now, syncState: 'synced', provisional: false }],
      }),
  });
  const ready = await screen.findByRole('button', { name: 'Hazır' });
  fireEvent.click(ready);
  expect(await screen.findByText(/Künefe/)).toBeDefined();
  expect(await screen.findByText(/Sipariş bu arada değişti/)).toBeDefined();
  // Nothing may have been booked: the call would have marked the unseen dish as well.
  expect(sent()).toEqual([]);

  // The window ignores a press on what has just come to this place.
  const readyNow = screen.getByRole('button', { name: 'Hazır' });
  expect(readyNow).not.toBe(ready);
  await waitFor(() => expect(readyNow).toHaveProperty('disabled', false));
  fireEvent.click(readyNow);
  await waitFor(() => expect(sent()).toEqual([[`/kitchen/orders/${ID}/ready`, undefined]]));
});

test.each([
  { name: 'arrived', arrives: true },
  { name: 'did not arrive', arrives: false },
])('a table whose answer got lost is told as it is: the press $name', async ({ arrives }) => {
  const [line] = anOrder().items;
  const table = (kitchenDoneAt: string | null) => aTable({ id: ID, items: [{ ...line!, kitchenDoneAt }] });
  const { service } = openKitchen([table(null)]);
  service.answer({
    'api:request': (method) => {
      // The read shows the same undone dish as the ticket, so the press goes on to the booking
      // call.
      if (method === 'GET') return { ok: true, status: 200, body: table(null) };
      // The booking did reach the cloud: the list has the dish as done, although the answer below
      // says status 0.
      if (arrives) {
        const done = { order: table(NOW), syncState: 'synced', provisional: false } as const;
        service.answer({ 'orders:list-today': () => [done] });
      }
      return { ok: false, status: 0, body: null };
    },
  });
  fireEvent.click(await screen.findByRole('button', { name: 'Hazır' }));
  if (arrives) {
    expect(await screen.findByText('Mutfakta bekleyen sipariş yok')).toBeDefined();
    // With the ticket gone from the list, the lost answer counts as a success and no error may
    // stay.
    await waitFor(() => expect(screen.queryByText(/Sunucuya ulaşılamadı/)).toBeNull());
  } else {
    expect(await screen.findByText(/Sunucuya ulaşılamadı/)).toBeDefined();
  }
});
