/*
 * Remembers on this device whether the quick settings bar is hidden: '1' means hidden, no entry
 * means shown.
 */
import { deviceStorage } from '@screens/base/device-storage';
import { useState } from 'react';

export const QUICKBAR_HIDDEN_KEY = 'dazazedere.quickbarHidden';

export function readQuickbarHidden(storage = deviceStorage()): boolean {
  try {
    return storage?.getItem(QUICKBAR_HIDDEN_KEY) === '1';
  } catch {
    // Storage that is absent or throws counts as shown, so the bar stays reachable.
    return false;
  }
}

export function writeQuickbarHidden(isHidden: boolean, storage = deviceStorage()) {
  try {
    if (isHidden) storage?.setItem(QUICKBAR_HIDDEN_KEY, '1');
    else storage?.removeItem(QUICKBAR_HIDDEN_KEY);
  } catch (error) {
    console.warn('[quickbar] preference not saved', error);
  }
}

export function useQuickbarHidden() {
  const [isHidden, setIsHidden] = useState(() => readQuickbarHidden());

  function hide(next: boolean) {
    // Set first: a failed write loses only the memory of it.
    setIsHidden(next);
    writeQuickbarHidden(next);
  }

  return [isHidden, hide] as const;
}
