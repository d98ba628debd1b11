/*
 * Holds back a changing text until it has stood still for 300 ms; a change before that restarts
 * the wait.
 */
import { useEffect, useState } from 'react';

const SEARCH_DEBOUNCE_MS = 300;

// The value that staff have stopped at.
export function useDebounced(value: string): string {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), SEARCH_DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [value]);
  return settled;
}
