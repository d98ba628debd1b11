/*
 * Registers the routes that read and patch the settings and the profile of the restaurant a
 * request belongs to. A patch is parsed, laid over the stored object and kept on the restaurant,
 * so fields left out keep their value.
 */
import {
  type RestaurantSettingsDto,
  restaurantSettingsDtoSchema,
  restaurantSettingsPatchSchema,
} from '@shared/domain/settings/restaurant-settings';
import { restaurantProfilePatchSchema } from '@shared/records/accounts/restaurant-profile';
import type { Core } from '../core/core';

// What staff turn on the orders board while they serve.
const OF_STAFF = ['isOpen', 'autoAcceptOrders', 'avgDeliveryMinutes'];

export function openRestaurantSettings({ app, accounts, enter, enterAsOwner }: Core) {
  app.get('/restaurant/settings', async (request) => enter(request).restaurant.settings);

  // A block that is sent replaces the stored one whole.
  app.patch('/restaurant/settings', async (request): Promise<RestaurantSettingsDto> => {
    const { restaurant } = enter(request);
    const patch = restaurantSettingsPatchSchema.parse(request.body);
    // One field outside OF_STAFF is enough to require the owner. This stands before the
    // assignment, so a refused patch changes nothing.
    if (!Object.keys(patch).every((field) => OF_STAFF.includes(field))) enterAsOwner(request);
    restaurant.settings = restaurantSettingsDtoSchema.parse({ ...restaurant.settings, ...patch });
    return restaurant.settings;
  });

  app.get('/restaurant/profile', async (request) => enter(request).restaurant.profile);

  app.patch('/restaurant/profile', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const patch = restaurantProfilePatchSchema.parse(request.body);
    restaurant.profile = { ...restaurant.profile, ...patch };
    // The name is also kept in accounts, so both have to change together.
    accounts.restaurantNames.set(restaurant.id, restaurant.profile.name);
    return restaurant.profile;
  });
}
