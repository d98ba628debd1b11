/*
 * English message for order links refused because the server database isn't updated yet.
 */
import type { orderLinks as turkish } from '../tr/orderLinks';

export const orderLinks: typeof turkish = {
  not_migrated: 'The server database is not updated yet — order links cannot be created.',
};
