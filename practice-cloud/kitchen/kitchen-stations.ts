/*
 * Manages the kitchen stations of a restaurant and which categories and products each one takes.
 * Creating and updating both end in take, which removes the claimed ids from the other stations,
 * so one category or product is not listed at two of them. Reading needs enter, changes need
 * enterAsOwner.
 */
import {
  type KitchenStationDto,
  type KitchenStationInput,
  type KitchenStationsDto,
  kitchenStationInputSchema,
} from '@shared/device/kitchen-stations';
import { newId } from '@shared/domain/ids/new-id';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';

const STATIONS_MAX = 20;

export function openKitchenStations({ app, enter, enterAsOwner }: Core) {
  type ById = { Params: { id: string } };

  function find({ stations }: Restaurant, id: string): KitchenStationDto {
    const station = stations.find((each) => each.id === id);
    if (!station) throw new CloudError(404, 'kitchen.station_not_found');
    return station;
  }

  // What a station takes leaves the others.
  function take({ stations }: Restaurant, station: KitchenStationDto, input: KitchenStationInput) {
    Object.assign(station, input);
    for (const other of stations) {
      // Without this the station would lose the very ids it has just been given.
      if (other === station) continue;
      // If another station has categories a and b and this input claims b, the other keeps a.
      other.categoryIds = other.categoryIds.filter((id) => !input.categoryIds.includes(id));
      other.productIds = other.productIds.filter((id) => !input.productIds.includes(id));
    }
    return station;
  }

  app.get('/kitchen/stations', async (request): Promise<KitchenStationsDto> => {
    const { stations } = enter(request).restaurant;
    // Having no stations at all is answered as 404, not as an empty list.
    if (stations.length === 0) throw new CloudError(404, 'kitchen.station_not_found');
    return { stations };
  });

  app.post('/kitchen/stations', async (request): Promise<KitchenStationDto> => {
    const { restaurant } = enterAsOwner(request);
    const { stations } = restaurant;
    const input = kitchenStationInputSchema.parse(request.body);
    if (stations.length >= STATIONS_MAX) throw new CloudError(409, 'kitchen.too_many_stations');
    // One more than the last station's sortOrder, or 0 for the first station, where -1 stands in.
    const station = { id: newId(), sortOrder: (stations.at(-1)?.sortOrder ?? -1) + 1, ...input };
    stations.push(station);
    return take(restaurant, station, input);
  });

  app.put<ById>('/kitchen/stations/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    return take(
      restaurant,
      find(restaurant, request.params.id),
      kitchenStationInputSchema.parse(request.body),
    );
  });

  app.delete<ById>('/kitchen/stations/:id', async (request, reply) => {
    const { restaurant } = enterAsOwner(request);
    // An unknown id throws in find before splice runs, so indexOf can't give -1 and remove the
    // last station by mistake.
    restaurant.stations.splice(restaurant.stations.indexOf(find(restaurant, request.params.id)), 1);
    return reply.code(204).send();
  });
}
