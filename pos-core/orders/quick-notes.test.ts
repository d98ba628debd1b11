/*
 * Covers quick notes from both sides: switching one on and off in the text of an order's note, and
 * keeping the restaurant's own list of them. The first table toggles once and then asks whether
 * the note is there; the second part tries the checks on a new entry and the changes to the order
 * of the list.
 */
import { describe, expect, test } from 'vitest';
import {
  quickNoteDraftError,
  withQuickNoteAdded,
  withQuickNoteMoved,
  withQuickNoteRemoved,
} from '../settings/quick-note-list';
import { hasQuickNote, toggleQuickNote } from './quick-notes';

test.each([
  { name: 'put in', note: 'iyi pişmiş', quick: 'Acısız', expected: 'iyi pişmiş, Acısız' },
  {
    name: 'taken out however it is written',
    note: 'ACISIZ, iyi pişmiş',
    quick: 'Acısız',
    expected: 'iyi pişmiş',
  },
  {
    name: 'put beside one that only contains it',
    note: 'çok acısız',
    quick: 'Acısız',
    expected: 'çok acısız, Acısız',
  },
  {
    name: 'put after empty parts are dropped',
    note: 'az,, pişmiş ',
    quick: 'Bol soslu',
    expected: 'az, pişmiş, Bol soslu',
  },
  {
    name: 'put beside a portion',
    note: '1,5 porsiyon',
    quick: 'Acısız',
    expected: '1,5 porsiyon, Acısız',
  },
  {
    name: 'taken out with its own commas',
    note: 'az pişmiş, soğansız,domatessiz, Soğansız',
    quick: 'Soğansız, domatessiz',
    expected: 'az pişmiş, Soğansız',
  },
  {
    name: 'left out where it does not fit',
    note: 'x'.repeat(495),
    quick: 'Acısız',
    expected: 'x'.repeat(495),
  },
])('a quick note is $name', ({ note, quick, expected }) => {
  const toggled = toggleQuickNote(note, quick, 500);
  expect(toggled).toBe(expected);
  // In these cases the result ends with the quick note just when it was put in, so one expression
  // serves both directions.
  expect(hasQuickNote(toggled, quick)).toBe(expected.endsWith(quick));
});

describe("the restaurant's list of quick notes", () => {
  const full = Array.from({ length: 20 }, (_, index) => `Not ${index}`);

  // With 21 notes both "duplicate" and "full" would fit; the duplicate is named first.
  test.each([
    { notes: ['Acısız'], draft: '  ', error: 'empty' },
    { notes: ['Acısız'], draft: 'x'.repeat(61), error: 'tooLong' },
    { notes: [...full, 'Acısız'], draft: ' ACISIZ ', error: 'duplicate' },
    { notes: full, draft: 'Bol soslu', error: 'full' },
    { notes: ['Acısız'], draft: ' Bol soslu ', error: null },
  ])('a new note is judged: $error', ({ notes, draft, error }) => {
    expect(quickNoteDraftError(notes, draft)).toBe(error);
    // The only draft without an error is " Bol soslu ", which is added trimmed.
    expect(withQuickNoteAdded(notes, draft)).toEqual(error ? notes : [...notes, 'Bol soslu']);
  });

  test('notes change places with their neighbours only', () => {
    const notes = ['a', 'b', 'c'];
    expect(withQuickNoteMoved(notes, 1, 'up')).toEqual(['b', 'a', 'c']);
    expect(withQuickNoteMoved(notes, 1, 'down')).toEqual(['a', 'c', 'b']);
    // toBe asks for the very same array: a move past either end makes no copy.
    expect(withQuickNoteMoved(notes, 0, 'up')).toBe(notes);
    expect(withQuickNoteMoved(notes, 2, 'down')).toBe(notes);
    expect(withQuickNoteRemoved(notes, 1)).toEqual(['a', 'c']);
  });
});
