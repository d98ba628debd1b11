/*
 * Keeps drafts of the two table charges beside the stored ones and saves what differs.
 */
import { changedFields } from '@core/changed-fields';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { SERVICE_MAX_PERCENT } from '@shared/records/tables/table-charges';

// What a table's bill carries besides its dishes, with the figures that are not saved yet.
export function useTableCharges(inputs: SettingsCardInputs) {
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const stored = settings.tableCharges;
  const [coverPerPersonKurus, setCover] = useDraftOf(stored.coverPerPersonKurus);
  const [servicePercent, setService] = useDraftOf(stored.servicePercent);
  // With cover 0 and service 10 stored, typing 12 leaves only servicePercent: 12 here. Saving lays
  // that over the newest block, so a cover charge changed on another till meanwhile is kept.
  const changed = changedFields(stored, { coverPerPersonKurus, servicePercent });
  // The limit itself is allowed. Above it save returns false and sends nothing.
  const isTooMuch = servicePercent > SERVICE_MAX_PERCENT;
  return {
    coverPerPersonKurus,
    setCover,
    servicePercent,
    setService,
    isLocked,
    isTooMuch,
    isDirty: Object.keys(changed).length > 0,
    // Tells whether they are stored.
    save: () => !isTooMuch && save(({ tableCharges }) => ({ tableCharges: { ...tableCharges, ...changed } })),
  };
}

export type TableChargesState = ReturnType<typeof useTableCharges>;
