import { useDeferredValue } from 'react';

const ROWS_IN_SIGHT = 20;

// How many rows of a long list to draw: another search shows at once what fits into the window, and the others follow.
export function useRowsToDraw(search: string): number {
  return useDeferredValue(search) === search ? Number.POSITIVE_INFINITY : ROWS_IN_SIGHT;
}
