/*
 * Checks which printer a kitchen ticket ends up at, and whether a failed print may be tried again.
 * `printerTargetOf` turns a station's printer into text, and `stationTransport` or
 * `ticketTransport` builds a transport from that text. `world` supplies the connection and a
 * `spawn` that throws, so no helper program is started.
 */
import { Socket } from 'node:net';
import { normalize } from 'node:path';
import type { PrinterSettings } from '@shared/device/device-settings';
import { expect, test } from 'vitest';
import { startPracticePrinter } from '../../../practice/printer';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { soon } from '../../../tests/soon';
import { printerTargetOf, stationTransport, ticketTransport } from './station-printer';

/**
 * Its queue and helper path differ from those expected for the `Bar` station, so a mix-up would
 * show.
 */
const devicePrinter: PrinterSettings = {
  transport: 'bridge',
  host: '',
  port: 9100,
  queueName: 'Kasa',
  bridgePath: '/opt/own/print-bridge.exe',
  cols: 48,
  codepage: 13,
};

const world = (connect = () => new Socket()) => ({
  packaged: false,
  connect,
  addressOf: async () => '192.168.1.60',
  spawn: () => {
    throw new Error('not started');
  },
  shell: { program: { resourcesFolder: '/opt/pos' } },
});

test("a stored ticket still reaches its station's printer", async () => {
  const printer = await startPracticePrinter();
  const target = printerTargetOf(aStation('Izgara').printer);
  await stationTransport(target, devicePrinter, world(printer.connect)).print(Buffer.from('2x Adana'));
  await soon(() => expect(printer.papers.map(String)).toEqual(['2x Adana']));
  await printer.turnOff();
});

test("a station's Windows queue is reached with the helper that ships with the program", async () => {
  const target = printerTargetOf({ ...aStation('Bar').printer, transport: 'bridge', queueName: 'Bar' });
  // `world` isn't packaged, so `createPrinterTransport` passes on the helper path it gets. That
  // the device's own path stays out of the error is therefore due to `stationTransport`, which
  // blanks it.
  const transport = stationTransport(target, devicePrinter, world());
  await expect(transport.print(Buffer.from('3x Ayran'))).rejects.toThrow(
    `${normalize('/opt/pos/print-bridge.exe')}: not started`,
  );
});

test.each([
  { name: 'waits for a printer that is off', stations: [aStation('Izgara')], retriable: true },
  { name: 'waits for it also while the stations are unknown', stations: null, retriable: true },
  { name: 'gives up once its station has another printer', stations: [], retriable: false },
])('a ticket $name', async ({ stations, retriable }) => {
  const off = await startPracticePrinter();
  await off.turnOff();
  const target = printerTargetOf(aStation('Izgara').printer);
  // `every` is true for an empty list, so `[]` counts as replaced and `triedOnce` wraps the
  // transport. Null skips the comparison, and the error stays retriable.
  const printer = ticketTransport(target, stations, devicePrinter, world(off.connect));
  await expect(printer.print(Buffer.from('2x Adana'))).rejects.toMatchObject({ retriable });
});

// The first isn't JSON; the second is, but the schema refuses it. The throw comes while the
// transport is built, before `print`.
test.each(['izgara', '{"transport":"network","host":"8.8.8.8"}'])(
  "a damaged target fails instead of printing on the device's own printer: %s",
  (target) =>
    expect(() => stationTransport(target, devicePrinter, world())).toThrow(
      'kitchen station printer is invalid',
    ),
);
