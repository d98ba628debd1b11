/*
 * Words the refusals of win-back sending and of opting out, keyed by snake-case codes. A code must
 * match its key exactly, since i18next returns the key itself when it finds no text.
 */
import type { winback as turkish } from '../tr/winback';

export const winback: typeof turkish = {
  pending: 'The server database is not updated yet — win-back sends cannot be recorded.',
  opt_out_invalid: 'Wrong number or code.',
  rate_limited: 'Too many attempts — try again a little later.',
  cloud_not_ready: 'The WhatsApp number is not connected or the Meta template is not approved.',
  run_in_progress: 'A send is already running; try again when it finishes.',
  nothing_to_send: 'There is no customer to message right now.',
  daily_cap_reached: "Today's sending limit is used up.",
  customer_opted_out: 'This customer stopped the messages themselves; they cannot be turned back on.',
};
