import { changedFields } from '@core/changed-fields';
import { apiRequest } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import type { NewRow } from '@screens/base/creates-one-row';
import {
  type KitchenStationDto,
  type KitchenStationInput,
  kitchenStationsDtoSchema,
} from '@shared/device/kitchen-stations';
import { type StationDraft, stationDraftOf, stationInputOf } from './station-draft';

export const STATIONS_PATH = '/kitchen/stations';

const readStations = async () =>
  (await readCloudOrNull(STATIONS_PATH, kitchenStationsDtoSchema))?.stations ?? null;

const sendStation = (id: string, input: KitchenStationInput) =>
  apiRequest('PUT', `${STATIONS_PATH}/${encodeURIComponent(id)}`, input);

// The cloud takes a station as a whole: what was not changed here is sent as another till may have left it.
export async function changeStation(
  edited: KitchenStationDto,
  draft: StationDraft,
  input: KitchenStationInput,
) {
  const newest = (await readStations())?.find(({ id }) => id === edited.id) ?? edited;
  const merged = stationInputOf({
    ...stationDraftOf(newest),
    ...changedFields(stationDraftOf(edited), draft),
  });
  return sendStation(edited.id, merged.ok ? merged.input : input);
}

export const newStation = (input: KitchenStationInput, known: readonly KitchenStationDto[]): NewRow => ({
  make: () => apiRequest('POST', STATIONS_PATH, input),
  change: (id) => sendStation(id, input),
  async find() {
    const newest = await readStations();
    const isNew = ({ id, name }: KitchenStationDto) =>
      name === input.name && !known.some((station) => station.id === id);
    return newest ? (newest.find(isNew)?.id ?? null) : undefined;
  },
});
