/*
 * Sends messages through `toWire` and back through `fromWire`, among them what plain JSON would
 * change: absent elements of a list, bytes, and text that resembles the mark.
 */
import { expect, test } from 'vitest';
import { fromWire, toWire } from './wire';

test.each([
  { name: 'plain records', message: { id: '1', args: [1, 'ğ', null, { list: [true] }] } },
  { name: 'an absent argument between others', message: ['GET', '/menu', undefined, { restaurantId: 'a' }] },
  { name: 'an absent argument beside null', message: [null, undefined] },
  { name: 'bytes deep inside a record', message: { file: { data: Uint8Array.of(0, 137, 255) } } },
  { name: 'a text with the mark in it', message: { note: '\u0000', list: [undefined, '"\\u0000"'] } },
])('$name arrive as they were sent', ({ message }) => {
  expect(fromWire(toWire(message))).toEqual(message);
});
