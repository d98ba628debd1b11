/*
 * Lets the practice cloud list an account's restaurants and add another. Both routes find the
 * account through the request's session, and creation writes the name, the account's list and the
 * profile.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type AccountRestaurantDto,
  restaurantCreateInputSchema,
} from '@shared/records/accounts/account-restaurants';
import type { Accounts } from './accounts';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import type { Restaurants } from './restaurants';

const RESTAURANTS_MAX = 10;

export function openAccountRestaurants(
  { app, sessions }: CloudServer,
  { accountOf, restaurants: names }: Accounts,
  { of }: Restaurants,
) {
  app.get('/auth/restaurants', async (request): Promise<AccountRestaurantDto[]> => {
    // The session is kept for more than the user: its restaurant decides which entry is marked
    // current.
    const session = sessions.of(request);
    const { role, restaurantIds } = accountOf(session.userId);
    return restaurantIds.map((id) => ({
      id,
      name: names.get(id) ?? '',
      role,
      current: id === session.restaurantId,
    }));
  });

  app.post('/auth/restaurants', async (request): Promise<AccountRestaurantDto> => {
    const { role, restaurantIds } = accountOf(sessions.of(request).userId);
    const { name, phone = null, address = null } = restaurantCreateInputSchema.parse(request.body);
    if (role !== 'OWNER') throw new CloudError(403, 'accounts.owner_only');
    // Ten are allowed, so the request for an eleventh ends here. All checks come before the first
    // write, and a refused request leaves nothing behind.
    if (restaurantIds.length >= RESTAURANTS_MAX) throw new CloudError(409, 'accounts.too_many_restaurants');
    const id = newId();
    names.set(id, name);
    restaurantIds.push(id);
    of(id).profile = { name, phone, address };
    return { id, name, role, current: false };
  });
}
