/*
 * Runs seven lists through one sender and one reader, checking what arrives and which rows went
 * whole.
 */
import { expect, test } from 'vitest';
import { createRowReader, createRowSender } from './known-rows';

test('the other side has the same rows after any change, though only new ones are sent', () => {
  const send = createRowSender();
  const read = createRowReader();
  const [a, b, c, d, e] = [...'abcde'].map((name) => ({ name }));
  const changed = { name: 'b2' };
  // After `[d, a, changed, c]`, the list `[c, a, d]` goes as `[[3, 4], [1, 2], [0, 1]]`. The empty
  // list makes both sides forget, so `a` goes whole again.
  const lists = [[a, b, c], [a, changed, c], [d, a, changed, c], [c, a, d], [], [a, e], [a, e]] as object[][];

  const sentWhole = lists.map((rows) => {
    const sent = send(rows);
    expect(read(JSON.parse(JSON.stringify(sent)))).toEqual(rows);
    return sent.filter((part) => !Array.isArray(part));
  });
  expect(sentWhole).toEqual([[a, b, c], [changed], [d], [], [], [a, e], []]);
});
