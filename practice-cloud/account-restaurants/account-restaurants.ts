/*
 * Registers the routes that list the signed-in account's restaurants and create a new one. Names
 * live with the accounts, while the profile belongs to the restaurant's own state, so creation has
 * to fill both.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type AccountRestaurantDto,
  restaurantCreateInputSchema,
} from '@shared/records/accounts/account-restaurants';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';

const RESTAURANTS_MAX = 10;

export function openAccountRestaurants({ app, sessions, accounts, restaurantOf }: Core) {
  app.get('/auth/restaurants', async (request): Promise<AccountRestaurantDto[]> => {
    const session = sessions.of(request);
    const { role, restaurantIds } = accounts.accountOf(session.userId);
    return restaurantIds.map((id) => ({
      id,
      name: accounts.restaurantNames.get(id) ?? '',
      role,
      current: id === session.restaurantId,
    }));
  });

  app.post('/auth/restaurants', async (request): Promise<AccountRestaurantDto> => {
    const { role, restaurantIds } = accounts.accountOf(sessions.of(request).userId);
    // The body is parsed before the role is checked, so an invalid one fails first, even for
    // somebody who isn't the owner. Phone and address become null when left out.
    const { name, phone = null, address = null } = restaurantCreateInputSchema.parse(request.body);
    if (role !== 'OWNER') throw new CloudError(403, 'accounts.owner_only');
    if (restaurantIds.length >= RESTAURANTS_MAX) throw new CloudError(409, 'accounts.too_many_restaurants');
    const id = newId();
    accounts.restaurantNames.set(id, name);
    restaurantIds.push(id);
    restaurantOf(id).profile = { name, phone, address };
    // Creating doesn't switch the session, which stays with its restaurant.
    return { id, name, role, current: false };
  });
}
