/*
 * Checks on a fake Google map that ring labels appear and disappear with the zoom.
 */
import '@screens/i18n/start';
import { fakeGoogleMaps } from '@screens/maps/google-maps.fake';
import type { DeliveryTier } from '@shared/domain/pricing/delivery-fees';
import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GoogleZoneMap } from './google-zone-map';

/**
 * The rings lie 200 m apart. At zoom 15 and latitude 41 a pixel covers about 3.6 m, so that is
 * some 55 pixels, enough for both names.
 */
const tiers = [1000, 1200].map((upToMeters) => ({ upToMeters, minBasketKurus: 0 }));
const given = {
  shop: { lat: 41, lng: 29 },
  tiers,
  blocked: [],
  ringText: ({ upToMeters }: DeliveryTier) => `${upToMeters} m`,
  label: 'Harita',
  onImpossible: () => {},
};

test('rings that lie close together are both named once the map is near enough', async () => {
  const google = fakeGoogleMaps();
  render(<GoogleZoneMap apiKey="key" {...given} />);
  // Lets the pending promises settle, so the map has opened before labels are read.
  await act(async () => {});
  expect(google.labels()).toEqual(['1200 m']);
  act(() => google.settleAt(15));
  expect(google.labels()).toEqual(['1000 m', '1200 m']);
});
