/*
 * Texts for the list of canned replies. The label tells users to separate keywords with commas,
 * and the placeholder "price, how much" shows two of them.
 */
import type { canned as turkish } from '../../tr/whatsapp/canned';

export const canned: typeof turkish = {
  active: 'Active',
  add: 'Add canned reply',
  empty: 'No canned replies yet.',
  hint: 'When a keyword appears, the bot sends the reply below automatically.',
  keywords: 'Keywords (comma separated)',
  keywordsPlaceholder: 'price, how much',
  remove: 'Remove',
  reply: 'Reply',
  title: 'Canned replies',
};
