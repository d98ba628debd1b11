/*
 * English texts for the announcement list; count 1 picks ariaUnread_one, while 0 or 5 picks
 * ariaUnread_other.
 */
import type { announcements as turkish } from '../tr/announcements';

export const announcements: typeof turkish = {
  title: 'Announcements',
  ariaUnread_one: '{{count}} unread announcement',
  ariaUnread_other: '{{count}} unread announcements',
  empty: 'No new announcements',
  markRead: '{{title}} — mark as read',
  open: 'Open',
  openTables: 'Go to tables',
};
