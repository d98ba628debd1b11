export const THEME_CHOICES = ['dark', 'light', 'system'] as const;
export type ThemeChoice = (typeof THEME_CHOICES)[number];
export type Theme = 'dark' | 'light';

const THEME_KEY = 'dazazedere.theme';
const PREFERS_LIGHT = '(prefers-color-scheme: light)';

type ThemeSurroundings = {
  storage?: Pick<Storage, 'getItem' | 'setItem'>;
  matchMedia?: (query: string) => MediaQueryList;
  root: HTMLElement;
};

export function createThemeController({ storage, matchMedia, root }: ThemeSurroundings) {
  const systemPreference = matchMedia?.(PREFERS_LIGHT);
  let choice = storedChoice(storage);
  let listeners: readonly (() => void)[] = [];

  function theme(): Theme {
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
      choice = storedChoice(storage);
      apply();
      systemPreference?.addEventListener('change', followSystem);
      return () => systemPreference?.removeEventListener('change', followSystem);
    },

    setChoice(next: ThemeChoice) {
      choice = next;
      try {
        storage?.setItem(THEME_KEY, next);
      } catch {
        // A full or closed storage costs the memory of the choice, not the choice.
      }
      applyAndTell();
    },

    subscribe(listener: () => void) {
      listeners = [...listeners, listener];
      return () => {
        listeners = listeners.filter((other) => other !== listener);
      };
    },
  };
}

function storedChoice(storage: ThemeSurroundings['storage']): ThemeChoice {
  try {
    const stored = storage?.getItem(THEME_KEY);
    return stored === 'light' || stored === 'system' ? stored : 'dark';
  } catch {
    return 'dark';
  }
}
