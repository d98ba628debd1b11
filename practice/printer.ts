import { randomInt } from 'node:crypto';
import { once } from 'node:events';
import { connect, createServer, type Socket } from 'node:net';

// Below the ports that a computer gives away by itself, so that nothing else has it when the printer is turned on again.
const anyPort = () => randomInt(10_000, 32_000);

// A receipt printer on the network that keeps what it gets instead of printing it.
export async function startPracticePrinter(onPaper: (paper: Buffer) => void = () => {}) {
  const papers: Buffer[] = [];
  const connections = new Set<Socket>();
  const printer = {
    // What each connection brought, in the order in which they ended.
    papers,
    // Before it reads what was sent. Then it first says how it is.
    slowMs: 0,
    // How long it still prints once it has every byte. Then it hangs up.
    printsMs: 0,
    // Connections that came while another one stood.
    overlaps: 0,
    resetsAtFirstByte: false,
    port: anyPort(),
    // Whatever address a printer has, the way there ends here.
    connect: () => connect(printer.port, '127.0.0.1'),
    async turnOff() {
      if (!server.listening) return;
      for (const socket of connections) socket.destroy();
      server.close();
      await once(server, 'close');
    },
    async turnOn() {
      server.listen(printer.port, '127.0.0.1');
      await once(server, 'listening');
    },
  };

  const server = createServer({ allowHalfOpen: true }, (socket) => {
    if (connections.size > 0) printer.overlaps++;
    connections.add(socket);
    socket.on('close', () => connections.delete(socket));
    // A till that dies while printing.
    socket.on('error', () => {});
    const bytes: Buffer[] = [];
    socket.on('data', (data) => {
      if (printer.resetsAtFirstByte) socket.resetAndDestroy();
      else bytes.push(data);
    });
    socket.on('end', () => {
      const paper = Buffer.concat(bytes);
      papers.push(paper);
      onPaper(paper);
      setTimeout(() => socket.end(), printer.printsMs);
    });
    if (printer.slowMs) {
      socket.pause();
      setTimeout(() => {
        socket.write(Buffer.of(20, 0, 0, 15));
        socket.resume();
      }, printer.slowMs);
    }
  });
  while (!server.listening) {
    await printer.turnOn().catch((taken) => {
      if (taken.code !== 'EADDRINUSE') throw taken;
      printer.port = anyPort();
    });
  }
  return printer;
}

export type PracticePrinter = Awaited<ReturnType<typeof startPracticePrinter>>;
