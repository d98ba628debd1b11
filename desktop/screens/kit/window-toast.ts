import type { ShowToast } from '@screens/base/show-toast';
import { useEffect } from 'react';

let show: ShowToast = () => {};

// Errors of a screen that has closed: whoever pressed hears of them wherever they are by then.
export const showInWindow: ShowToast = (...toast) => show(...toast);

// The frame lends its own toast, which no change of screen closes.
export function useWindowToast(showToast: ShowToast) {
  useEffect(() => {
    show = showToast;
    return () => {
      show = () => {};
    };
  }, [showToast]);
}
