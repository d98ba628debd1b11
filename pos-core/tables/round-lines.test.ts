import { expect, test } from 'vitest';
import { roundLineIds } from './round-lines';

test.each([
  { name: 'a new round', reply: { items: [{ id: 'b' }, { id: 'a' }, { id: 'c' }] }, expected: ['b', 'c'] },
  { name: 'nothing new', reply: { items: [{ id: 'a' }] }, expected: [] },
  { name: 'a line without an id', reply: { items: [{ id: 7 }, { id: 'c' }] }, expected: ['c'] },
  { name: 'a reply without lines', reply: { ok: true }, expected: undefined },
])('lines for the kitchen: $name', ({ reply, expected }) => {
  expect(roundLineIds([{ id: 'a' }], reply)).toEqual(expected);
});
