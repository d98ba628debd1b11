import { expect, test } from 'vitest';
import { previewEscPos } from './escpos-preview';
import { drawPaper } from './fixtures/draw-paper';
import { type KitchenTicket, renderKitchenTicket } from './kitchen-ticket';

const ticket: KitchenTicket = {
  stationName: 'ızgara  istasyonu',
  dailyNumber: 128,
  channelLabel: 'Telefon',
  tableName: null,
  createdAt: new Date('2026-12-22T21:05:00.000Z'),
  note: 'Çocuk için acısız, lütfen 🌶️',
  lines: [
    {
      qty: 2,
      productName: 'Karışık Izgara Tabağı Bol Lavaşlı',
      variantName: 'Büyük',
      modifiers: ['Acılı', 'Ekstra közlenmiş biber ve domates'],
      note: 'Birinde soğan olmasın',
    },
    { qty: 12, productName: 'Çöp Şiş', variantName: null, modifiers: [], note: ' ' },
  ],
};

test('a delivery order at the grill', async () => {
  await expect(drawPaper(renderKitchenTicket(ticket), 32)).toMatchFileSnapshot(
    './fixtures/kitchen-ticket.txt',
  );
});

test.each([
  { tableName: 'Bahçe içi 3', width: 2, large: 'BAHÇE İÇİ 3' },
  { tableName: 'Teras manzaralı 12', width: 1, large: 'TERAS MANZARALI 12' },
])('table $tableName stands in letters of width $width', ({ tableName, width, large }) => {
  const bytes = renderKitchenTicket({ ...ticket, channelLabel: 'Masa', tableName, note: ' ', lines: [] });
  const [, name, , channel, ...rest] = previewEscPos(bytes).rows;
  expect(name).toMatchObject({ text: large, widthMult: width, heightMult: 2 });
  expect(channel?.text).toMatch(/^MASA · NO 128 +00:05$/);
  expect(rest.map((row) => row.text)).toEqual(['='.repeat(32), '-'.repeat(32)]);
});
