/*
 * English texts for the update section, one per stage from checking to ready or failed.
 */
import type { update as turkish } from '../../tr/settings/update';

/**
 * `ready` and `readyManual` name the buttons "Update" and "Download" in their sentences, so they
 * must stay in step with `installNow` and `downloadNow`. The `Short` forms say the same in fewer
 * words.
 */
export const update: typeof turkish = {
  title: 'Update',
  current: 'Version {{version}}',
  idle: 'Not checked yet.',
  checking: 'Checking…',
  downloading: 'Downloading version {{version}} · {{percent}}%',
  ready: 'Version {{version}} is ready — press Update, the app restarts.',
  readyManual: 'Version {{version}} is ready — press Download and install it from the file.',
  upToDate: 'The app is up to date.',
  error: 'Could not reach the update server; it will retry later.',
  installNow: 'Update',
  downloadNow: 'Download',
  check: 'Check',
  dev: 'Development build',
  readyShort: 'Version {{version}} ready',
  errorShort: 'Update server unreachable',
  diskFull: 'No room on the disk',
};
