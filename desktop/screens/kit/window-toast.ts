import type { ShowToast, ToastVariant } from '@screens/base/show-toast';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import { useCallback, useEffect } from 'react';

let show: ShowToast = () => {};

// Errors of a screen that has closed: whoever pressed hears of them wherever they are by then.
export const showInWindow: ShowToast = (...toast) => show(...toast);

// A refusal, and what else staff must know, stands where they pressed. Whoever has left that place hears the same in the
// window.
export function useTellWherever() {
  const isOnScreen = useIsOnScreen();
  return useCallback(
    (text: string, tellHere: () => void, variant: ToastVariant = 'err') => {
      if (isOnScreen.current) tellHere();
      else showInWindow(text, variant);
    },
    [isOnScreen],
  );
}

// The frame lends its own toast, which no change of screen closes.
export function useWindowToast(showToast: ShowToast) {
  useEffect(() => {
    show = showToast;
    return () => {
      show = () => {};
    };
  }, [showToast]);
}
