import { lowerTr } from '@shared/domain/text/lower-tr';
import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';

export const QUICK_NOTES_MAX = 20;
export const QUICK_NOTE_MAX_LENGTH = 60;

export const quickNoteSchema = trimmedText(1, QUICK_NOTE_MAX_LENGTH);

// "KAPIDA KART" is the same note as "Kapıda kart": only Turkish rules lower I to ı.
const hasNoRepeats = (notes: readonly string[]) => new Set(notes.map(lowerTr)).size === notes.length;

export const quickNotesSchema = z
  .array(quickNoteSchema)
  .max(QUICK_NOTES_MAX)
  .refine(hasNoRepeats, 'Duplicate quick note');

export const DEFAULT_QUICK_NOTES = [
  'Acısız',
  'Soğansız',
  'Bol soslu',
  'Zile basmayın',
  'Kapıda kart',
] as const;
