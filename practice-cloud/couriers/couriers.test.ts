/*
 * Runs couriers through hiring, deletion, restoring and moving over the HTTP routes, as the
 * owner's till and once as staff. The first test follows one new courier, so each request depends
 * on the one before. The second takes couriers and orders from a staged evening and checks which
 * of them may change restaurant and what becomes of their orders.
 */
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import { expect, vi } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { setTheScene } from '../practice-run';
import { signInAt, type Till } from '../till';

/**
 * The query picks current or deleted couriers; restaurantId asks on behalf of another restaurant,
 * which the move test needs to look into the branch.
 */
const listOf = async (till: Till, query = '', restaurantId?: string) =>
  (await till.ask('GET', `/dispatch/couriers${query}`, undefined, restaurantId)).body as CourierListRow[];

cloudTest('a courier is hired once, leaves and comes back', async ({ cloud, till }) => {
  const ask = { name: ' Umut Ay ', phone: '0532 111 22 33', password: ' gizli ' };
  const { body } = await till.ask('POST', '/dispatch/couriers', ask);
  const { id } = body as CourierListRow;
  expect(body).toMatchObject({ name: 'Umut Ay', phone: '+905321112233', active: true });
  // The first number is the one just hired, written differently. It is refused because numbers are
  // compared after they are normalized.
  const refusals = [
    [{ ...ask, phone: '+90 532 111 2233' }, 'couriers.phone_taken'],
    [{ ...ask, phone: '12345' }, 'couriers.invalid_phone'],
  ] as const;
  for (const [again, message] of refusals)
    expect((await till.ask('POST', '/dispatch/couriers', again)).body).toMatchObject({ message });

  await till.ask('DELETE', `/dispatch/couriers/${id}`);
  // Matching an array also compares its length, so this courier must be the only deleted one.
  expect(await listOf(till, '?deleted=1')).toMatchObject([{ id }]);
  // A deleted courier can't be edited: the lookup behind PATCH finds only those who are not
  // deleted.
  expect((await till.ask('PATCH', `/dispatch/couriers/${id}`, { active: false })).status).toBe(404);
  await till.ask('POST', `/dispatch/couriers/${id}/restore`);
  // Deletion only sets a date, so the courier keeps the last place in the list and is found there
  // again.
  expect((await listOf(till)).at(-1)).toMatchObject({ id, deletedAt: null });

  const staff = await signInAt(cloud, PRACTICE_STAFF);
  expect((await staff.ask('DELETE', `/dispatch/couriers/${id}`)).status).toBe(403);
});

cloudTest(
  'who carries nothing moves to the branch, and what was not picked up waits again',
  async ({ cloud, till }) => {
    // Nobody drives on this evening: couriers take what is ready.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // Intervals started here belong to the fake clock, which nobody advances, so they don't fire
    // later in the test. Dates and timeouts stay real.
    setTheScene(cloud);
    vi.useRealTimers();
    const { restaurant, branch } = cloud;
    const move = (id: string, restaurantId = branch.id) =>
      till.ask('POST', `/dispatch/couriers/${id}/move`, { restaurantId });
    const carried = restaurant.orders.find(({ status, courierId }) => status === 'ON_THE_WAY' && courierId)!;
    expect((await move(carried.courierId!)).body).toMatchObject({ message: 'couriers.has_active_orders' });

    const idle = restaurant.couriers.find(({ onDutySince }) => onDutySince === null)!;
    await till.ask('POST', `/dispatch/couriers/${idle.id}/shift`, { on: true });
    const waiting = restaurant.orders.find(({ status, courierId }) => status === 'READY' && !courierId)!;
    await till.ask('POST', `/dispatch/orders/${waiting.id}/assign`, { courierId: idle.id });
    // Both refusals must come before the move changes anything, since the same courier, still
    // holding the waiting order, moves successfully right after.
    expect((await move(idle.id, restaurant.id)).body).toMatchObject({ message: 'couriers.same_restaurant' });
    expect((await move(idle.id, 'elsewhere')).body).toMatchObject({ message: 'couriers.move_not_owner' });
    expect((await move(idle.id)).status).toBe(201);

    // The order stays with the old restaurant and only loses its courier.
    expect(cloud.book.find(restaurant, waiting.id).courierId).toBeNull();
    expect((await listOf(till)).some(({ id }) => id === idle.id)).toBe(false);
    expect((await listOf(till, '', branch.id)).some(({ id }) => id === idle.id)).toBe(true);
  },
);
