import type { KnownRows } from './known-rows';

// What the page and the service send each other. `load` names the page from one loading to the next.
export type FromPage =
  | { load: string; id: number; channel: string; args: unknown[] }
  | { leaveFor: string }
  | { window: 'focus' | 'blur' | 'resize' };
export type Answer =
  { load: string; id: number; answer?: unknown } | { load: string; id: number; failed: true };
export type Push = { push: string; payload?: unknown; orders?: OrdersAlong | undefined };
export type ToPage = Answer | Push;
export type OrdersAlong = { load: string; rows: KnownRows };

// JSON has bytes only as a record, and turns an absent element of a list into null. But "no printer given" and
// "this printer: null" are different questions, so both are marked, and only where they occur: marking costs time.
const MARK = '\u0000';
const MARK_IN_JSON = '"\\u0000"';

function needsMarks(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return false;
  if (value instanceof Uint8Array) return true;
  if (Array.isArray(value)) return value.some((element) => element === undefined || needsMarks(element));
  return Object.values(value).some(needsMarks);
}

function mark(this: Record<string, unknown>, key: string, value: unknown) {
  if (value === undefined) return { [MARK]: 'absent' };
  // Not `value`: a Buffer has already turned itself into a record there.
  const bytes = this[key];
  return bytes instanceof Uint8Array ? { [MARK]: [...bytes] } : value;
}

function unmark(_key: string, value: unknown) {
  if (typeof value !== 'object' || value === null || !Object.hasOwn(value, MARK)) return value;
  const marked = (value as Record<string, unknown>)[MARK];
  return Array.isArray(marked) ? Uint8Array.from(marked) : undefined;
}

export function toWire(message: unknown): string {
  return needsMarks(message) ? JSON.stringify(message, mark) : JSON.stringify(message);
}

export function fromWire(text: string): unknown {
  return text.includes(MARK_IN_JSON) ? JSON.parse(text, unmark) : JSON.parse(text);
}

const PIECE_LENGTH = 200_000;

// The line to the page takes no message of any length, and while the page reads one, it answers no press.
export function* inPieces(text: string): Generator<[piece: string, isLast: boolean]> {
  for (let from = 0; from < text.length; from += PIECE_LENGTH) {
    const to = from + PIECE_LENGTH;
    yield [text.slice(from, to), to >= text.length];
  }
}
