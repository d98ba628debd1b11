import { useLayoutEffect, useRef } from 'react';

// For answers that take a while: they meet what is on screen by then, not what was there at the press.
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
