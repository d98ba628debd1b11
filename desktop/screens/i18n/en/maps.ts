/*
 * English texts for address search and for the ways a Google Maps request can fail.
 */
import type { maps as turkish } from '../tr/maps';

/**
 * The messages tell apart causes that need different action: permission_denied is a key refused
 * with 403, invalid_key a bad key, and daily_limit a cap that opens again the next day.
 * noShopLocation is a notice and not a failure, since results still come, from all of Türkiye.
 */
export const maps: typeof turkish = {
  searchPlaceholder: 'Type an address and pick from the list',
  noShopLocation:
    'No shop location set — results come from all of Türkiye. Set the shop address under Settings → Map.',
  resolving: 'Resolving location…',
  not_configured: 'Google Maps key not set (Settings › Dispatch)',
  upstream_failed: 'Google Maps did not respond',
  shop_not_set: 'Shop address not set',
  place_not_found: 'Place not found',
  no_route: 'No route found',
  permission_denied:
    'Google refused this key (403). Enable Places API (New), Routes API and Maps JavaScript API in Google Cloud and check the key restrictions.',
  invalid_key: 'Invalid API key',
  daily_limit: 'Google Maps daily cap reached — opens again tomorrow',
  quota_exceeded: 'Google Maps quota exceeded',
  script_failed: 'Google Maps failed to load — check the key and the Maps JavaScript API.',
  reverse_failed: 'Could not resolve an address for the picked point',
  address_not_found: 'The address was not found on the map; choose it from the list.',
  incomplete: 'The map did not load completely.',
};
