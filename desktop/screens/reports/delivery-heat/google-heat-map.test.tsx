/*
 * Checks on a fake Google map that the first fit is held back to zoom 16 and that later zooming is
 * left alone.
 */
import '@screens/i18n/start';
import { fakeGoogleMaps } from '@screens/maps/google-maps.fake';
import type { DeliveryHeat } from '@shared/records/reports/people-reports';
import { act, render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GoogleHeatMap } from './google-heat-map';

const heat = {
  cellMeters: 250,
  cells: [{ lat: 41, lng: 29, orderCount: 3, grandTotalKurus: 90_000, district: 'Moda' }],
} as unknown as DeliveryHeat;

test('deliveries to one place are not looked at from too near; staff may go nearer', async () => {
  const google = fakeGoogleMaps();
  const props = { shop: null, focus: null, label: 'Harita', onImpossible: () => {} };
  render(<GoogleHeatMap apiKey="key" heat={heat} {...props} />);
  // Lets pending promises finish, so that the map is open before it settles.
  await act(async () => {});
  google.settleAt(21);
  expect(google.zoom()).toBe(16);
  // The limit was used up by the first settling, so 18 stays.
  google.settleAt(18);
  expect(google.zoom()).toBe(18);
});
