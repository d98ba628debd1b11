/*
 * The requests behind the station form. Changing and adding both read the stations again when they
 * need to know what the cloud holds now, and a cloud that has none yet counts as an empty list.
 */
import { changedFields } from '@core/changed-fields';
import { type StationDraft, stationDraftOf, stationInputOf } from '@core/kitchen/station-draft';
import { readOrNone } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import {
  type KitchenStationDto,
  type KitchenStationInput,
  type KitchenStationsDto,
  kitchenStationsDtoSchema,
} from '@shared/device/kitchen-stations';
import * as z from 'zod';

export const STATIONS_PATH = '/kitchen/stations';

export const NO_STATIONS: KitchenStationsDto = { stations: [] };

const readStations = () => readOrNone(STATIONS_PATH, kitchenStationsDtoSchema, NO_STATIONS);

const sendStation = (id: string, input: KitchenStationInput) =>
  sendCloud('PUT', `${STATIONS_PATH}/${encodeURIComponent(id)}`, input, z.unknown());

// The cloud takes a station as a whole: what was not changed here is sent as another till may have left it.
export async function changeStation(
  edited: KitchenStationDto,
  draft: StationDraft,
  input: KitchenStationInput,
) {
  // Without a fresh reading nothing is sent, since old values could undo another till's change.
  const now = await readStations();
  if (!now.ok) return now;
  // A station no longer in the list falls back to the one the form was opened with.
  const newest = now.data.stations.find(({ id }) => id === edited.id) ?? edited;
  // Say the name was changed here to Ocak while another till added a category: the result has
  // both.
  const merged = stationInputOf({
    ...stationDraftOf(newest),
    ...changedFields(stationDraftOf(edited), draft),
  });
  // Two changes that are fine alone may not fit together; then the form's own input goes out
  // whole.
  return sendStation(edited.id, merged.ok ? merged.input : input);
}

export const newStation = (
  input: KitchenStationInput,
  known: readonly KitchenStationDto[],
): NewRow<KitchenStationDto, unknown> => ({
  make: () => sendCloud('POST', STATIONS_PATH, input, z.unknown()),
  change: ({ id }) => sendStation(id, input),
  async find() {
    const now = await readStations();
    // A name alone could match an older station, so the id must also be unknown to the form.
    const isNew = ({ id, name }: KitchenStationDto) =>
      name === input.name && !known.some((station) => station.id === id);
    return now.ok ? { ok: true, data: now.data.stations.find(isNew) } : now;
  },
});
