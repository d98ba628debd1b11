/*
 * Checks the search for printers: which addresses are asked, how many at once, and which print
 * queues remain in what order. `card` builds one network card entry for `subnetHosts`, whose
 * result also feeds the test of `discoverNetworkPrinters`. The cards, queues and answers come from
 * the tests, not from the computer that runs them.
 */
import { Socket } from 'node:net';
import type { NetworkInterfaceInfo } from 'node:os';
import { expect, test } from 'vitest';
import { startPracticePrinter } from '../../../practice/printer';
import {
  discoverNetworkPrinters,
  discoverPrinters,
  probe,
  subnetHosts,
  usableQueues,
} from './printer-discovery';

const card = (address: string, netmask: string, changes: Partial<NetworkInterfaceInfo> = {}) =>
  ({
    address,
    netmask,
    family: 'IPv4',
    internal: false,
    mac: '',
    cidr: null,
    ...changes,
  }) as NetworkInterfaceInfo;

// Only the last number of the mask counts: 130 & 128 starts the block at 128, which ends at 255,
// so 129 to 254 remain and the computer's own 130 drops out, leaving 125. A mask ending in 254 or
// 255 leaves no number between the two ends.
test.each([
  {
    address: '192.168.1.50',
    netmask: '255.255.0.0',
    count: 253,
    first: '192.168.1.1',
    last: '192.168.1.254',
  },
  { address: '10.0.0.130', netmask: '255.255.255.128', count: 125, first: '10.0.0.129', last: '10.0.0.254' },
  { address: '10.0.0.5', netmask: '255.255.255.128', count: 125, first: '10.0.0.1', last: '10.0.0.126' },
  { address: '10.0.0.6', netmask: '255.255.255.252', count: 1, first: '10.0.0.5', last: '10.0.0.5' },
  { address: '10.0.0.6', netmask: '255.255.255.254', count: 0 },
  { address: '10.0.0.6', netmask: '255.255.255.255', count: 0 },
])('the neighbours of $address in $netmask', ({ address, netmask, count, first, last }) => {
  const hosts = subnetHosts({ eth0: [card(address, netmask)] });
  expect(hosts).toHaveLength(count);
  // Without hosts both ends are undefined, as are the `first` and `last` that the two empty cases
  // leave out.
  expect([hosts[0], hosts.at(-1)]).toEqual([first, last]);
  expect(hosts).not.toContain(address);
});

test('two cards in one block name each address once; loopback and IPv6 name none', () => {
  const hosts = subnetHosts({
    lo: [card('127.0.0.1', '255.0.0.0', { internal: true })],
    eth0: [card('10.0.0.5', '255.255.255.248'), card('fe80::1', 'ffff::', { family: 'IPv6', scopeid: 1 })],
    wlan0: [card('10.0.0.6', '255.255.255.248')],
  });
  // Each card leaves out only its own number, so 5 comes from the second card and 6 from the
  // first.
  expect(hosts.toSorted()).toEqual([1, 2, 3, 4, 5, 6].map((last) => `10.0.0.${last}`));
});

test('every address is asked once, at most 64 at a time, and printers are listed in their order', async () => {
  const hosts = subnetHosts({ eth0: [card('192.168.1.50', '255.255.255.0')] });
  const asked: string[] = [];
  let [atOnce, most] = [0, 0];
  const accepts = async (host: string) => {
    asked.push(host);
    atOnce += 1;
    most = Math.max(most, atOnce);
    // Gives way before answering, so that the workers' calls overlap and `most` can climb.
    await new Promise(setImmediate);
    atOnce -= 1;
    return /\.(?:9|10|100)$/.test(host);
  };

  // The hosts go in backwards, so the order of the result comes from sorting. Sorted as text, 10
  // and 100 would precede 9.
  expect(await discoverNetworkPrinters(hosts.toReversed(), accepts)).toEqual(
    ['192.168.1.9', '192.168.1.10', '192.168.1.100'].map((host) => ({ host, port: 9100 })),
  );
  expect(asked.toSorted()).toEqual(hosts.toSorted());
  expect(most).toBe(64);
});

test('a printer that is on accepts without getting a byte; one that is off does not', async () => {
  const printer = await startPracticePrinter();
  expect(await probe('192.168.1.9', printer.connect)).toBe(true);
  await printer.turnOff();
  expect(await probe('192.168.1.9', printer.connect)).toBe(false);
  expect(Buffer.concat(printer.papers)).toHaveLength(0);
});

test('only queues that end on paper are offered, the default one first', () => {
  const queues = usableQueues([
    { name: 'Zemin Kat' },
    { name: 'Belge', description: "PDF'e yazdır" },
    { name: 'Faks' },
    { name: 'Çay Ocağı' },
    { name: 'Döner' },
    { name: 'Mutfak', isDefault: true },
  ]);
  // `Belge` falls out by its description alone. Sorted by character code, `Çay Ocağı` would come
  // after `Zemin Kat`.
  expect(queues.map(({ name }) => name)).toEqual(['Mutfak', 'Çay Ocağı', 'Döner', 'Zemin Kat']);
  expect(queues.map(({ isDefault }) => isDefault)).toEqual([true, false, false, false]);
});

test('a computer that can list nothing finds nothing', async () => {
  const found = await discoverPrinters({
    shell: { listPrinters: () => Promise.reject(new Error('no print service')) },
    // No cards means no hosts, so `connect` is never called.
    networkInterfaces: () => ({}),
    connect: () => new Socket(),
  });
  expect(found).toEqual({ queues: [], network: [] });
});
