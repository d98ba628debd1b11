import { useLayoutEffect } from 'react';

let openDialogs = 0;

// Shortcuts that work in the whole window rest while a dialog or a sheet lies over it.
export const isDialogOpen = () => openDialogs > 0;

function count(change: 1 | -1) {
  openDialogs += change;
  // For the style sheet: toasts keep out of a dialog's way.
  document.documentElement.toggleAttribute('data-dialog', isDialogOpen());
}

export function useCountedDialog(isOpen: boolean) {
  useLayoutEffect(() => {
    if (!isOpen) return;
    count(1);
    return () => count(-1);
  }, [isOpen]);
}
