import { useEffect, useRef } from 'react';

// For answers that come later: whether whoever asked can still see this.
export function useIsOnScreen() {
  const isOnScreen = useRef(false);
  useEffect(() => {
    isOnScreen.current = true;
    return () => {
      isOnScreen.current = false;
    };
  }, []);
  return isOnScreen;
}
