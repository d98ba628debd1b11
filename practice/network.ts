import { connect, isIPv4 } from 'node:net';
import type { World } from '@service/world';

// The printer rules refuse this computer's own addresses, so a practice printer has an address of a restaurant's network,
// and a connection to it is led to the port where it really listens. Nothing reaches or searches the real network.
const printers: Record<string, number> = JSON.parse(process.env.PRACTICE_PRINTERS ?? '{}');
const CLOSED_PORT = 1;

export const practiceNetwork: Pick<World, 'connect' | 'addressOf' | 'networkInterfaces'> = {
  connect: (port, host) => connect(printers[`${host}:${port}`] ?? CLOSED_PORT, '127.0.0.1'),
  addressOf: async (host) => {
    if (isIPv4(host)) return host;
    throw new Error(`nobody is called ${host} here`);
  },
  networkInterfaces: () => ({}),
};
