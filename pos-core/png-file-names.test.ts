/*
 * Checks the names under which QR images are saved: Turkish letters folded, signs dropped, long
 * names cut and empty ones replaced.
 */
import { expect, test } from 'vitest';
import { pngFileName, tableQrFileName } from './png-file-names';

// The second name folds to 41 characters. Cut at 40 it would end in a hyphen, which has to go too.
test.each([
  { restaurant: 'Örnek Izgara & Kebap', name: 'whatsapp-qr-ornek-izgara-kebap.png' },
  {
    restaurant: 'Kadıköy Meydanı Balık ve Meze Restoranı X',
    name: 'whatsapp-qr-kadikoy-meydani-balik-ve-meze-restorani.png',
  },
  { restaurant: null, name: 'whatsapp-qr-restoran.png' },
])('the QR code of $restaurant is saved as $name', ({ restaurant, name }) => {
  expect(pngFileName('qr', restaurant)).toBe(name);
});

test.each([
  { table: 'İç Salon-3', name: 'masa-qr-ic-salon-3.png' },
  { table: '···', name: 'masa-qr-masa.png' },
])('the card of table $table is saved as $name', ({ table, name }) => {
  expect(tableQrFileName(table)).toBe(name);
});
