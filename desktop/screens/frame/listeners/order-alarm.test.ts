/*
 * Plays through the order alarm with a fake bridge, fake timers and a recorder in place of the
 * chimes. Tests push events as the service would, let seconds pass, and compare the sounds heard
 * in that time. The alert store is shared by the whole module, so it is reset after each test.
 */
import { fakeBridge } from '@screens/base/bridge.fake';
import { setSoundRepeat } from '@screens/base/sounds/sound-settings';
import type { OrderDto } from '@shared/domain/orders/order';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startOrderAlarm } from './order-alarm';
import { acknowledgeIncoming, dismissCancelAlert, orderAlerts, silenceOrderAlerts } from './order-alerts';

/**
 * Vitest moves `vi.mock` above the imports, so the list it uses has to be hoisted as well.
 */
const sounds = vi.hoisted(() => [] as string[]);
vi.mock('@screens/base/sounds/play-chime', () => ({ safePlay: (event: string) => sounds.push(event) }));

const order = (id: string, status = 'NEW') => ({ id, status, channel: 'GETIR' }) as OrderDto;
/**
 * Answers the reading of today's orders with these, as synced rows.
 */
const listed = (...orders: OrderDto[]) => ({
  'orders:list-today': () =>
    orders.map((each) => ({ order: each, syncState: 'synced' as const, provisional: false })),
});

/**
 * Does nothing at first, so the clean-up works even if a test fails before the alarm starts.
 */
let stop = () => {};
beforeEach(() => {
  vi.useFakeTimers();
  sounds.length = 0;
});
afterEach(() => {
  // The alarm is ended before the store is reset, so the reset reaches no listener. Real timers
  // come back last.
  stop();
  silenceOrderAlerts();
  vi.useRealTimers();
});

// Passes the time and answers the sounds that staff heard in it.
async function hear(seconds: number) {
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  // Empties the list as it returns it, so each call reports only the sounds since the one before.
  return sounds.splice(0);
}

test('an incoming order rings until staff react, here or on another till', async () => {
  const service = fakeBridge(listed(order('a')));
  stop = startOrderAlarm();
  // It had arrived before the program started.
  expect(await hear(13)).toEqual(['incoming', 'incoming', 'incoming']);

  // Once acknowledged, the same order stays silent even when it is announced a second time.
  acknowledgeIncoming(['a']);
  service.push('platform:incoming', order('a'));
  expect(await hear(12)).toEqual([]);

  service.answer(listed(order('a'), order('b')));
  service.push('orders:changed', undefined);
  service.push('platform:incoming', order('b'));
  expect(await hear(1)).toEqual(['incoming']);
  // Accepted on another till: the reading alone must end the ringing and clear both lists.
  service.answer(listed(order('a', 'ACCEPTED'), order('b', 'ACCEPTED')));
  service.push('orders:changed', undefined);
  expect(await hear(12)).toEqual([]);
  expect(orderAlerts.getState().incoming).toEqual({ unacked: [], acked: [] });
});

test('an order that was accepted and read before it was announced falls silent by itself', async () => {
  const service = fakeBridge(listed(order('a', 'ACCEPTED')));
  stop = startOrderAlarm();
  await hear(1);
  // The announcement rings once and asks for a new reading. That one finds the order accepted, so
  // no second chime follows.
  service.push('platform:incoming', order('a'));
  expect(await hear(12)).toEqual(['incoming']);
});

test('cancelled orders share one series of two chimes, and are shown one after the other', async () => {
  setSoundRepeat(2);
  const service = fakeBridge();
  stop = startOrderAlarm();
  // The second `a` is already in the queue and adds neither an entry nor a chime.
  for (const id of ['a', 'b', 'a']) service.push('platform:cancelled', order(id, 'CANCELLED'));
  expect(await hear(10)).toEqual(['cancel', 'cancel']);

  const waiting = () => orderAlerts.getState().cancelled.map(({ id }) => id);
  expect(waiting()).toEqual(['a', 'b']);
  dismissCancelAlert();
  expect(waiting()).toEqual(['b']);
  // `b` still waits, but its share of the two chimes has been played; dismissing `a` must not
  // start a new series.
  expect(await hear(10)).toEqual([]);

  // Nothing waits any more, so the next one is heard again.
  dismissCancelAlert();
  service.push('platform:cancelled', order('c', 'CANCELLED'));
  expect(await hear(1)).toEqual(['cancel']);
  // The setting outlives the test, so it is put back for whatever runs next.
  setSoundRepeat('continuous');
});
