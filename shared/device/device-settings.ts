/**
 * Groups a till's own settings into one `DeviceSettings` object with a section per concern, where
 * a writer such as `storePracticeSettings` spreads the stored `printer` section and replaces only
 * `transport`, `host` and `port`, so `cols` and `codepage` survive.
 */
export type PrinterSettings = {
  transport: 'bridge' | 'network';
  host: string;
  port: number;
  queueName: string;
  bridgePath: string;
  cols: 32 | 48;
  codepage: number;
};

export type CallerIdSettings = { serverUrl: string; token: string };
export type ShopPointSettings = { restaurantLat: number | null; restaurantLng: number | null };
export type OpsSettings = { restaurantOpen: boolean; autoAcceptPlatform: boolean; avgDeliveryMin: number };
export type PrintStationSettings = { enabled: boolean };

// What belongs to this computer rather than to the restaurant.
export type DeviceSettings = {
  serverUrl: string;
  printer: PrinterSettings;
  callerId: CallerIdSettings;
  dispatch: ShopPointSettings;
  ops: OpsSettings;
  printStation: PrintStationSettings;
};
