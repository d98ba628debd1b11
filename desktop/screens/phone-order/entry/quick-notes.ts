// A note is read as parts between commas. Quick notes are put in and taken out as whole parts.

const SEPARATOR = ', ';

const key = (text: string) => text.trim().toLocaleLowerCase('tr');

const segmentsOf = (noteText: string) =>
  noteText
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);

export const hasQuickNote = (noteText: string, quickNote: string) =>
  segmentsOf(noteText).some((part) => key(part) === key(quickNote));

export function toggleQuickNote(noteText: string, quickNote: string, maxLength: number): string {
  const parts = segmentsOf(noteText);
  if (hasQuickNote(noteText, quickNote)) {
    return parts.filter((part) => key(part) !== key(quickNote)).join(SEPARATOR);
  }
  const longer = [...parts, quickNote.trim()].join(SEPARATOR);
  return longer.length > maxLength ? noteText : longer;
}
