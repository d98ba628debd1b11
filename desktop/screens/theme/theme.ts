/*
 * Creates one controller on import and shares its functions and two hooks with the screens. The
 * import alone applies no theme: startTheme has to be called for that.
 */
import { useSyncExternalStore } from 'react';
import { createThemeController } from './theme-controller';

const controller = createThemeController({
  matchMedia: window.matchMedia?.bind(window),
  root: document.documentElement,
});

export const startTheme = controller.start;
export const setThemeChoice = controller.setChoice;
export const currentTheme = controller.theme;

export const useThemeChoice = () => useSyncExternalStore(controller.subscribe, controller.choice);
export const useEffectiveTheme = () => useSyncExternalStore(controller.subscribe, controller.theme);
