/*
 * Keeps the focused area in the device's storage, to be read back later.
 */
import type { AreaFocus } from '@core/tables/area-focus';
import { forgetStored, readStored, writeStored } from '@screens/base/device-storage';

export const FOCUSED_AREA_KEY = 'dazazedere.tables.focusedArea';

export const readAreaFocus = (): AreaFocus => readStored(FOCUSED_AREA_KEY);

export function writeAreaFocus(focus: AreaFocus) {
  // No focus is kept as no entry.
  if (focus === null) forgetStored(FOCUSED_AREA_KEY);
  else writeStored(FOCUSED_AREA_KEY, focus);
}
