/*
 * English texts for alert sounds: the events, their selectable variants, volume and repetition.
 */
import type { sounds as turkish } from '../../tr/settings/sounds';

/**
 * `variants` repeats the event keys, each with `a`, `b` and `c`, so the same letter names a
 * different sound per event: `a` is "Doorbell" for `incoming` but "Siren" for `cancel`.
 */
export const sounds: typeof turkish = {
  title: 'Sounds',
  incoming: 'New order',
  cancel: 'Order cancelled',
  call: 'Phone call',
  announcement: 'Announcement',
  play: 'Play',
  playA11y: 'Play the {{name}} sound',
  variants: {
    incoming: {
      a: 'Doorbell',
      b: 'Register',
      c: 'Alert',
    },
    cancel: {
      a: 'Siren',
      b: 'Three beeps',
      c: 'Falling',
    },
    call: {
      a: 'Classic',
      b: 'Old phone',
      c: 'Melody',
    },
    announcement: {
      a: 'Chime',
      b: 'Pop',
      c: 'Chord',
    },
  },
  volume: 'Volume',
  repeat: 'Repeat',
  repeatTimes: '{{count}}×',
  repeatContinuous: 'Until acknowledged',
};
