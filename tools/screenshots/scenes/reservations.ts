/*
 * Shows the reservations list and the dialogs reached from it, each scene starting from the same
 * opening step except the failed one, which must plant its fault first.
 */
import type { Scenes } from '../scene';

const OPEN = 'Rezervasyon';

/**
 * clickCount: 3 presses 'Sonraki' three times in one go. The guest's phone is typed key by key, so
 * the field reacts as it does to a person typing, and stops at 053.
 */
export const reservations: Scenes = {
  reservations: [OPEN],
  'reservations-closed': [OPEN, 'Kapananlar'],
  'reservations-none': [
    OPEN,
    ({ page }) => page.getByRole('button', { name: 'Sonraki' }).click({ clickCount: 3 }),
  ],
  'reservations-failed': [
    ({ cloud }) => cloud.faults.set('GET /reservations', { fail: { status: 503, message: '' } }),
    OPEN,
  ],
  'reservations-new': [OPEN, 'Rezervasyon Ekle'],
  'reservations-guest': [
    OPEN,
    'Rezervasyon Ekle',
    ({ page }) => page.getByRole('combobox', { name: 'Telefon' }).pressSequentially('053'),
  ],
  'reservations-edit': [OPEN, 'Düzenle'],
  'reservations-seat': [OPEN, 'Oturt'],
  'reservations-no-show': [OPEN, 'Gelmedi'],
  'reservations-cancel': [OPEN, 'İptal et'],
};
