/*
 * Asks the cloud for the road to an address and finds the message for a failure. The question uses
 * the order id if there is one, then a complete pin, then the text. `useRoute` puts this behind a
 * query, so a component sees null first and then an answer that is either a route or an error key.
 */
import type { TextKey } from '@core/translate';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { queryClient } from '@screens/base/query-client';
import { cutText } from '@shared/domain/text/cut-text';
import { type MapsRouteDto, type MapsRouteInput, mapsRouteDtoSchema } from '@shared/records/maps/map-search';
import { useQuery } from '@tanstack/react-query';

export type DistantAddress = {
  // Set for an order's address, whose road the cloud has measured before.
  orderId?: string;
  fullText: string;
  lat: number | null;
  lng: number | null;
};

const ADDRESS_MIN = 3;
const ADDRESS_MAX = 300;

const byText = ({ fullText }: DistantAddress) => ({ address: cutText(fullText, ADDRESS_MAX) });

/**
 * Compared with null because 0 is a valid coordinate: latitude 0 with longitude 29 goes out as a
 * pin, latitude 41 alone falls back to the text.
 */
function firstInput(address: DistantAddress): MapsRouteInput {
  const { orderId, lat, lng } = address;
  if (orderId) return { orderId };
  return lat !== null && lng !== null ? { lat, lng } : byText(address);
}

async function measureRoute(
  address: DistantAddress,
  restaurantId?: string,
): Promise<CloudAnswer<MapsRouteDto>> {
  const ask = (input: MapsRouteInput) =>
    sendCloud('POST', '/maps/route', input, mapsRouteDtoSchema, restaurantId);
  const answer = await ask(firstInput(address));
  // Whatever the reason for the failure, an order is asked for once more by its text, provided
  // that has three characters without the surrounding blanks. A failed pin gets no second
  // question. The second answer stands, good or bad.
  const canAskByText = address.orderId && address.fullText.trim().length >= ADDRESS_MIN;
  return answer.ok || !canAskByText ? answer : ask(byText(address));
}

// Null: the cloud is still reckoning.
export function useRoute(address: DistantAddress, restaurantId?: string): CloudAnswer<MapsRouteDto> | null {
  const { data } = useQuery(
    {
      queryKey: ['route to address', restaurantId, address],
      // A refusal is returned as data, not thrown, so it reaches the caller as an answer. With no
      // `gcTime` it is dropped once nobody uses it, and opening the dialog later does not start
      // from an old result.
      queryFn: () => measureRoute(address, restaurantId),
      gcTime: 0,
    },
    queryClient,
  );
  return data ?? null;
}

const MESSAGES = new Map([
  ['maps.address_not_found', 'customers.distance.notFound'],
  ['maps.shop_not_set', 'customers.distance.shopUnset'],
  ['maps.not_configured', 'customers.distance.noMaps'],
] as const);

/**
 * The wider map type allows a lookup by any string; a key without a message of its own gets the
 * general one.
 */
export const routeErrorKey = (errorKey: string) =>
  (MESSAGES as ReadonlyMap<string, TextKey>).get(errorKey) ?? 'customers.distance.failed';
