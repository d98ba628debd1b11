/*
 * Finds printers in two ways at the same time: print queues that the operating system lists, and
 * machines near this computer that accept a connection on the raw print port. `subnetHosts` turns
 * the network cards into addresses, `discoverNetworkPrinters` spreads them over its workers, and
 * `probe` tries one address through `connectAlone`. `discoverPrinters` joins both results.
 */
import type { NetworkInterfaceInfo } from 'node:os';
import type { World } from '@service/world';
import type { FoundPrinters } from '@shared/device/found-printers';
import type { OsPrinter, Shell } from '@shell/shell';
import { connectAlone } from './printer-line';

const RAW_PRINT_PORT = 9100;
const PROBE_TIMEOUT_MS = 500;
/**
 * 253 silent hosts among 64 workers make four rounds of 500 ms, about two seconds, unless an
 * address is still busy with an earlier connection.
 */
const PROBE_CONCURRENCY = 64;

// Queues that print to a file, a fax or another program.
const VIRTUAL_QUEUE = /pdf|xps|onenote|fax|faks|send to|microsoft print|snagit|adobe/i;

const byName = new Intl.Collator('tr');
const byNumber = new Intl.Collator('en', { numeric: true });

type Probe = (host: string) => Promise<boolean>;
type Surroundings = Pick<World, 'networkInterfaces' | 'connect'> & { shell: Pick<Shell, 'listPrinters'> };

export async function discoverPrinters({
  shell,
  networkInterfaces,
  connect,
}: Surroundings): Promise<FoundPrinters> {
  // A failed queue listing becomes an empty list, so the printers on the network still come back.
  const [queues, network] = await Promise.all([
    shell.listPrinters().then(usableQueues, () => []),
    discoverNetworkPrinters(subnetHosts(networkInterfaces()), (host) => probe(host, connect)),
  ]);
  return { queues, network };
}

export function usableQueues(printers: readonly OsPrinter[]): FoundPrinters['queues'] {
  return printers
    .filter(
      ({ name, displayName = '', description = '' }) => ![name, displayName, description].some(isVirtual),
    )
    .map(({ name, isDefault = false }) => ({ name, isDefault }))
    .sort(
      (one, other) => Number(other.isDefault) - Number(one.isDefault) || byName.compare(one.name, other.name),
    );
}

const isVirtual = (text: string) => VIRTUAL_QUEUE.test(text);

// Never more than the computer's own block of 256 addresses, also on a wider network.
export function subnetHosts(interfaces: NodeJS.Dict<NetworkInterfaceInfo[]>): string[] {
  const own = Object.values(interfaces)
    .flatMap((entries) => entries ?? [])
    .filter(({ internal, family }) => !internal && family === 'IPv4');
  return [...new Set(own.flatMap(neighbours))];
}

/**
 * With an address ending in 5 and a mask ending in 248, `start` is 0 and `end` is 7, which gives 1
 * to 6 without 5.
 */
function neighbours({ address, netmask }: NetworkInterfaceInfo): string[] {
  const block = address.slice(0, address.lastIndexOf('.'));
  const lastNumber = (dotted: string) => Number(dotted.split('.').at(-1));
  const own = lastNumber(address);
  const mask = lastNumber(netmask);

  const start = own & mask;
  // The last address of a block reaches everybody in it.
  const end = start + (255 - mask);
  // Both ends of the block are left out. A mask ending in 255 gives -1 here, which counts as none.
  const numbers = Array.from({ length: Math.max(end - start - 1, 0) }, (_, index) => start + 1 + index);
  return numbers.filter((number) => number !== own).map((number) => `${block}.${number}`);
}

export async function discoverNetworkPrinters(
  hosts: readonly string[],
  accepts: Probe,
): Promise<FoundPrinters['network']> {
  const found: string[] = [];
  // The workers share one walk through the hosts.
  const waiting = hosts.values();
  const work = async () => {
    // Taking the next host is synchronous, so no two workers get the same turn. A rejection from
    // `accepts` would fail the whole search, which is why `probe` answers false on a socket error.
    for (const host of waiting) if (await accepts(host)) found.push(host);
  };
  await Promise.all(Array.from({ length: PROBE_CONCURRENCY }, work));
  return found.sort(byNumber.compare).map((host) => ({ host, port: RAW_PRINT_PORT }));
}

// Sends nothing: a printer would print it.
export const probe = (host: string, connect: World['connect']): Promise<boolean> =>
  connectAlone(host, RAW_PRINT_PORT, connect, (socket) =>
    new Promise<boolean>((resolve) => {
      // The timeout only reports and leaves the socket open. `destroy` in the `finally` closes it,
      // and the `close` event that follows frees the address for the next `connectAlone`.
      socket.setTimeout(PROBE_TIMEOUT_MS);
      socket.on('connect', () => resolve(true));
      socket.on('timeout', () => resolve(false));
      socket.on('error', () => resolve(false));
    }).finally(() => socket.destroy()),
  );
