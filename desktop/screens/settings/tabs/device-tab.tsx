/*
 * Stacks the cards for this device; they take no props, so the tab passes nothing on to them.
 */
import { AppearanceCard } from '../device/appearance-card';
import { DevicePrefsCard } from '../device/device-prefs-card';
import { SoundsCard } from '../device/sounds-card';
import { UpdateCard } from '../device/update-card';

export function DeviceTab() {
  return (
    <>
      <AppearanceCard />
      <SoundsCard />
      <DevicePrefsCard />
      <UpdateCard />
    </>
  );
}
