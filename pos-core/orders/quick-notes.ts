import { lowerTr } from '@shared/domain/text/lower-tr';

// A note is read as parts between commas. Quick notes are put in and taken out as whole parts.

const SEPARATOR = ', ';

export const isSameNote = (note: string, other: string) => lowerTr(note.trim()) === lowerTr(other.trim());

const segmentsOf = (noteText: string) =>
  noteText
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

export const hasQuickNote = (noteText: string, quickNote: string) =>
  segmentsOf(noteText).some((part) => isSameNote(part, quickNote));

export function toggleQuickNote(noteText: string, quickNote: string, maxLength: number): string {
  const parts = segmentsOf(noteText);
  if (hasQuickNote(noteText, quickNote)) {
    return parts.filter((part) => !isSameNote(part, quickNote)).join(SEPARATOR);
  }
  const longer = [...parts, quickNote.trim()].join(SEPARATOR);
  return longer.length > maxLength ? noteText : longer;
}
