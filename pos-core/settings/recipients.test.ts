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
])('"$text" names $expected', ({ text, expected }) => {
  expect(parseRecipients(text)).toEqual(expected);
});
