import type { common as turkish } from '../tr/common';

export const common: typeof turkish = {
  back: 'Back',
  cancel: 'Cancel',
  close: 'Close',
  confirm: 'Confirm',
  delete: 'Delete',
  edit: 'Edit',
  loading: 'Loading…',
  logout: 'Sign out',
  networkError: 'Could not reach the server — check the internet connection',
  quitApp: 'Quit the application',
  quitConfirm: 'Quit the application?',
  quitUnsent_one: '{{count}} record has not been sent. Quit anyway?',
  quitUnsent_other: '{{count}} records have not been sent. Quit anyway?',
  refresh: 'Refresh',
  save: 'Save',
  saved: 'Saved',
  serverError: 'Server error — please try again',
  settings: 'Settings',
};
