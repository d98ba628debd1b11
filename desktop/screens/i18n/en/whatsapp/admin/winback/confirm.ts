/*
 * Asks for confirmation before messaging a customer again soon; today and yesterday have their own
 * sentences, so `days` suits 2 or more.
 */
import type { confirm as turkish } from '../../../../tr/whatsapp/admin/winback/confirm';

export const confirm: typeof turkish = {
  days: 'This customer got a message {{days}} days ago. Send anyway?',
  send: 'Send anyway',
  title: 'Messaged recently',
  today: 'This customer got a message today. Send anyway?',
  yesterday: 'This customer got a message yesterday. Send anyway?',
};
