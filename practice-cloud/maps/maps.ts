/*
 * Answers map questions from a built-in list of streets and neighbourhoods: search, place lookup,
 * the nearest address to a point, and a route from the shop. Places travel as ids that encode list
 * positions, which findPlace turns back into addresses. A route first settles its destination from
 * whatever the request gives, then leaves the line and the duration to routeBetween. The map
 * source is kept for a restaurant and can be changed through drawWith.
 */
import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import {
  type MapsConfigDto,
  type MapsPlaceDto,
  type MapsRouteInput,
  type MapsSuggestionDto,
  mapsAutocompleteQuerySchema,
  mapsReverseQuerySchema,
  mapsRouteInputSchema,
} from '@shared/records/maps/map-search';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import {
  addressText,
  CITY,
  findHouses,
  HOUSES,
  type House,
  houseAt,
  NEIGHBOURHOODS,
  STREETS,
} from '../data/streets';
import { routeBetween, shopOf } from './routes';

// Who draws the maps, and the key for it. The operator of the cloud chooses.
type MapSource = Pick<MapsConfigDto, 'provider' | 'mapboxToken' | 'clientKey'>;

const mapSources = perRestaurant(
  (): MapSource => ({ provider: 'openfreemap', mapboxToken: null, clientKey: null }),
);

const SUGGESTIONS = 5;

// A place id is "3-12", house 12 of street 3, or "n4", a neighbourhood.
const placeIdOf = ({ street, house }: House) => `${STREETS.indexOf(street)}-${house}`;

/**
 * The street must be the very object from STREETS, because its id comes from indexOf.
 */
const placeOf = ({ street, house }: House): MapsPlaceDto => ({
  placeId: placeIdOf({ street, house }),
  fullText: addressText(street, house),
  city: CITY,
  district: street.neighbourhood.district,
  neighbourhood: street.neighbourhood.name,
  ...houseAt(street, house),
});

/**
 * Ids count from 0 in STREETS and NEIGHBOURHOODS, so reordering either list changes what an id
 * already handed out means.
 */
function findPlace(placeId: string): MapsPlaceDto {
  const neighbourhood = NEIGHBOURHOODS[Number(placeId.slice(1))];
  // The letter has to be checked as well: without it, "34" would read as neighbourhood 4. An "n99"
  // beyond the list falls through, becomes NaN as a street and ends as not found.
  if (placeId.startsWith('n') && neighbourhood) {
    const { name, district, centre } = neighbourhood;
    const fullText = `${name} Mah., ${district}/${CITY}`;
    return { placeId, fullText, city: CITY, district, neighbourhood: name, ...centre };
  }
  // "3-12" becomes street 3 and house 12, and a bare "3" means house 1.
  const [street, house = 1] = placeId.split('-').map(Number);
  const found = STREETS[street ?? -1];
  if (!found) throw new CloudError(404, 'maps.address_not_found');
  return placeOf({ street: found, house });
}

/**
 * Splits at the comma, so a neighbourhood gives "… Mah." as the main text and district/city as the
 * second. Parts after a second comma stay in fullText alone.
 */
const suggestionOf = ({ placeId, fullText }: MapsPlaceDto): MapsSuggestionDto => {
  const [mainText = '', secondaryText = ''] = fullText.split(', ');
  return { placeId, mainText, secondaryText, fullText };
};

/**
 * Measures the distance to all houses, numbered 1 to HOUSES - 1. On a tie the earlier one wins.
 * The reduce has no starting value, so the list must not be empty.
 */
const nearestHouse = (point: MapPoint): House =>
  STREETS.flatMap((street) =>
    Array.from({ length: HOUSES - 1 }, (_, index) => ({ street, house: index + 1 })),
  )
    .map((place) => ({ place, meters: haversineMeters(point, houseAt(place.street, place.house)) }))
    .reduce((nearest, each) => (each.meters < nearest.meters ? each : nearest)).place;

export function openMaps({ app, enter, book }: Core) {
  // The most exact source wins: a given point, then the order's own coordinates, then the typed
  // address, then the order's address text. A typed address therefore doesn't override an order
  // that already has coordinates.
  function destination(restaurant: Restaurant, { lat, lng, address, orderId }: MapsRouteInput): MapPoint {
    if (lat !== undefined && lng !== undefined) return { lat, lng };
    const order = orderId ? book.find(restaurant, orderId) : null;
    if (order && order.lat !== null && order.lng !== null) return { lat: order.lat, lng: order.lng };
    const [house] = findHouses(address ?? order?.addressText ?? '');
    if (!house) throw new CloudError(404, 'maps.address_not_found');
    return houseAt(house.street, house.house);
  }

  app.get('/maps/config', async (request): Promise<MapsConfigDto> => {
    const { restaurant } = enter(request);
    return {
      configured: true,
      ...mapSources(restaurant),
      shop: shopOf(restaurant),
      shopCity: restaurant.settings.shopCity,
      shopDistrict: restaurant.settings.shopDistrict,
    };
  });

  app.get('/maps/autocomplete', async (request) => {
    enter(request);
    const { q, kind } = mapsAutocompleteQuerySchema.parse(request.query);
    const houses = findHouses(q);
    // For other kinds, houses of the same neighbourhood fold into one suggestion. The Set holds
    // list positions because those make up the "n4" ids.
    const places =
      kind === 'address'
        ? houses.map(placeOf)
        : [...new Set(houses.map(({ street }) => NEIGHBOURHOODS.indexOf(street.neighbourhood)))].map(
            (index) => findPlace(`n${index}`),
          );
    // Cut after the duplicates are gone, so that repeated neighbourhoods don't use up the five
    // places.
    return places.slice(0, SUGGESTIONS).map(suggestionOf);
  });

  app.get<{ Params: { placeId: string } }>('/maps/place/:placeId', async (request) => {
    enter(request);
    return findPlace(request.params.placeId);
  });

  app.get('/maps/reverse', async (request) => {
    enter(request);
    const point = mapsReverseQuerySchema.parse(request.query);
    const { placeId: _, ...address } = placeOf(nearestHouse(point));
    // The point comes last and overrides the house's coordinates: the caller keeps the spot it
    // asked about, with the address of the nearest house.
    return { ...address, ...point };
  });

  app.post('/maps/route', async (request) => {
    const { restaurant } = enter(request);
    // The destination is settled first, so an unknown address is reported even when the shop has
    // no location either.
    const to = destination(restaurant, mapsRouteInputSchema.parse(request.body));
    const shop = shopOf(restaurant);
    if (!shop) throw new CloudError(409, 'maps.shop_not_set');
    return routeBetween(shop, to);
  });

  app.post('/maps/usage/map-load', async (request, reply) => {
    enter(request);
    return reply.code(204).send();
  });

  return {
    // Merges into the stored source, so fields left out keep their value, and the next read of the
    // config shows the change.
    drawWith: (restaurant: Restaurant, source: Partial<MapSource>) =>
      void Object.assign(mapSources(restaurant), source),
  };
}
