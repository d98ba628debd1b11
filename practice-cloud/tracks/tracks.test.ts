/*
 * Reads every courier's track for the last five days and holds it against the orders of the
 * restaurant. The tracks then go through the dispatch code that looks for detours, which has to
 * find the planted ones and no others. Last, a staff member is refused.
 */
import { deliveryLegs, trackFixes } from '@core/dispatch/courier-track';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { courierTrackSchema } from '@shared/records/couriers/courier-tracks';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt } from '../till';

cloudTest(
  'a courier drove to the doors of the orders, with a detour now and then',
  async ({ cloud, till }) => {
    const { couriers, orders } = cloud.restaurant;
    const tracks = [];
    for (let daysAgo = 1; daysAgo <= 5; daysAgo++) {
      const date = istanbulBusinessDate(Date.now() - daysAgo * 86_400_000);
      for (const { id } of couriers) {
        const { body } = await till.ask('GET', `/dispatch/couriers/${id}/track?date=${date}`);
        const track = courierTrackSchema.parse(body);
        tracks.push(track);
        const delivered = orders.filter(
          (order) =>
            order.courierId === id &&
            order.deliveredAt &&
            istanbulBusinessDate(Date.parse(order.deliveredAt)) === date,
        );
        // Both lists are sorted, because this compares which orders are in the track and not their
        // sequence.
        expect(track.deliveries.map(({ orderId }) => orderId).sort()).toEqual(
          delivered.map((order) => order.id).sort(),
        );
      }
    }
    // Leg and delivery are paired by index, which gives each leg the daily number of its order.
    const legs = tracks.flatMap(({ points, deliveries }) =>
      deliveryLegs(trackFixes(points), deliveries).map((leg, index) => ({ ...leg, ...deliveries[index] })),
    );
    // Only legs with a planned route can be held against one.
    const fromShop = legs.filter(({ planned }) => planned !== null);
    const detours = fromShop.filter(({ dailyNumber }) => dailyNumber! % 5 === 0);
    // Without a detour in these days, the next check could pass on two empty lists.
    expect(detours.length).toBeGreaterThan(0);
    // Works both ways: each leg off its route belongs to a fifth order, and each fifth order among
    // them left its route.
    expect(fromShop.filter(({ offRoute }) => offRoute.length > 0)).toEqual(detours);

    const staff = await signInAt(cloud, PRACTICE_STAFF);
    const { status } = await staff.ask('GET', `/dispatch/couriers/${couriers[0]!.id}/track?date=2026-12-22`);
    expect(status).toBe(403);
  },
);
