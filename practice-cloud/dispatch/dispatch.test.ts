/*
 * Tests dispatch on a practice restaurant, through the till's routes and by calls on the cloud
 * itself. It covers the shift rule for assigning, the alerts when a courier leaves the area and
 * returns, and the couriers who drive by themselves. The first and the last test set the scene
 * before they read the board, as they need orders and couriers in certain states.
 */
import { pointAtDistance } from '@shared/domain/delivery/distance';
import { type DispatchBoard, dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { expect, vi } from 'vitest';
import { cloudTest } from '../cloud-test';
import { shopOf } from '../maps/routes';
import { setTheScene } from '../practice-run';
import type { Till } from '../till';

/**
 * Parsing with the shared schema makes a test fail as soon as the answer no longer has the shape
 * of a board.
 */
const readBoard = async (till: Till): Promise<DispatchBoard> =>
  dispatchBoardSchema.parse((await till.ask('GET', '/dispatch/board')).body);

cloudTest('a courier off shift gets no order until the shift begins', async ({ cloud, till }) => {
  setTheScene(cloud);
  const { orders, couriers } = await readBoard(till);
  const order = orders.find(({ courierId }) => courierId === null)!;
  const idle = couriers.find(({ onShift }) => !onShift)!;
  // A function, so that the same request can be sent before and after the shift begins.
  const assign = () => till.ask('POST', `/dispatch/orders/${order.id}/assign`, { courierId: idle.id });

  expect(await assign()).toMatchObject({ status: 409, body: { message: 'dispatch.courier_off_duty' } });
  await till.ask('POST', `/dispatch/couriers/${idle.id}/shift`, { on: true });
  expect(await assign()).toMatchObject({ status: 201 });
});

cloudTest('staff hear once that a courier has left the area, and once of the way back', ({ cloud }) => {
  const { restaurant, feed, dispatch } = cloud;
  // The stub records the events and passes nothing on to listeners.
  const push = vi.spyOn(feed, 'push').mockReturnValue();
  const shop = shopOf(restaurant)!;
  // Near the shop, outside, still outside, back again. Neither the 100 nor the 9,100 may raise an
  // alert, because only a change of side counts.
  for (const meters of [100, 9000, 9100, 200]) {
    dispatch.locate(restaurant, restaurant.couriers[0]!.id, pointAtDistance(shop, meters, 0));
  }
  const alerts = push.mock.calls.filter(([, event]) => event === 'staff.alert').map(([, , alert]) => alert);
  expect(alerts).toMatchObject([
    { kind: 'courier_outside', distanceMeters: 9000 },
    { kind: 'courier_back', distanceMeters: 200 },
  ]);
});

cloudTest('couriers bring what they hold, come back and take what is ready', async ({ cloud, till }) => {
  // Only the interval and the date are faked; other timers stay real for the requests to the till.
  // This has to come before the scene is set, or the interval that drives the couriers would run
  // on the real clock.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  setTheScene(cloud);
  const { couriers, orders } = await readBoard(till);
  const waiting = orders.find(({ courierId, status }) => courierId !== null && status === 'READY')!;
  const carried = orders.filter(({ status }) => status === 'ON_THE_WAY');
  // Taken before the clock moves. The minutes of the plan reach to the last door, so a plan of 10
  // minutes lets 15 pass, which is 900 steps of one second.
  const { plan } = couriers.find(({ id }) => id === waiting.courierId)!;
  // As long as the tour was said to take, and a little more for the corners.
  vi.advanceTimersByTime(plan!.minutes * 60_000 * 1.5);
  expect(cloud.book.find(cloud.restaurant, waiting.id).status).toBe('DELIVERED');
  // Another hour gives the other couriers time to finish what they held at the start.
  vi.advanceTimersByTime(60 * 60_000);
  vi.useRealTimers();
  const left = (await readBoard(till)).orders.map(({ id }) => id);
  // Delivered orders leave the board, so none of those on the way at the start may still be there.
  expect(carried.filter(({ id }) => left.includes(id))).toEqual([]);
});
