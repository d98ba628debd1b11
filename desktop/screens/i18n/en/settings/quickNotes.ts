/*
 * English texts for managing quick order notes, including deletion and input errors.
 */
import type { quickNotes as turkish } from '../../tr/settings/quickNotes';

/**
 * The limits of 60 characters and 20 notes are plain text without placeholders, so they must be
 * edited by hand if the limits change.
 */
export const quickNotes: typeof turkish = {
  title: 'Quick Order Notes',
  placeholder: 'New note (e.g. No spice)',
  add: 'Add',
  empty: 'No quick notes',
  removeAria: 'Delete note {{name}}',
  removeTitle: 'Delete quick note',
  removeMessage: 'Remove “{{name}}” from quick notes?',
  removeConfirm: 'Delete',
  errors: {
    empty: 'Note cannot be empty',
    tooLong: 'Note is at most 60 characters',
    duplicate: 'This note is already in the list',
    full: 'At most 20 notes',
  },
  ownerOnly: 'Only the restaurant owner can change quick notes',
};
