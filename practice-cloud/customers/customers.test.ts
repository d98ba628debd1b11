/*
 * Checks the customer routes over HTTP: that phone numbers stay unique, that emptied fields become
 * null, and what archiving and erasing leave behind. Both tests lean on the regular practice
 * customer, whose number and orders exist from the start.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt } from '../till';
import { REGULAR } from './practice-customers';

cloudTest('a number belongs to one customer, and an emptied text is none', async ({ till }) => {
  // The regular customer's number in local spelling; it normalizes to +905311002001 and is taken.
  const taken = await till.ask('POST', '/customers', { name: 'Biri', phone: '0531 100 20 01' });
  expect(taken).toMatchObject({ status: 409, body: { message: 'customers.phone_exists' } });

  const { body: added } = await till.ask('POST', '/customers', {
    name: 'Yeni',
    phone: '05001112233',
    note: 'Zil',
  });
  const { id } = added as { id: string };
  const moved = await till.ask('PATCH', `/customers/${id}`, { phone: REGULAR.phone });
  expect(moved.status).toBe(409);
  // The customer's own number in another spelling is no conflict, as it equals the stored one once
  // normalized.
  await till.ask('PATCH', `/customers/${id}`, { note: '', phone: '0500 111 22 33' });
  expect((await till.ask('GET', `/customers/${id}`)).body).toMatchObject({
    name: 'Yeni',
    phone: '+905001112233',
    note: null,
  });
});

cloudTest(
  'an archived customer comes back; an erased one is gone, the sales are not',
  async ({ cloud, till }) => {
    const path = `/customers/${REGULAR.id}`;
    const idsIn = async (list: string) =>
      ((await till.ask('GET', `/customers/${list}`)).body as { id: string }[]).map(({ id }) => id);
    await till.ask('POST', `${path}/archive`);
    expect(await idsIn('snapshot')).not.toContain(REGULAR.id);
    // An exact match, so nobody else may be archived at this point.
    expect(await idsIn('archived')).toEqual([REGULAR.id]);
    await till.ask('POST', `${path}/restore`);
    expect(await idsIn('snapshot')).toContain(REGULAR.id);

    const staff = await signInAt(cloud, PRACTICE_STAFF);
    expect((await staff.ask('DELETE', path)).status).toBe(403);
    // Taken before the erasure, while the array holds the order objects themselves. The checks
    // below therefore see what the erasure did to them.
    const sold = cloud.restaurant.orders.filter(({ customerId }) => customerId === REGULAR.id);
    await till.ask('DELETE', path);
    expect((await till.ask('GET', path)).status).toBe(404);
    // Without any orders the two checks below would pass and prove nothing.
    expect(sold.length).toBeGreaterThan(0);
    expect(cloud.restaurant.orders).toEqual(expect.arrayContaining(sold));
    // Holds only while all of this customer's orders are closed or cancelled, because an order
    // under way keeps its contact details.
    expect(JSON.stringify(sold)).not.toContain(REGULAR.phone);
  },
);
