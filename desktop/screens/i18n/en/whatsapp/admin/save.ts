/*
 * Words the stages of saving: unsaved changes, saving in progress, and saved.
 */
import type { save as turkish } from '../../../tr/whatsapp/admin/save';

export const save: typeof turkish = {
  dirty: 'There are unsaved changes',
  discard: 'Discard',
  save: 'Save',
  saved: 'Saved',
  saving: 'Saving…',
};
