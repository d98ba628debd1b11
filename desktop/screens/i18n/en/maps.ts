import type { maps as turkish } from '../tr/maps';

export const maps: typeof turkish = {
  address_not_found: 'The address was not found on the map; choose it from the list.',
  daily_limit: 'Google Maps daily cap reached — opens again tomorrow',
  invalid_key: 'Invalid API key',
  noShopLocation:
    'No shop location set — results come from all of Türkiye. Set the shop address under Settings → Map.',
  no_route: 'No route found',
  permission_denied:
    'Google refused this key (403). Enable Places API (New), Routes API and Maps JavaScript API in Google Cloud and check the key restrictions.',
  place_not_found: 'Place not found',
  quota_exceeded: 'Google Maps quota exceeded',
  resolving: 'Resolving location…',
  reverse_failed: 'Could not resolve an address for the picked point',
  script_failed: 'Google Maps failed to load — check the key and the Maps JavaScript API.',
  searchPlaceholder: 'Type an address and pick from the list',
  upstream_failed: 'Google Maps did not respond',
};
