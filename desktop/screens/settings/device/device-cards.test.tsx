/*
 * Renders the appearance, sounds and update cards and checks what a press changes on the page, in
 * local storage and on the bridge. The chime player is swapped for a recorder, so the sounds can
 * be compared as an ordered list. The update card runs against a fake bridge, which answers
 * requests and also pushes later states to the card.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { initialUpdateStatus } from '@shared/device/update-status';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { AppearanceCard } from './appearance-card';
import { SoundsCard } from './sounds-card';
import { UpdateCard } from './update-card';

const played: string[] = [];
// Vitest hoists this call above the imports. That works because the factory touches `played` only
// when safePlay is called, after the list exists. A call without a variant is recorded as
// "chosen".
vi.mock('@screens/base/sounds/play-chime', () => ({
  safePlay: (event: string, variant = 'chosen') => played.push(`${event} ${variant}`),
}));

afterEach(cleanup);

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('theme and day clock change at once', () => {
  render(<AppearanceCard />);
  press('Açık');
  expect(document.documentElement.dataset.theme).toBe('light');
  press('Bu cihazın saati');
  expect(localStorage.getItem('dazazedere.dayClock')).toBe('device');
  expect(screen.getByText(/bu cihazın tarihine göre/)).toBeDefined();
});

test('a sound is heard when it is chosen, not when its repeating is', () => {
  render(<SoundsCard />);
  press('Melodi');
  press('2 kez');
  press('Duyuru sesini dinle');
  const volume = screen.getByLabelText('Ses seviyesi');
  fireEvent.change(volume, { target: { value: '40' } });
  fireEvent.pointerUp(volume);
  // "Melodi" plays the picked variant by name and "2 kez" plays nothing. The listen button and the
  // released slider pass no variant, hence the two "chosen" entries.
  expect(played).toEqual(['call c', 'announcement chosen', 'incoming chosen']);
  expect(screen.getByText('%40')).toBeDefined();
  expect(localStorage.getItem('dazazedere.soundPrefs')).toBe('{"volume":40,"repeat":2}');
});

test.each([
  { manualInstall: false, button: 'Güncelle', line: /program yeniden başlar/ },
  { manualInstall: true, button: 'İndir', line: /açılan dosyayla kurun/ },
])('a new version offers "$button"', async ({ manualInstall, button, line }) => {
  const status = initialUpdateStatus('1.4.0', true, manualInstall);
  const service = fakeBridge({
    'update:status': () => status,
    'update:check': () => ({ ...status, state: 'checking' }),
  });
  render(<UpdateCard />);
  fireEvent.click(await screen.findByRole('button', { name: 'Denetle' }));
  press('Denetle');
  await screen.findByText('Denetleniyor…');
  // The push comes from outside React, so act lets the card render the new state before the next
  // query.
  act(() => service.push('update:changed', { ...status, state: 'downloaded', nextVersion: '1.5.0' }));
  expect(await screen.findByText(line)).toBeDefined();
  expect(screen.getByRole('button', { name: button })).toBeDefined();
  expect(service.asked.filter(({ channel }) => channel === 'update:check')).toHaveLength(1);
});
