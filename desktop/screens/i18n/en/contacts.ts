/*
 * English notice that the message log waits for a database update.
 */
import type { contacts as turkish } from '../tr/contacts';

export const contacts: typeof turkish = {
  pending: 'The server database is not updated yet — the message log cannot be kept.',
};
