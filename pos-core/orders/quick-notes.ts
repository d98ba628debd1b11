import { commaParts } from '@core/comma-parts';
import { lowerTr } from '@shared/domain/text/lower-tr';

// A note is read as parts between commas. Quick notes are put in and taken out as whole parts, one that holds commas itself
// as several in a row.

const SEPARATOR = ', ';

export const isSameNote = (note: string, other: string) => lowerTr(note.trim()) === lowerTr(other.trim());

// -1: it isn't there.
function placeOf(quickNote: readonly string[], parts: readonly string[]): number {
  if (quickNote.length === 0) return -1;
  return parts.findIndex((_, start) =>
    quickNote.every((part, index) => isSameNote(part, parts[start + index] ?? '')),
  );
}

export const hasQuickNote = (noteText: string, quickNote: string) =>
  placeOf(commaParts(quickNote), commaParts(noteText)) >= 0;

export function toggleQuickNote(noteText: string, quickNote: string, maxLength: number): string {
  const parts = commaParts(noteText);
  const wanted = commaParts(quickNote);
  const first = placeOf(wanted, parts);
  if (first < 0) {
    const longer = [...parts, quickNote.trim()].join(SEPARATOR);
    return longer.length > maxLength ? noteText : longer;
  }
  for (let place = first; place >= 0; place = placeOf(wanted, parts)) parts.splice(place, wanted.length);
  return parts.join(SEPARATOR);
}
