import type { ShowToast } from '@screens/base/show-toast';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { PrinterTools } from '../printer/use-printer-tools';

// What the settings screen hands to each of its tabs.
export type SettingsTabProps = {
  form: DeviceSettings;
  onChange: (changes: Partial<DeviceSettings>) => void;
  printerTools: PrinterTools;
  // True until it is known that the owner works here.
  ownerOnly: boolean;
  showToast: ShowToast;
  showError: (message: string) => void;
};
