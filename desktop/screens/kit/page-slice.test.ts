/*
 * Checks how a wanted page is fitted to a list cut into pages of ten; `expected` holds page, page
 * count, first and last row.
 */
import { expect, test } from 'vitest';
import { pageSlice } from './page-slice';

test.each([
  { name: 'an empty list', length: 0, wanted: 0, expected: [0, 1, 0, 0] },
  { name: 'one full page', length: 10, wanted: 0, expected: [0, 1, 1, 10] },
  { name: 'a page left over from a longer list', length: 11, wanted: 5, expected: [1, 2, 11, 11] },
  { name: 'before the first page', length: 37, wanted: -1, expected: [0, 4, 1, 10] },
])('$name', ({ length, wanted, expected }) => {
  const { rows, page, pageCount, from, to } = pageSlice(Array.from({ length }), wanted, 10);
  expect([page, pageCount, from, to]).toEqual(expected);
  // With no rows both ends are 0, and the sum would give 1.
  expect(rows).toHaveLength(to === 0 ? 0 : to - from + 1);
});
