import {
  type KitchenStationDto,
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

  app.get(
    '/kitchen/stations',
    async (request): Promise<KitchenStationsDto> => ({
      stations: enter(request).restaurant.stations,
    }),
  );

  app.post('/kitchen/stations', async (request): Promise<KitchenStationDto> => {
    const { stations } = enterAsOwner(request).restaurant;
    const input = kitchenStationInputSchema.parse(request.body);
    if (stations.length >= STATIONS_MAX) throw new CloudError(409, 'kitchen.too_many_stations');
    const station = { id: newId(), sortOrder: (stations.at(-1)?.sortOrder ?? -1) + 1, ...input };
    stations.push(station);
    return station;
  });

  app.put<ById>('/kitchen/stations/:id', async (request) => {
    const station = find(enterAsOwner(request).restaurant, request.params.id);
    return Object.assign(station, kitchenStationInputSchema.parse(request.body));
  });

  app.delete<ById>('/kitchen/stations/:id', async (request, reply) => {
    const { restaurant } = enterAsOwner(request);
    restaurant.stations.splice(restaurant.stations.indexOf(find(restaurant, request.params.id)), 1);
    return reply.code(204).send();
  });
}
