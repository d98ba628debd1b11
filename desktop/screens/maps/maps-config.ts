import { readCloud, untilKnown } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { type MapsConfigDto, mapsConfigDtoSchema } from '@shared/records/maps/map-search';
import { queryOptions, useQuery } from '@tanstack/react-query';

export const UNCONFIGURED: MapsConfigDto = {
  configured: false,
  provider: 'google',
  mapboxToken: null,
  clientKey: null,
  shop: null,
  shopCity: null,
  shopDistrict: null,
};

const configRecord = mapsConfigDtoSchema.catch(UNCONFIGURED);

// One copy for the whole window, and one for each other restaurant of the account that a screen looks into.
const configOf = (restaurantId: string | null = null) =>
  queryOptions({
    queryKey: ['maps config', restaurantId],
    queryFn: () => readCloud('/maps/config', configRecord, restaurantId),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  });

// Never fails: without an answer it is the last known one.
export async function loadMapsConfig(force = false): Promise<MapsConfigDto> {
  const config = configOf();
  // Whoever still waits for the older answer gets the newer one.
  if (force) queryClient.cancelQueries(config, { silent: true });
  await queryClient.prefetchQuery({ ...config, staleTime: force ? 0 : config.staleTime });
  return queryClient.getQueryData(config.queryKey) ?? UNCONFIGURED;
}

// Null: nothing is known yet. After a failure the cloud is asked again until it answers.
export function useMapsConfig(restaurantId?: string): MapsConfigDto | null {
  const { data, errorUpdateCount } = useQuery({ ...configOf(restaurantId), ...untilKnown }, queryClient);
  return data ?? (errorUpdateCount > 0 ? UNCONFIGURED : null);
}
