/*
 * English texts for correcting an expense by replacing its record; partial covers an old record
 * that could not be deleted.
 */
import type { correct as turkish } from '../../tr/preacc/correct';

export const correct: typeof turkish = {
  done: 'Expense corrected',
  note: 'Saving deletes the old record and writes a new one; both show in the logs.',
  partial: 'New record added, the old one could not be deleted — delete it',
  save: 'Save correction ({{total}})',
  title: 'Correct Expense',
};
