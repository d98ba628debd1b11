import type { Scenes, Step } from '../scene';

const OPEN = 'Rezervasyon';
const tab =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('tab', { name }).click();

export const reservations: Scenes = {
  reservations: [OPEN],
  'reservations-closed': [OPEN, tab('Kapananlar')],
  'reservations-none': [
    OPEN,
    ({ page }) => page.getByRole('button', { name: 'Sonraki gün' }).click({ clickCount: 3 }),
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
