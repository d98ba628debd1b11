/*
 * English texts for general buttons, server and network errors, and quitting the program.
 */
import type { common as turkish } from '../tr/common';

/**
 * quitUnsent needs a count: 1 gives '1 record has not been sent. Quit anyway?', and 3 gives the
 * plural form.
 */
export const common: typeof turkish = {
  save: 'Save',
  back: 'Back',
  settings: 'Settings',
  logout: 'Sign out',
  loading: 'Loading…',
  refresh: 'Refresh',
  close: 'Close',
  cancel: 'Cancel',
  confirm: 'Confirm',
  delete: 'Delete',
  edit: 'Edit',
  serverError: 'Server error — please try again',
  networkError: 'Could not reach the server — check the internet connection',
  quitApp: 'Quit the application',
  quitConfirm: 'Quit the application?',
  quitUnsent_one: '{{count}} record has not been sent. Quit anyway?',
  quitUnsent_other: '{{count}} records have not been sent. Quit anyway?',
  saved: 'Saved',
  actions: 'Actions',
};
