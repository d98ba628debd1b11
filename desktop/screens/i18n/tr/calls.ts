/**
 * Messages for a conflicting call record and for a pending database migration.
 */
export const calls = {
  id_conflict: 'Arama kaydı çakışması — bu arama başka bir restorana ait olabilir',
  devices_not_migrated: 'Veritabanı güncellemesi bekleniyor: sunucuda `npm run migrate` çalıştırılmalı.',
};
