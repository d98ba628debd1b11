import { connect, isIPv4 } from 'node:net';
import { launch } from '@service/launch';
import { realWorld } from '@service/world';

// The printer rules refuse this computer's own addresses, so a practice printer has an address of a restaurant's network,
// and a connection to it is led to the port where it really listens. Nothing reaches or searches the real network.
const printers: Record<string, number> = JSON.parse(process.env.PRACTICE_PRINTERS ?? '{}');
const CLOSED_PORT = 1;

await launch({
  ...realWorld({
    appDataFolder: process.env.PRACTICE_FOLDER as string,
    browserFlags: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1'],
  }),
  connect: (port, host) => connect(printers[`${host}:${port}`] ?? CLOSED_PORT, '127.0.0.1'),
  addressOf: async (host) => {
    if (isIPv4(host)) return host;
    throw new Error(`nobody is called ${host} here`);
  },
  networkInterfaces: () => ({}),
});
