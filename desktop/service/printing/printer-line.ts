import type { Socket } from 'node:net';
import type { World } from '@service/world';

// Some printers never hang up.
const HANG_UP_MS = 3000;

// Who hasn't hung up yet, by address and port.
const busy = new Map<string, Promise<unknown>>();

// Undefined: the printer is free.
export const untilFree = (address: string, port: number) => busy.get(`${address}:${port}`);

// One connection at a time: where two papers overlap, some printers mix them and others lose the second.
export async function connectAlone<Result>(
  address: string,
  port: number,
  connect: World['connect'],
  use: (socket: Socket) => Promise<Result>,
): Promise<Result> {
  while (untilFree(address, port)) await untilFree(address, port);
  const socket = connect(port, address);
  const line = `${address}:${port}`;
  const isFree = new Promise((resolve) => {
    socket.on('close', resolve);
    // The last byte has left.
    socket.on('finish', () => setTimeout(resolve, HANG_UP_MS).unref());
  }).then(() => busy.delete(line));
  busy.set(line, isFree);
  return use(socket);
}
