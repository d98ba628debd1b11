import type { Socket } from 'node:net';
import type { World } from '@service/world';

// Some printers never hang up.
const HANG_UP_MS = 3000;

// Who hasn't hung up yet, by host and port.
const busy = new Map<string, Promise<unknown>>();

// Undefined: the printer is free.
export const untilFree = (host: string, port: number) => busy.get(`${host}:${port}`);

type Printer = { address: string; port: number; name?: string };

// One connection at a time: where two papers overlap, some printers mix them and others lose the second. `name` is what the
// settings call the address.
export async function connectAlone<Result>(
  { address, port, name = address }: Printer,
  connect: World['connect'],
  use: (socket: Socket) => Promise<Result>,
): Promise<Result> {
  while (untilFree(address, port)) await untilFree(address, port);
  const socket = connect(port, address);
  const lines = [`${address}:${port}`, `${name}:${port}`];
  const isFree = new Promise((resolve) => {
    socket.on('close', resolve);
    // The last byte has left.
    socket.on('finish', () => setTimeout(resolve, HANG_UP_MS).unref());
  }).then(() => {
    for (const line of lines) busy.delete(line);
  });
  for (const line of lines) busy.set(line, isFree);
  return use(socket);
}
