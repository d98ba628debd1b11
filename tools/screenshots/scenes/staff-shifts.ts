/*
 * Covers the staff hours screen: clocking in and out, the entries with their dialogs, the report,
 * and the settings of one member. ENTRIES and STAFF are the two tabs that further steps build on.
 */
import type { Scenes, Step } from '../scene';

const OPEN = 'Personel Mesai';
const ENTRIES: readonly Step[] = [OPEN, 'Kayıtlar'];
const STAFF: readonly Step[] = [OPEN, 'Personel'];
/**
 * Opens the settings of whoever comes first in the list, so the member pictured follows the order
 * of the practice data.
 */
const edited: Step = ({ page }) =>
  page
    .getByRole('button', { name: /^Mesai ayarı/ })
    .first()
    .click();

/**
 * The clock scene looks for Ece inside the dialog, because the page behind it may name her as
 * well.
 */
export const staffShifts: Scenes = {
  'staff-shifts': [OPEN],
  'staff-shifts-clock': [OPEN, 'Giriş / Çıkış'],
  'staff-shifts-clock-pin': [
    OPEN,
    'Giriş / Çıkış',
    ({ page }) => page.getByRole('dialog').getByRole('button', { name: /^Ece/ }).click(),
  ],
  'staff-shifts-entries': ENTRIES,
  'staff-shifts-new-entry': [...ENTRIES, 'Kayıt Ekle'],
  'staff-shifts-whole-entry': [...ENTRIES, 'Kayıt Ekle', 'Çıkış yapıldı'],
  'staff-shifts-edit-entry': [...ENTRIES, 'Kaydı düzenle'],
  'staff-shifts-delete-entry': [...ENTRIES, 'Sil'],
  'staff-shifts-report': [OPEN, 'Rapor'],
  'staff-shifts-staff': STAFF,
  'staff-shifts-member': [...STAFF, edited],
  'staff-shifts-member-pin': [
    ...STAFF,
    edited,
    ({ page }) => page.getByRole('button', { name: /PIN/ }).first().click(),
  ],
};
