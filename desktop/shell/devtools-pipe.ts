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

export function openDevtoolsPipe(toBrowser: Writable, fromBrowser: Readable) {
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
  fromBrowser.on('close', () => {
    for (const { reject } of waiting.values()) reject(new Error('the browser has ended'));
    waiting.clear();
  });
  // A browser that ends while it is being written to; its end is told by its process.
  toBrowser.on('error', () => {});

  return function session(sessionId?: string): DevtoolsSession {
    const events = new EventEmitter();
    sessions.set(sessionId ?? '', events);
    return {
      on: events.on.bind(events),
      send: (method: string, params: object = {}) =>
        new Promise((resolve, reject) => {
          if (toBrowser.destroyed) return reject(new Error('the browser has ended'));
          waiting.set(++lastId, { resolve, reject });
          toBrowser.write(`${JSON.stringify({ id: lastId, method, params, sessionId })}\0`);
        }),
    } as unknown as DevtoolsSession;
  };
}
