/*
 * Tells whether the window has focus, asking the document again at each focus or blur event.
 */
import { useSyncExternalStore } from 'react';

function followFocus(hear: () => void) {
  window.addEventListener('focus', hear);
  window.addEventListener('blur', hear);
  return () => {
    window.removeEventListener('focus', hear);
    window.removeEventListener('blur', hear);
  };
}

export const useWindowFocused = () => useSyncExternalStore(followFocus, () => document.hasFocus());
