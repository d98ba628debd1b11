/*
 * Lets an owner list, add and change the users of a restaurant. Accounts are shared by all
 * restaurants: restaurantIds says where one belongs, and leftIds marks where it is shut out. Each
 * change is made on the shared account itself and answered with the whole new list.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type StaffUserDto,
  staffUserInputSchema,
  staffUserPatchSchema,
} from '@shared/records/accounts/staff-users';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';

type WithId = { Params: { id: string } };
const OPENED = new Date(Date.now() - 200 * 86_400_000).toISOString();

// Who may sign in to the restaurant. An account has one role wherever it works.
export function openUsers({ app, accounts, sessions, enterAsOwner }: Core) {
  function list({ id: restaurantId }: Restaurant, self: { id: string }): StaffUserDto[] {
    const owner = accounts.accounts.find(({ id }) => id === self.id);
    return accounts.accounts
      .filter((account) => account.restaurantIds.includes(restaurantId) || account.leftIds?.has(restaurantId))
      .map((account) => ({
        id: account.id,
        name: account.name,
        username: account.username,
        role: account.role,
        active: !account.leftIds?.has(restaurantId),
        accountActive: true,
        isSelf: account.id === self.id,
        identityEditable: account.restaurantIds.every((id) => owner?.restaurantIds.includes(id)),
        restaurants: account.restaurantIds
          .filter((id) => owner?.restaurantIds.includes(id))
          .map((id) => ({ id, name: accounts.restaurantNames.get(id) ?? '' })),
        createdAt: OPENED,
      }));
  }

  app.get('/restaurant/users', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    return list(restaurant, user);
  });

  app.post('/restaurant/users', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const { restaurantIds, ...input } = staffUserInputSchema.parse(request.body);
    // Usernames are compared over all accounts, not just this restaurant's, because the account
    // list is shared.
    if (accounts.accounts.some(({ username }) => username === input.username)) {
      throw new CloudError(409, 'accounts.username_taken');
    }
    accounts.accounts.push({ ...input, id: newId(), restaurantIds: restaurantIds as [string, ...string[]] });
    return list(restaurant, user);
  });

  app.patch<WithId>('/restaurant/users/:id', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const account = accounts.accounts.find(({ id }) => id === request.params.id);
    if (!account) throw new CloudError(404, 'accounts.user_not_found');
    const { active, restaurantIds, ...identity } = staffUserPatchSchema.parse(request.body);
    // Owners can't shut themselves out or make themselves staff. This is checked before anything
    // is assigned, so a refused patch changes nothing.
    if (account.id === user.id && (active === false || identity.role === 'STAFF')) {
      throw new CloudError(409, 'accounts.cannot_change_self');
    }
    // Without restaurantIds in the patch the account keeps its own, as Object.assign skips an
    // undefined source.
    Object.assign(account, identity, restaurantIds && { restaurantIds });
    if (active !== undefined) {
      // Copied into a new set, which also gives an account without one an empty set to start from.
      // Shutting out leaves restaurantIds alone, so letting somebody in again is just removing the
      // mark.
      account.leftIds = new Set(account.leftIds);
      if (active) account.leftIds.delete(restaurant.id);
      else account.leftIds.add(restaurant.id);
    }
    // At once, wherever he is signed in.
    if (active === false) sessions.revoke({ userId: account.id, restaurantId: restaurant.id });
    return list(restaurant, user);
  });
}
