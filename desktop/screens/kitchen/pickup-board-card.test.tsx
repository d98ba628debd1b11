/*
 * Follows the card for the pickup board's link from making it to renewing it and turning it off,
 * against faked answers of the cloud. Where messages matter, both callbacks write into one list,
 * so their order can be checked too. Other cases lose the answer or the whole line.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { PickupBoardCard } from './pickup-board-card';

afterEach(cleanup);

test('a board that the cloud has not got yet gets its link, and one that is gone after a lost answer is off', async () => {
  const told: string[] = [];
  const service = fakeBridge({
    'api:request': cloud({ 'POST /kitchen/pickup-board': { url: 'https://pano.example/1' } }),
  });
  render(<PickupBoardCard onError={(text) => told.push(text)} onSaved={(text) => told.push(text)} />);
  fireEvent.click(await screen.findByText('Bağlantı Oluştur'));
  await screen.findByText('https://pano.example/1');

  // Turning off gets no answer, status 0, but reading the board afterwards gives 404. The card
  // takes that as turned off.
  service.answer({
    'api:request': async (method) => ({ ok: false, status: method === 'GET' ? 404 : 0, body: null }),
  });
  fireEvent.click(screen.getByText('Kapat'));
  // The first press only opens a question whose own button has the same name and comes last in the
  // page.
  fireEvent.click(screen.getAllByText('Kapat', { selector: 'button' }).at(-1)!);
  await screen.findByText('Bağlantı Oluştur');
  expect(told).toEqual(['Numara ekranı bağlantısı hazır', 'Numara ekranı kapatıldı']);
});

test('whether there is a board is unknown while the line is down', async () => {
  fakeBridge();
  render(<PickupBoardCard onError={() => {}} onSaved={() => {}} />);
  await screen.findByText('Sunucuya ulaşılamadı', { exact: false });
  // No button is offered, neither for making a link nor for turning one off.
  expect(screen.queryByRole('button')).toBeNull();
});

test('the board gets a link, then a new one, and is turned off', async () => {
  const told: string[] = [];
  let links = 0;
  const service = fakeBridge({
    'api:request': cloud({
      'GET /kitchen/pickup-board': { url: null },
      'POST /kitchen/pickup-board': () => {
        links += 1;
        return { ok: true, status: 200, body: { url: `https://pano.example/${links}` } };
      },
      'DELETE /kitchen/pickup-board': { url: null },
    }),
  });
  render(<PickupBoardCard onError={(text) => told.push(text)} onSaved={(text) => told.push(text)} />);
  // Takes the last button of that name, so the same call serves the card and, once it is open, the
  // question over it.
  const press = async (name: string) =>
    fireEvent.click((await screen.findAllByText(name, { selector: 'button' })).at(-1)!);

  await press('Bağlantı Oluştur');
  expect(await screen.findByText('https://pano.example/1')).toBeDefined();

  await press('Bağlantıyı Yenile');
  await press('Vazgeç');
  // Backing out of the question has sent nothing: the count is still 1.
  expect(links).toBe(1);
  await press('Bağlantıyı Yenile');
  await press('Bağlantıyı Yenile');
  expect(await screen.findByText('https://pano.example/2')).toBeDefined();

  // An answer that says nothing about the link changes nothing.
  service.answer({ 'api:request': () => ({ ok: true, status: 204, body: '' }) });
  await press('Kapat');
  await press('Kapat');
  await waitFor(() => expect(told.at(-1)).toBe('Sunucu hatası — lütfen tekrar deneyin'));
  // The link on screen stays the second one, since the failed call did not show that the board is
  // off.
  expect(screen.getByText('https://pano.example/2')).toBeDefined();
});
