/**
 * Texts for announcements; both plural forms read alike because a Turkish noun stays singular
 * after a number.
 */
export const announcements = {
  title: 'Duyurular',
  ariaUnread_one: '{{count}} okunmamış duyuru',
  ariaUnread_other: '{{count}} okunmamış duyuru',
  empty: 'Yeni duyuru yok',
  markRead: '{{title}} — okundu say',
  open: 'Aç',
  openTables: 'Masalara git',
};
