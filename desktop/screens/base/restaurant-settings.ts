import {
  type RestaurantSettingsDto,
  type RestaurantSettingsPatch,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import { hashKey, queryOptions, useQuery } from '@tanstack/react-query';
import { errorKeyOf, readCloud, untilKnown } from './cloud-read';
import { type CloudAnswer, isUnanswered, sendCloud } from './cloud-send';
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

// The change as it is to be sent; null when the newest settings have it already.
type Change = (newest: RestaurantSettingsDto) => RestaurantSettingsPatch | null;

let underWay: Promise<unknown> = Promise.resolve();

// Makes one change in the newest settings: another till may have changed the rest of the same block, or of the same list,
// since this one read them. Several changes go one after the other.
//   changeRestaurantSettings(({ staffAccess }) => ({ staffAccess: { ...staffAccess, tables: false } }))
// A setting of its own, which holds nothing else, goes without reading:
//   changeRestaurantSettings({ isOpen: true })
export function changeRestaurantSettings(
  change: RestaurantSettingsPatch | Change,
): Promise<CloudAnswer<RestaurantSettingsDto>> {
  const answer = underWay.then(() => (typeof change === 'function' ? changeNewest(change) : send(change)));
  underWay = answer.catch(() => {});
  return answer;
}

async function changeNewest(change: Change): Promise<CloudAnswer<RestaurantSettingsDto>> {
  const newest = await readNewest();
  if (!newest.ok) return newest;
  const patch = change(newest.data);
  if (patch) return send(patch);
  publishRestaurantSettings(newest.data);
  return newest;
}

async function send(patch: RestaurantSettingsPatch): Promise<CloudAnswer<RestaurantSettingsDto>> {
  const answer = await sendCloud('PATCH', '/restaurant/settings', patch, restaurantSettingsDtoSchema);
  // The answer was lost, the change maybe not.
  const now = isUnanswered(answer) ? await readNewest() : answer;
  if (!now.ok) return answer;
  publishRestaurantSettings(now.data);
  return answer.ok || holds(now.data, patch) ? now : answer;
}

const readNewest = () => sendCloud('GET', '/restaurant/settings', undefined, restaurantSettingsDtoSchema);

// Whatever the order of their fields.
const holds = (stored: RestaurantSettingsDto, patch: RestaurantSettingsPatch) =>
  hashKey([stored]) === hashKey([restaurantSettingsDtoSchema.safeParse({ ...stored, ...patch }).data]);

// Null until they are known. A screen that opens asks for them anew.
export function useRestaurantSettings(): RestaurantSettingsDto | null {
  return useSettingsQuery().data ?? null;
}

// Why there are none to show.
export function useRestaurantSettingsError(): string | null {
  const { data, error } = useSettingsQuery();
  return data || !error ? null : errorKeyOf(error);
}

// Whether the first ones are still on their way.
export const useAreSettingsComing = (): boolean => useSettingsQuery().isLoading;

function useSettingsQuery() {
  const isSignedIn = useSession().user !== null;
  return useQuery({ ...settings, ...untilKnown, enabled: isSignedIn }, queryClient);
}
