import { readJson } from '@service/json-text';
import type { PrinterSettings } from '@shared/device/device-settings';
import {
  type KitchenPrinter,
  type KitchenStationDto,
  kitchenPrinterSchema,
} from '@shared/device/kitchen-stations';
import { PrintError } from './print-error';
import {
  createPrinterTransport,
  type PrinterTransport,
  type PrinterWorld,
  triedOnce,
} from './printer-transports';

// Stored with the ticket, so that it still reaches this printer when the station has changed meanwhile.
export const printerTargetOf = (printer: KitchenPrinter): string => JSON.stringify(printer);

export const parsePrinterTarget = (target: string): KitchenPrinter | null =>
  kitchenPrinterSchema.safeParse(readJson(target)).data ?? null;

export function stationTransport(
  target: string,
  devicePrinter: PrinterSettings,
  world: PrinterWorld,
): PrinterTransport {
  const printer = parsePrinterTarget(target);
  if (!printer) throw new PrintError('kitchen station printer is invalid');
  return createPrinterTransport({ ...devicePrinter, ...printer, bridgePath: '' }, world);
}

// The printer of a waiting ticket. Its station may have another one by now, or be gone. Null: the stations aren't known.
export function ticketTransport(
  target: string,
  stations: readonly KitchenStationDto[] | null,
  devicePrinter: PrinterSettings,
  world: PrinterWorld,
): PrinterTransport {
  const printer = stationTransport(target, devicePrinter, world);
  const isReplaced = stations?.every((station) => printerTargetOf(station.printer) !== target);
  return isReplaced ? triedOnce(printer) : printer;
}
