import { expect, test } from 'vitest';
import { EscPosBuilder } from './escpos-builder';
import { previewEscPos } from './escpos-preview';

const plain = { align: 'left', bold: false, widthMult: 1, heightMult: 1 };

test('shows the rows of a document and names its commands', () => {
  const bytes = new EscPosBuilder({ cols: 48, codepage: 13 })
    .initialize()
    .selectCodepage()
    .align('center')
    .raster(16, 2, new Uint8Array(4).fill(10))
    .qr('app://o/1', { size: 5 })
    .line()
    .bold(true)
    .line('Şiş kebap')
    .bold(false)
    .align('left')
    .text('  ')
    .size(2, 2)
    .line('ÖDENDİ')
    .feed(4)
    .cutPartial()
    .build();

  expect(previewEscPos(bytes, 48)).toEqual({
    cols: 48,
    lines: ['', '', '', 'Şiş kebap', 'ÖDENDİ'],
    rows: [
      { ...plain, text: '', align: 'center', image: { width: 16, height: 2 } },
      { ...plain, text: '', align: 'center', qr: 'app://o/1' },
      { ...plain, text: '', align: 'center' },
      { ...plain, text: 'Şiş kebap', align: 'center', bold: true },
      { ...plain, text: 'ÖDENDİ', widthMult: 2, heightMult: 2, indent: 2 },
    ],
    commands: [
      'ESC @ — yazıcıyı sıfırla',
      'ESC t 13 — kod sayfası 13',
      'ESC a 1 — hiza: orta',
      'GS v 0 — raster görüntü 16×2',
      'GS ( k 65 — QR modeli 2',
      'GS ( k 67 — QR modül boyu 5',
      'GS ( k 69 — QR hata düzeltme',
      'GS ( k 80 — QR verisi: app://o/1',
      'GS ( k 81 — QR kodu bas',
      'ESC E 1 — kalın açık',
      'ESC E 0 — kalın kapalı',
      'ESC a 0 — hiza: sol',
      'GS ! 17 — yazı boyu 2x genişlik, 2x yükseklik',
      'ESC d 4 — 4 satır besle',
      'GS V — kağıdı kes',
    ],
  });
});

test.each([
  { name: 'nothing', bytes: [], lines: [] },
  { name: 'a last line without its end', bytes: [65, 10, 10, 66], lines: ['A', '', 'B'] },
  { name: 'other control bytes', bytes: [7, 65, 13, 10], lines: ['A'] },
  { name: 'an unknown command', bytes: [27, 51, 65, 10], lines: ['A'] },
  { name: 'a command cut off', bytes: [65, 29, 40, 107], lines: ['A'] },
])('reads $name', ({ bytes, lines }) => {
  expect(previewEscPos(Uint8Array.from(bytes)).lines).toEqual(lines);
});

test('an alignment that no printer has reads as left', () => {
  const { rows } = previewEscPos(Uint8Array.of(27, 97, 1, 27, 97, 48, 65));
  expect(rows).toEqual([{ ...plain, text: 'A' }]);
});
