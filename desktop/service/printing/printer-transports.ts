import type { World } from '@service/world';
import type { PrinterSettings } from '@shared/device/device-settings';
import { BridgeTransport, type BridgeWorld } from './bridge-transport';
import { NetworkTransport } from './network-transport';
import { PrintError } from './print-error';

// Carries one finished document to one printer. What goes wrong on the way is a `PrintError`.
export type PrinterTransport = {
  readonly kind: 'network' | 'bridge';
  // While the printer is still at its last paper. The next one would wait for it.
  readonly untilFree?: Promise<unknown> | undefined;
  print(bytes: Uint8Array): Promise<void>;
};

export type PrinterWorld = Pick<World, 'packaged' | 'connect' | 'addressOf'> & BridgeWorld;

export function createPrinterTransport(printer: PrinterSettings, world: PrinterWorld): PrinterTransport {
  if (printer.transport === 'network') return new NetworkTransport(printer.host, printer.port, world);
  // An installed program starts its own helper only, whatever the settings name.
  return new BridgeTransport(printer.queueName, world.packaged ? '' : printer.bridgePath, world);
}

// For an address that nobody will put right any more. As long as a paper is tried again, it holds back all that follow it there.
export const triedOnce = (printer: PrinterTransport): PrinterTransport => ({
  kind: printer.kind,
  untilFree: printer.untilFree,
  print: (bytes) =>
    printer.print(bytes).catch((cause: Error) => {
      throw new PrintError(cause.message, { cause });
    }),
});
