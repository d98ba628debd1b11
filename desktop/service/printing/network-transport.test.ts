/*
 * Sends papers through NetworkTransport to a practice printer, which is reached through
 * printer.connect whatever address the transport picks. The tests follow a paper from the check of
 * its host, through the line that lets one paper at a time to a printer, to the bytes that arrive.
 * The rest is about failures: which of them may be tried again, and which targets are refused
 * before a connection is made.
 */
import { Socket } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type PracticePrinter, startPracticePrinter } from '../../../practice/printer';
import { soon } from '../../../tests/soon';
import { NetworkTransport } from './network-transport';
import { probe } from './printer-discovery';

let printer: PracticePrinter;
beforeEach(async () => {
  printer = await startPracticePrinter();
});
afterEach(() => {
  vi.useRealTimers();
  return printer.turnOff();
});

const addressOf = async (host: string) => {
  if (host === 'kasa') return '192.168.1.50';
  if (host === 'disarida.local') return '203.0.113.7';
  throw new Error('ENOTFOUND');
};
const receipt = Buffer.from('fiş 42');
// More than the operating system takes on a printer's behalf.
const longReceipt = Buffer.alloc(32 * 1024 * 1024, 'ğ');

/**
 * A minute of patience keeps a busy computer from running into a time-out; the tests about
 * time-outs shorten one of the two.
 */
const printTo = (host: string, port = 9100, connect = printer.connect, patience = {}) =>
  new NetworkTransport(
    host,
    port,
    { connect, addressOf },
    { connectMs: 60_000, writeMs: 60_000, ...patience },
  );

test.each([' 192.168.1.50 ', 'kasa'])('a printer at "%s" gets every byte', async (host) => {
  await printTo(host).print(longReceipt);
  // print resolves once the operating system has taken the bytes, so the paper may still be on its
  // way.
  await soon(() => expect(printer.papers).toHaveLength(1));
  expect(printer.papers[0]?.equals(longReceipt)).toBe(true);
});

test('the next paper waits until the printer has hung up on the last, which counts as printed before', async () => {
  printer.printsMs = 200;
  await printTo('kasa').print(receipt);
  expect(printTo('kasa').untilFree).toBeDefined();
  // The name and the address are one printer, and the line is kept by address, so both papers
  // queue behind the first.
  await Promise.all([printTo('192.168.1.50').print(receipt), printTo('kasa').print(receipt)]);
  expect(await probe('192.168.1.50', printer.connect)).toBe(true);
  expect(printer.papers.map(String)).toEqual(['fiş 42', 'fiş 42', 'fiş 42']);
  expect(printer.overlaps).toBe(0);
  await soon(() => expect(printTo('kasa').untilFree).toBeUndefined());
  await printTo('192.168.1.50').print(receipt);
  // The name finds the paper that was sent to the address, because the transport remembers where a
  // name led last.
  expect(printTo('kasa').untilFree).toBeDefined();
});

test('a printer that never hangs up gets its next paper after three seconds', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  printer.printsMs = 60_000;
  await printTo('192.168.1.50').print(receipt);
  const next = printTo('192.168.1.50').print(receipt);
  vi.advanceTimersByTime(2999);
  expect(printTo('192.168.1.50').untilFree).toBeDefined();
  vi.advanceTimersByTime(1);
  await next;
  await soon(() => expect(printer.papers).toHaveLength(2));
});

test('a printer that falls behind gets the rest, though it counts as printed', async () => {
  printer.slowMs = 50;
  const paper = Buffer.alloc(1024 * 1024, 'ğ');
  await printTo('192.168.1.50').print(paper);
  await soon(() => expect(printer.papers[0]?.equals(paper)).toBe(true));
});

test.each([
  { name: 'is off', prepare: () => printer.turnOff(), message: 'failed: ECONNREFUSED' },
  {
    name: 'resets the connection',
    // Reading meets the reset as ECONNRESET, writing into the closed connection as EPIPE, and
    // either may come first.
    prepare: () => Object.assign(printer, { resetsAtFirstByte: true }),
    message: /failed: (?:ECONNRESET|EPIPE)$/,
  },
  {
    name: 'takes no more bytes',
    // The long receipt is more than the buffers hold, so writing stalls until nothing has moved
    // for 120 ms.
    prepare: () => Object.assign(printer, { slowMs: 5000 }),
    patience: { writeMs: 120 },
    message: 'timed out during write (120ms)',
  },
  {
    name: 'does not answer',
    prepare: () => {},
    // A socket that was told to connect nowhere gives neither a connection nor an error, which
    // leaves it to the time-out.
    connect: () => new Socket(),
    patience: { connectMs: 60 },
    message: 'timed out during connect (60ms)',
  },
])('a printer that $name can be tried again', async ({ prepare, connect, patience, message }) => {
  await prepare();
  const print = printTo('192.168.1.50', 9100, connect, patience).print(longReceipt);
  await expect(print).rejects.toThrow(message);
  await expect(print).rejects.toThrow('network print to 192.168.1.50:9100');
  await expect(print).rejects.toMatchObject({ retriable: true });
});

// A failed lookup is retriable, whereas ENOTFOUND from the socket itself is not.
test('a name that nobody knows right now can be tried again', async () => {
  await expect(printTo('mutfak').print(receipt)).rejects.toMatchObject({
    message: 'network printer mutfak could not be resolved',
    retriable: true,
  });
});

test('no byte leaves the restaurant', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const refusal = {
    message: 'network printer must be on the local network (Settings → Yazıcı)',
    retriable: false,
  };
  const connect = vi.fn(printer.connect);

  // The constructor refuses these, so there is nothing to await. The name below passes there and
  // is refused in print, once the lookup shows where it leads.
  for (const [host, port] of [
    ['8.8.8.8', 9100],
    ['127.0.0.1', 9100],
    ['192.168.1.50', 80],
  ] as const)
    expect(() => printTo(host, port, connect)).toThrow(expect.objectContaining(refusal));
  await expect(printTo('disarida.local', 9100, connect).print(receipt)).rejects.toMatchObject(refusal);

  expect(connect).not.toHaveBeenCalled();
  expect(warn).toHaveBeenLastCalledWith(
    '[print] refused non-local printer target disarida.local (203.0.113.7):9100',
  );
  expect(() => printTo(' ')).toThrow('host is not configured');
  warn.mockRestore();
});
