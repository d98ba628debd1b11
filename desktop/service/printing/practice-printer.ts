import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { buffer } from 'node:stream/consumers';

// For tests: a network printer on this computer that keeps what it prints.
export class PracticePrinter {
  readonly printed: Buffer[] = [];
  mood: 'prints' | 'resets' | 'reads nothing' = 'prints';
  readonly #connections = new Set<Socket>();
  readonly #server = createServer((socket) => {
    this.#connections.add(socket.on('error', () => {}));
    if (this.mood === 'resets') socket.resetAndDestroy();
    if (this.mood !== 'prints') return;
    buffer(socket).then(
      (document) => this.printed.push(document),
      () => {},
    );
  });
  #port = 0;

  // Whatever address a printer has, the way there ends here.
  readonly connect = (): Socket => connect(this.#port, '127.0.0.1');

  async switchOn(): Promise<void> {
    await new Promise<void>((listening) => this.#server.listen(this.#port, '127.0.0.1', listening));
    this.#port = (this.#server.address() as AddressInfo).port;
  }

  switchOff(): void {
    this.#server.close();
    for (const connection of this.#connections) connection.destroy();
  }
}
