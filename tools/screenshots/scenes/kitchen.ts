/*
 * Lists the steps to each picture of the kitchen screen and of the settings behind it: stations
 * among the printers, the pickup board among the orders.
 */
import type { Scenes, Step } from '../scene';

const PRINTERS: readonly Step[] = ['Ayarlar', 'Genel Ayarlar', 'Fiş / Yazıcı'];
const ORDERS: readonly Step[] = ['Ayarlar', 'Genel Ayarlar', 'Siparişler'];
/**
 * Only brings the text into view and presses nothing. The match is exact, so longer texts that
 * hold the word don't count.
 */
const into =
  (text: string): Step =>
  ({ page }) =>
    page.getByText(text, { exact: true }).first().scrollIntoViewIfNeeded();

export const kitchen: Scenes = {
  kitchen: ['Paket & platform', 'Mutfak Ekranı'],
  'kitchen-stations': [...PRINTERS, into('Soğuk')],
  'kitchen-station-new': [...PRINTERS, 'İstasyon Ekle'],
  'kitchen-station': [...PRINTERS, 'Ocak düzenle', ({ page }) => page.getByText(/^Tek tek ürün seç/).click()],
  'kitchen-station-delete': [...PRINTERS, 'Soğuk sil'],
  'kitchen-pickup-board': [...ORDERS, into('Numara Ekranı')],
  'kitchen-pickup-board-link': [
    ...ORDERS,
    ({ page }) =>
      page
        .getByRole('button', { name: /^Bağlantı/ })
        .last()
        .click(),
    'Bağlantıyı Yenile',
  ],
};
