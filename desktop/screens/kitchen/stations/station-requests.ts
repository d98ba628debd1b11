import { apiRequest } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import type { NewRow } from '@screens/base/creates-one-row';
import {
  type KitchenStationDto,
  type KitchenStationInput,
  kitchenStationsDtoSchema,
} from '@shared/device/kitchen-stations';

export const STATIONS_PATH = '/kitchen/stations';

export const changeStation = (id: string, input: KitchenStationInput) =>
  apiRequest('PUT', `${STATIONS_PATH}/${encodeURIComponent(id)}`, input);

export const newStation = (input: KitchenStationInput, known: readonly KitchenStationDto[]): NewRow => ({
  make: () => apiRequest('POST', STATIONS_PATH, input),
  change: (id) => changeStation(id, input),
  async find() {
    const newest = await readCloudOrNull(STATIONS_PATH, kitchenStationsDtoSchema);
    if (!newest) return undefined;
    const isNew = ({ id, name }: KitchenStationDto) =>
      name === input.name && !known.some((station) => station.id === id);
    return newest.stations.find(isNew)?.id ?? null;
  },
});
