/*
 * English prompts for installing a new version of the desktop app.
 */
import type { update as turkish } from '../tr/update';

/**
 * `title` and `body` cover an update already downloaded, needing just a restart; `availableTitle`
 * and `availableBody` send the user to the download page.
 */
export const update: typeof turkish = {
  prompt: {
    title: 'Update ready',
    body: 'Tarlemo Pos {{version}} is downloaded. Restart and update now?',
    yes: 'Yes, restart',
    no: 'No',
    availableTitle: 'New version available',
    availableBody: 'Tarlemo Pos {{version}} is out. Open the download page and install it.',
    download: 'Download',
    later: 'Later',
    availableToast: "New version {{version}} is downloading — you'll be asked when it's ready.",
  },
};
