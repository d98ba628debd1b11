/*
 * Shuts a staff member out, checks that his running session and a new login both fail, and lets
 * him back in.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF, PRACTICE_TEAM } from '../core/accounts';
import { signInAt } from '../till';

const MEMBER = `/restaurant/users/${PRACTICE_TEAM[0].id}`;

cloudTest('who is shut out is signed out at once, and may come back', async ({ cloud, till }) => {
  const staff = await signInAt(cloud, PRACTICE_STAFF);
  // Staff can't change users, not even to set somebody active.
  expect(await staff.ask('PATCH', MEMBER, { active: true })).toMatchObject({ status: 403 });
  await till.ask('PATCH', MEMBER, { active: false });
  expect(await staff.ask('GET', '/restaurant/settings')).toMatchObject({ status: 401 });
  // The login is refused too, so its answer holds no token.
  expect((await signInAt(cloud, PRACTICE_STAFF)).token).toBeUndefined();

  await till.ask('PATCH', MEMBER, { active: true });
  // He signs in again, as the old token was revoked.
  const back = await signInAt(cloud, PRACTICE_STAFF);
  expect(await back.ask('GET', '/restaurant/settings')).toMatchObject({ status: 200 });
});
