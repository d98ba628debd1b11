/*
 * Checks a typed note against the list and builds the list as it stands after adding, removing or
 * moving one. Adding runs the same check that names the error, so a refused draft gives back the
 * very array that came in.
 */
import { QUICK_NOTE_MAX_LENGTH, QUICK_NOTES_MAX } from '@shared/records/settings-blocks/quick-notes';
import { isSameNote } from '../orders/quick-notes';

// The restaurant's own list, as the settings change it.

type QuickNotes = readonly string[];

export type QuickNoteDraftError = 'empty' | 'tooLong' | 'duplicate' | 'full';

export function quickNoteDraftError(notes: QuickNotes, draft: string): QuickNoteDraftError | null {
  const text = draft.trim();
  if (!text) return 'empty';
  if (text.length > QUICK_NOTE_MAX_LENGTH) return 'tooLong';
  // This comes before the count, so a repeated note in a full list is called 'duplicate', not
  // 'full'.
  if (notes.some((note) => isSameNote(note, text))) return 'duplicate';
  return notes.length >= QUICK_NOTES_MAX ? 'full' : null;
}

export const withQuickNoteAdded = (notes: QuickNotes, draft: string): QuickNotes =>
  quickNoteDraftError(notes, draft) ? notes : [...notes, draft.trim()];

export const withQuickNoteRemoved = (notes: QuickNotes, position: number): QuickNotes =>
  notes.filter((_, index) => index !== position);

export function withQuickNoteMoved(
  notes: QuickNotes,
  position: number,
  direction: 'up' | 'down',
): QuickNotes {
  const target = position + (direction === 'up' ? -1 : 1);
  // Moving the first note up looks at index -1, which reads as undefined, so the list stays as it
  // was.
  const [moved, neighbour] = [notes[position], notes[target]];
  if (moved === undefined || neighbour === undefined) return notes;
  return notes.with(position, neighbour).with(target, moved);
}
