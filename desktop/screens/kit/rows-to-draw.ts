import { useDeferredValue } from 'react';

// Hardly a row is lower, once the head of its screen has taken its place.
const ROW_PX = 70;

// How many rows of a long list to draw: another search shows at once what fits into the window, and the others follow; so
// does a list that opens. Null: the list isn't read yet.
export function useRowsToDraw(search: string | null): number {
  const rowsInSight = Math.ceil(window.innerHeight / ROW_PX);
  return useDeferredValue(search, null) === search ? Number.POSITIVE_INFINITY : rowsInSight;
}
