import { accountRestaurantDtoSchema } from '@shared/records/accounts/account-restaurants';
import * as z from 'zod';
import { useCloudRead } from './cloud-read';

export const accountRestaurants = z.array(accountRestaurantDtoSchema);

// The restaurants that whoever is signed in may enter, as last read. Null: not known yet; none when they never could be.
export function useAccountRestaurants() {
  const { data, errorKey, refresh } = useCloudRead('/auth/restaurants', accountRestaurants);
  return { restaurants: data ?? (errorKey ? [] : null), reload: refresh };
}
