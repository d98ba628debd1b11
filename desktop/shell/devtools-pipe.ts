import { EventEmitter } from 'node:events';
import type { Readable, Writable } from 'node:stream';
// Types only: they describe every command and event of the protocol.
import type { CDPSession } from 'playwright-core';

// The whole browser, or one page of it.
export type DevtoolsSession = Pick<CDPSession, 'send' | 'on'>;

type Waiting = { resolve(result: unknown): void; reject(error: Error): void };
type Message = {
  id?: number;
  method: string;
  params: unknown;
  sessionId?: string;
  result?: unknown;
  error?: { message: string };
};

// The browser closes the pipe at one of 100 MiB.
const LONGEST_MESSAGE_BYTES = 100_000_000;

// `closed` when either side has, after which nothing is heard of the browser any more.
export function openDevtoolsPipe(
  toBrowser: Writable,
  fromBrowser: Readable,
  longestMessageBytes = LONGEST_MESSAGE_BYTES,
) {
  const waiting = new Map<number, Waiting>();
  const sessions = new Map<string, EventEmitter>();
  let lastId = 0;

  function receive(message: Message) {
    if (message.id === undefined) {
      sessions.get(message.sessionId ?? '')?.emit(message.method, message.params);
      return;
    }
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if (message.error) call?.reject(new Error(message.error.message));
    else call?.resolve(message.result);
  }

  // Messages end with a zero byte. A long one comes in many pieces, which are joined only once.
  let pieces: string[] = [];
  fromBrowser.setEncoding('utf8').on('data', (data: string) => {
    const [first = '', ...others] = data.split('\0');
    pieces.push(first);
    for (const next of others) {
      receive(JSON.parse(pieces.join('')));
      pieces = [next];
    }
  });
  const closed = new Promise<void>((resolve) => {
    for (const end of [toBrowser, fromBrowser]) {
      // A browser that ends while it is being written to.
      end.on('error', () => {});
      end.on('close', resolve);
    }
  });
  void closed.then(() => {
    for (const { reject } of waiting.values()) reject(new Error('the browser has ended'));
    waiting.clear();
  });

  function session(sessionId?: string): DevtoolsSession {
    const events = new EventEmitter();
    sessions.set(sessionId ?? '', events);
    return {
      on: events.on.bind(events),
      send: (method: string, params: object = {}) =>
        new Promise((resolve, reject) => {
          if (toBrowser.destroyed) return reject(new Error('the browser has ended'));
          const id = ++lastId;
          const message = `${JSON.stringify({ id, method, params, sessionId })}\0`;
          if (Buffer.byteLength(message) > longestMessageBytes) {
            return reject(new Error(`${method} is too long for the browser`));
          }
          waiting.set(id, { resolve, reject });
          toBrowser.write(message);
        }),
    } as unknown as DevtoolsSession;
  }
  return { session, closed };
}
