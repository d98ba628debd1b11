/*
 * English texts for the map settings and the shop's address.
 */
import type { maps as turkish } from '../../tr/settings/maps';

/**
 * Title and introduction exist twice, once for Google Maps and once for Mapbox, so a change to one
 * introduction usually belongs in both. `pinHint` names the Geocoding API because filling the
 * address from a point depends on it.
 */
export const maps: typeof turkish = {
  title: 'Google Maps',
  titleMapbox: 'Map (Mapbox)',
  introMapbox:
    'Address search, road distances and the courier map run on Mapbox; all of them start from the shop address.',
  intro:
    'Address search, road distances and the courier map run on Google Maps; all of them start from the shop address.',
  shopAddress: 'Shop Address',
  shopHint: 'Type the address and pick it from the list; city and district fill in by themselves.',
  shopResolved: '{{city}} / {{district}} · {{lat}}, {{lng}}',
  save: 'Save Map Settings',
  saved: 'Map settings saved',
  pinHint:
    'Drag the marker or tap a point on the map; address, city and district fill in by themselves. The Geocoding API must be enabled.',
  pinLabel: 'Map of the shop location',
};
