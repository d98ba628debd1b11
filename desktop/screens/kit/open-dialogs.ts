import { useEffect } from 'react';

let openDialogs = 0;

// Shortcuts that work in the whole window rest while a dialog or a sheet lies over it.
export const isDialogOpen = () => openDialogs > 0;

export function useCountedDialog(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return;
    openDialogs += 1;
    return () => {
      openDialogs -= 1;
    };
  }, [isOpen]);
}
