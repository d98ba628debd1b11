/*
 * Checks that the corners of a circle close the ring and share one distance from the middle.
 */
import { haversineMeters } from '@shared/domain/delivery/distance';
import { expect, test } from 'vitest';
import { circleCorners } from './map-circle';

test('a circle of corners ends exactly where it began, and all lie equally far from its middle', () => {
  const center = { lat: 40.99, lng: 29.03 };
  const corners = circleCorners({ center, radiusMeters: 2500, color: '', lineOpacity: 1, fillOpacity: 0 });
  expect(corners.at(-1)).toEqual(corners[0]);
  // Rounded to millimetres, so floating-point noise does not split the single expected value.
  expect(new Set(corners.map((corner) => haversineMeters(center, corner).toFixed(3)))).toEqual(
    new Set(['2500.000']),
  );
});
