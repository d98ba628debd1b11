/*
 * Holds one toast for a screen and takes it away after its time. While the screen is on, a new
 * message replaces the old one and restarts the timer; after that, only errors go on, through
 * showInWindow.
 */
import type { ToastVariant } from '@screens/base/show-toast';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import { useCallback, useEffect, useRef, useState } from 'react';
import { showInWindow } from './window-toast';

export const TOAST_MS = 3000;

export type ToastMessage = { message: string; variant: ToastVariant };

export function useToast() {
  const [toast, setToast] = useState<ToastMessage | null>(null);
  const isOnScreen = useIsOnScreen();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const showToast = useCallback(
    (message: string, variant: ToastVariant = 'ok', durationMs = TOAST_MS) => {
      if (!isOnScreen.current) {
        if (variant === 'err') showInWindow(message, variant, durationMs);
        return;
      }
      // Otherwise a toast shown at 2000 ms would vanish at 3000 ms, with the timer of one shown at
      // 0 ms.
      clearTimeout(timer.current);
      setToast({ message, variant });
      timer.current = setTimeout(() => setToast(null), durationMs);
    },
    [isOnScreen],
  );

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      // A screen that waits in the background must not come back with an old message.
      setToast(null);
    },
    [],
  );

  return { toast, showToast };
}
