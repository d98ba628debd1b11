import type { ShowToast } from '@screens/base/show-toast';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { TableChargesState } from '../cards/use-table-charges';
import type { ShopPlaceState } from '../dispatch/use-shop-place';
import type { PrinterTools } from '../printer/use-printer-tools';
import type { RestaurantProfileState } from '../profile/use-restaurant-profile';
import type { ReceiptState } from '../receipt/use-receipt';

// What the settings screen hands to each of its tabs.
export type SettingsTabProps = {
  form: DeviceSettings;
  onChange: (changes: Partial<DeviceSettings>) => void;
  printerTools: PrinterTools;
  // True until it is known that the owner works here.
  ownerOnly: boolean;
  // The edits of these outlive a change of tab, and the top bar saves them too.
  profile: RestaurantProfileState;
  shopPlace: ShopPlaceState;
  receipt: ReceiptState;
  charges: TableChargesState;
  showToast: ShowToast;
  showError: (message: string) => void;
};
