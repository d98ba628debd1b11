import { useSyncExternalStore } from 'react';
import { createThemeController } from './theme-controller';

// Merely naming the storage fails where the browser forbids it.
function openStorage() {
  try {
    return window.localStorage;
  } catch {
    return undefined;
  }
}

const controller = createThemeController({
  storage: openStorage(),
  matchMedia: window.matchMedia?.bind(window),
  root: document.documentElement,
});

export const startTheme = controller.start;
export const setThemeChoice = controller.setChoice;
export const currentTheme = controller.theme;

export const useThemeChoice = () => useSyncExternalStore(controller.subscribe, controller.choice);
export const useEffectiveTheme = () => useSyncExternalStore(controller.subscribe, controller.theme);
