import { isIPv4, type Socket } from 'node:net';
import type { World } from '@service/world';
import { isLocalPrinterHost, isPrinterPort, privateIpv4 } from '@shared/device/printer-hosts';
import { PrintError } from './print-error';
import { connectAlone, untilFree } from './printer-line';

// How long nothing may move.
const PATIENCE = { connectMs: 3000, writeMs: 10_000 };
// A printer that ran out of paper takes the rest once it has a new roll.
const LAST_BYTES_MS = 10 * 60_000;

// Where each name led last.
const addresses = new Map<string, string>();

const CONFIG_SOCKET_CODES = ['ENOTFOUND', 'EADDRNOTAVAIL', 'EINVAL'];

function refuse(host: string, port: number): PrintError {
  console.warn(`[print] refused non-local printer target ${host}:${port}`);
  return new PrintError('network printer must be on the local network (Settings → Yazıcı)');
}

export class NetworkTransport {
  readonly kind = 'network';
  readonly #host: string;
  readonly #port: number;
  readonly #world: Pick<World, 'connect' | 'addressOf'>;
  readonly #patience: typeof PATIENCE;

  constructor(
    host: string,
    port: number,
    world: Pick<World, 'connect' | 'addressOf'>,
    patience: typeof PATIENCE = PATIENCE,
  ) {
    this.#host = host.trim();
    this.#port = port;
    this.#world = world;
    this.#patience = patience;
    if (!this.#host) throw new PrintError('network printer host is not configured (Settings → Yazıcı)');
    if (!isLocalPrinterHost(this.#host) || !isPrinterPort(port)) throw refuse(this.#host, port);
  }

  get untilFree() {
    return untilFree(addresses.get(this.#host) ?? this.#host, this.#port);
  }

  async print(bytes: Uint8Array): Promise<void> {
    const address = await this.#resolveTarget();
    await connectAlone(address, this.#port, this.#world.connect, (socket) => this.#send(bytes, socket));
  }

  async #resolveTarget(): Promise<string> {
    if (isIPv4(this.#host)) return this.#host;
    const address = await this.#world.addressOf(this.#host).catch((cause) => {
      throw new PrintError(`network printer ${this.#host} could not be resolved`, { retriable: true, cause });
    });
    // A local name can still lead out of the restaurant.
    if (!privateIpv4(address)) throw refuse(`${this.#host} (${address})`, this.#port);
    addresses.set(this.#host, address);
    return address;
  }

  #send(bytes: Uint8Array, socket: Socket): Promise<void> {
    const { connectMs, writeMs } = this.#patience;
    const target = `${this.#host}:${this.#port}`;
    let waitsFor = `connect (${connectMs}ms)`;

    return new Promise((resolve, reject) => {
      socket.setTimeout(connectMs);
      socket.on('connect', () => {
        waitsFor = `write (${writeMs}ms)`;
        socket.setTimeout(writeMs);
        socket.end(bytes);
      });
      socket.on('finish', () => {
        // The operating system has every byte, the printer may not. If we closed our end now, the first word that the printer
        // says of itself would cost it the rest.
        socket.resume().setTimeout(LAST_BYTES_MS);
        resolve();
      });
      socket.on('timeout', () => {
        socket.destroy();
        reject(
          new PrintError(`network print to ${target} timed out during ${waitsFor}`, { retriable: true }),
        );
      });
      socket.on('error', (cause: NodeJS.ErrnoException) => {
        const retriable = !CONFIG_SOCKET_CODES.includes(cause.code ?? '');
        reject(
          new PrintError(`network print to ${target} failed: ${cause.code ?? cause.message}`, {
            retriable,
            cause,
          }),
        );
      });
    });
  }
}
