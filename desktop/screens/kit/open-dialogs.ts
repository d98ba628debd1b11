import { useLayoutEffect } from 'react';

let openDialogs = 0;

// Shortcuts that work in the whole window rest while a dialog or a sheet lies over it. `besides`: so many don't count.
export const isDialogOpen = (besides = 0) => openDialogs > besides;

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
