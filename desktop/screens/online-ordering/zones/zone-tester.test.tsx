/*
 * Runs the address tester against a fake bridge with canned answers, through two picks. The first
 * shows a verdict; the second is overtaken by typing, and its answer must change nothing.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { ZoneTester } from './zone-tester';

afterEach(cleanup);

const place = { placeId: 'p1', fullText: 'Papatya Sk. 3, Şişli/İstanbul', city: 'İstanbul' };

test('what is found out of an address goes with it', async () => {
  // Keyed by path alone: the fake cuts the query off, so every typed text gets the same
  // suggestion.
  const answers: Record<string, unknown> = {
    '/maps/config': { configured: true, provider: 'google', mapboxToken: null, clientKey: null, shop: null },
    '/maps/autocomplete': [{ ...place, mainText: 'Papatya Sk. 3', secondaryText: 'Şişli' }],
    '/maps/place/p1': { ...place, district: 'Şişli', neighbourhood: null, lat: 41, lng: 29 },
  };
  fakeBridge({
    'api:request': (_, path) => ({ ok: true, status: 200, body: answers[path.split('?')[0] ?? ''] }),
  });
  // Without tiers no distance is measured, which is why no answer for a route is needed.
  const rules = { deliveryTiers: [], blockedNeighbourhoods: [], onlineMinBasketKurus: 0 };
  render(<ZoneTester rules={rules} shopCity="İstanbul" />);
  // Lets the maps config arrive first; until then the search counts as not configured and asks for
  // nothing.
  await act(async () => {});
  const field = screen.getByRole<HTMLInputElement>('combobox');
  const type = (value: string) => fireEvent.change(field, { target: { value } });

  act(() => field.focus());
  type('papatya');
  fireEvent.click(await screen.findByRole('option'));
  await screen.findByText(/Paket servis var/);
  // The next address is typed over it.
  expect(field.value.slice(field.selectionStart ?? 0, field.selectionEnd ?? 0)).toBe(place.fullText);

  // Typing must take the old verdict away at once, before any new answer.
  type('papatya');
  expect(screen.queryByText(/Paket servis var/)).toBeNull();
  fireEvent.click(await screen.findByRole('option'));
  // Comes while the picked place is still being fetched. The late answer may neither overwrite the
  // field nor bring a verdict.
  type('menekşe');
  await act(async () => {});
  expect(field.value).toBe('menekşe');
  expect(screen.queryByText(/Paket servis var/)).toBeNull();
});
