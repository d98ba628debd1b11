/*
 * Checks that instants of differing precision end in one comparable text, and that refused ones
 * leave no data.
 */
import { expect, test } from 'vitest';
import { instant, instantWithOffset } from './values';

// Digits past the millisecond are cut, not rounded.
test.each([
  ['2026-12-22T18:30Z', '2026-12-22T18:30:00.000Z'],
  ['2026-12-22T18:30:07Z', '2026-12-22T18:30:07.000Z'],
  ['2026-12-22T18:30:07.120Z', '2026-12-22T18:30:07.120Z'],
  ['2026-12-22T18:30:07.120456Z', '2026-12-22T18:30:07.120Z'],
  ['2026-12-22T18:30:07+03:00', undefined],
  ['2026-02-30T18:30Z', undefined],
])('an instant is kept in one form: %s', (sent, kept) => {
  expect(instant.safeParse(sent).data).toBe(kept);
});

test('an instant with an offset may lack its seconds, too', () => {
  // Only the seconds are filled in: the offset stays, and no milliseconds are added.
  expect(instantWithOffset.parse('2026-12-22T18:30+03:00')).toBe('2026-12-22T18:30:00+03:00');
});
