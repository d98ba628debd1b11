import { useDeferredValue } from 'react';

const ROWS_IN_SIGHT = 20;

// How many rows of a long list to draw: another search shows at once what fits into the window, and the others follow; so
// does a list that opens. Null: the list isn't read yet.
export function useRowsToDraw(search: string | null): number {
  return useDeferredValue(search, null) === search ? Number.POSITIVE_INFINITY : ROWS_IN_SIGHT;
}
