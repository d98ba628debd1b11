/*
 * English texts for staff hours and for clocking in and out with a PIN.
 */
import type { staff_shifts as turkish } from '../tr/staff_shifts';

/**
 * `pin_invalid` means a wrong PIN, while `pin_not_set` and `clock.noPin` mean there is none to
 * check, which the owner has to remedy.
 */
export const staff_shifts: typeof turkish = {
  clock: {
    back: 'Back',
    doneIn: '{{name}} clocked in · {{time}}',
    doneOut: '{{name}} clocked out · {{time}}',
    in: 'Clock In',
    noPin: 'No PIN set; the owner adds one in Staff Hours › Staff.',
    out: 'Clock Out',
    pick: 'Choose your name',
    pinIn: 'PIN to clock in',
    pinOut: 'PIN to clock out',
    title: 'Clock In / Out',
  },
  empty: 'No staff.',
  now: {
    inSince: 'In · {{time}}',
    out: 'Out',
  },
  pin_invalid: 'Wrong PIN.',
  pin_not_set: 'This staff member has no clock PIN.',
  title: 'Staff Hours',
};
