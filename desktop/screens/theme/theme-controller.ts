/*
 * Keeps the chosen theme, resolves it to dark or light and writes that to the root's data-theme
 * attribute. A choice is stored and applied first and then told to the subscribers; a change of
 * the system's preference takes the same path, but only while the choice is 'system'. Nothing is
 * applied until start or setChoice is called, and start returns the function that stops following
 * the system.
 */
import { readStored, writeStored } from '@screens/base/device-storage';

export const THEME_CHOICES = ['dark', 'light', 'system'] as const;
export type ThemeChoice = (typeof THEME_CHOICES)[number];
export type Theme = 'dark' | 'light';

const THEME_KEY = 'dazazedere.theme';
const PREFERS_LIGHT = '(prefers-color-scheme: light)';

type ThemeSurroundings = {
  matchMedia?: (query: string) => MediaQueryList;
  root: HTMLElement;
};

export function createThemeController({ matchMedia, root }: ThemeSurroundings) {
  const systemPreference = matchMedia?.(PREFERS_LIGHT);
  let choice = storedChoice();
  let listeners: readonly (() => void)[] = [];

  function theme(): Theme {
    // Without matchMedia there is no preference to read, so 'system' comes out as dark.
    if (choice === 'system') return systemPreference?.matches ? 'light' : 'dark';
    return choice;
  }

  function apply() {
    root.dataset.theme = theme();
  }

  function applyAndTell() {
    apply();
    for (const listener of listeners) listener();
  }

  function followSystem() {
    if (choice === 'system') applyAndTell();
  }

  return {
    choice: () => choice,
    theme,

    start() {
      choice = storedChoice();
      apply();
      systemPreference?.addEventListener('change', followSystem);
      return () => systemPreference?.removeEventListener('change', followSystem);
    },

    setChoice(next: ThemeChoice) {
      choice = next;
      writeStored(THEME_KEY, next);
      applyAndTell();
    },

    subscribe(listener: () => void) {
      // The list is replaced, not changed in place, so a listener may unsubscribe while
      // applyAndTell is still looping over it.
      listeners = [...listeners, listener];
      return () => {
        listeners = listeners.filter((other) => other !== listener);
      };
    },
  };
}

function storedChoice(): ThemeChoice {
  const stored = readStored(THEME_KEY);
  // Null and unknown values such as 'red' end up as dark.
  return stored === 'light' || stored === 'system' ? stored : 'dark';
}
