/*
 * Runs typed text through the parser with one address already stored, and expects either the
 * cleaned list or null.
 */
import { expect, test } from 'vitest';
import { parseRecipients } from './recipients';

test.each([
  { text: '', expected: [] },
  {
    text: 'Muhasebe@Koz.example; derya@koz.example,muhasebe@koz.example',
    expected: ['muhasebe@koz.example', 'derya@koz.example'],
  },
  { text: 'derya@koz', expected: null },
  { text: 'a@koz.example b@koz.example c@koz.example d@koz.example', expected: null },
  { text: 'derya@koz.example, info@çiçek.example', expected: ['derya@koz.example', 'Info@çiçek.example'] },
  { text: 'derya@çiçek.example', expected: null },
  { text: 'info@çiçek.example a@koz.example b@koz.example c@koz.example', expected: null },
])('"$text" names $expected', ({ text, expected }) => {
  expect(parseRecipients(text, ['Info@çiçek.example'])).toEqual(expected);
});
