import {
  type RestaurantSettingsDto,
  type RestaurantSettingsPatch,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import { queryOptions, useQuery } from '@tanstack/react-query';
import { readCloud } from './cloud-read';
import { type CloudAnswer, sendCloud } from './cloud-send';
import { queryClient } from './query-client';
import { useSession } from './session';

// One copy for the whole window. It outlives a sign-out, for whoever goes on offline:
// this computer belongs to one restaurant, and the window reloads when that changes.
const settings = queryOptions({
  queryKey: ['restaurant settings'],
  queryFn: () => readCloud('/restaurant/settings', restaurantSettingsDtoSchema),
  gcTime: Number.POSITIVE_INFINITY,
});

// Settles when the newest settings are there, or could not be read.
export async function loadRestaurantSettings(): Promise<void> {
  await queryClient.prefetchQuery(settings);
}

// Null when they could not be read.
export const readRestaurantSettings = (): Promise<RestaurantSettingsDto | null> =>
  queryClient.fetchQuery(settings).catch(() => null);

// Whoever saves settings hands the cloud's answer to every open screen.
export function publishRestaurantSettings(saved: RestaurantSettingsDto) {
  // A load that began before the save would bring the old ones back.
  queryClient.cancelQueries(settings);
  queryClient.setQueryData(settings.queryKey, saved);
}

// Only what has changed is sent: another till may have changed the rest.
export async function saveRestaurantSettings(
  changes: RestaurantSettingsPatch,
): Promise<CloudAnswer<RestaurantSettingsDto>> {
  const answer = await sendCloud('PATCH', '/restaurant/settings', changes, restaurantSettingsDtoSchema);
  if (answer.ok) publishRestaurantSettings(answer.data);
  return answer;
}

// Null until they are known. A screen that opens asks for them anew.
export function useRestaurantSettings(): RestaurantSettingsDto | null {
  const isSignedIn = useSession().user !== null;
  const { data } = useQuery({ ...settings, enabled: isSignedIn }, queryClient);
  return data ?? null;
}
