import { CODEPAGE_CP857_SLOT } from '@service/printing/documents/code-page';
import type { DeviceSettings, PrinterSettings } from '@shared/device/device-settings';
import { isLocalPrinterHost, isPrinterPort } from '@shared/device/printer-hosts';
import { latitude, longitude } from '@shared/fields/values';
import * as z from 'zod';

// A block always reads, whatever was stored or sent: each field has a fallback, and what is no record counts as empty.
export function block<Fields extends z.ZodRawShape>(fields: Fields) {
  const record = z.object(fields);
  return record.catch(() => record.parse({}));
}

const text = z.string().trim().catch('');
const serverAddress = text.transform((address) => address.replace(/\/+$/, ''));

const DEFAULT_PRINTER_PORT = 9100;
const printerFields = {
  transport: z.enum(['bridge', 'network']).catch('bridge'),
  host: text.refine((host) => host === '' || isLocalPrinterHost(host)).catch(''),
  port: z.int().refine(isPrinterPort).catch(DEFAULT_PRINTER_PORT),
  queueName: text,
  bridgePath: text,
  cols: z.literal([32, 48]).catch(32),
  codepage: z.int().min(0).max(255).catch(CODEPAGE_CP857_SLOT),
};

export const callerIdFields = { serverUrl: serverAddress, token: text };

const deviceSettings = block({
  serverUrl: serverAddress,
  printer: block(printerFields),
  callerId: block(callerIdFields),
  dispatch: block({
    restaurantLat: latitude.nullable().catch(null),
    restaurantLng: longitude.nullable().catch(null),
  }),
  ops: block({
    restaurantOpen: z.boolean().catch(true),
    autoAcceptPlatform: z.boolean().catch(false),
    avgDeliveryMin: z.int().min(5).max(120).catch(20),
  }),
  printStation: block({ enabled: z.boolean().catch(true) }),
});

// What was typed in the printer form but isn't saved yet. Where it may not print, the transport refuses it.
const printerOverride = block({
  ...printerFields,
  host: text,
  port: z.int().min(1).max(65_535).catch(DEFAULT_PRINTER_PORT),
});

export function sanitizeSettings(raw: unknown): DeviceSettings {
  // Reading nothing at all as "everything as delivered" would wipe a whole computer's settings by accident.
  if (raw === undefined || raw === null) throw new TypeError('There are no settings');
  return deviceSettings.parse(raw);
}

export function sanitizePrinterOverride(raw: unknown): PrinterSettings {
  return printerOverride.parse(raw);
}
