import type { update as turkish } from '../tr/update';

export const update: typeof turkish = {
  prompt: {
    availableBody: 'Tarlemo Pos {{version}} is out. Open the download page and install it.',
    availableTitle: 'New version available',
    availableToast: "New version {{version}} is downloading — you'll be asked when it's ready.",
    body: 'Tarlemo Pos {{version}} is downloaded. Restart and update now?',
    download: 'Download',
    later: 'Later',
    no: 'No',
    title: 'Update ready',
    yes: 'Yes, restart',
  },
};
