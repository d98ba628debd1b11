/*
 * Checks that a map which throws in an effect disappears while its surroundings stay. The guard
 * catches the error and calls onImpossible, whereupon the screen puts its own fallback in the
 * map's place.
 */
import { render, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { guardedMap } from './guarded-map';

const BrokenMap = guardedMap((_: { onImpossible: () => void }) => {
  useEffect(() => {
    throw new Error('google.maps.Marker is not a constructor');
  });
  return null;
});

function Screen() {
  const [hasMap, setHasMap] = useState(true);
  return (
    <>
      <p>Orders</p>
      {hasMap ? <BrokenMap onImpossible={() => setHasMap(false)} /> : <p>No map</p>}
    </>
  );
}

test('a map that breaks leaves the screen around it', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // React logs the caught error here, besides the guard's own warning.
  vi.spyOn(console, 'error').mockReturnValue();
  render(<Screen />);
  expect(screen.getByText('Orders')).toBeDefined();
  expect(screen.getByText('No map')).toBeDefined();
});
