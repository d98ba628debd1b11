/*
 * Checks that the boot script, which sets the theme for the first paint, and the controller, which
 * takes over afterwards, come to the same theme from the same storage and system preference. The
 * script is imported as raw text and run by hand, so each test can give it a storage and a
 * preference of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import bootScript from '../public/theme-boot.js?raw';
import { createThemeController } from './theme-controller';

const root = document.documentElement;

function fakeSystem(prefersLight: boolean) {
  // One object is handed out for every query and changed in place, so the controller, which asks
  // for it just once, sees the new value of matches.
  const query = Object.assign(new EventTarget(), { matches: prefersLight });
  return {
    matchMedia: () => query as unknown as MediaQueryList,
    change(light: boolean) {
      query.matches = light;
      query.dispatchEvent(new Event('change'));
    },
  };
}

function boot(storage: Pick<Storage, 'getItem'>, prefersLight: boolean) {
  // The two names become parameters of the function, which hide the globals of the same name from
  // the script.
  new Function('localStorage', 'matchMedia', bootScript)(storage, fakeSystem(prefersLight).matchMedia);
  return root.dataset.theme;
}

beforeEach(() => {
  localStorage.clear();
  delete root.dataset.theme;
});
afterEach(() => {
  vi.restoreAllMocks();
});

test.each([
  { stored: null, prefersLight: true, theme: 'dark' },
  { stored: 'light', prefersLight: false, theme: 'light' },
  { stored: 'system', prefersLight: true, theme: 'light' },
  { stored: 'system', prefersLight: false, theme: 'dark' },
  { stored: '', prefersLight: true, theme: 'dark' },
  { stored: 'red', prefersLight: true, theme: 'dark' },
])(
  'with "$stored" stored and a light system: $prefersLight, the window starts and stays $theme',
  ({ stored, prefersLight, theme }) => {
    if (stored !== null) localStorage.setItem('dazazedere.theme', stored);
    expect(boot(localStorage, prefersLight)).toBe(theme);

    // The attribute still holds what the script has set, so this shows that the controller doesn't
    // change it on starting.
    createThemeController({ matchMedia: fakeSystem(prefersLight).matchMedia, root }).start();
    expect(root.dataset.theme).toBe(theme);
  },
);

test('the first paint knows the former key, as long as there is no newer one', () => {
  localStorage.setItem('morvakale.theme', 'light');
  expect(boot(localStorage, false)).toBe('light');
  localStorage.setItem('dazazedere.theme', '');
  expect(boot(localStorage, false)).toBe('dark');
});

test('a storage that cannot be read means dark, and a choice still works', () => {
  const broken = () => {
    throw new Error('denied');
  };
  expect(boot({ getItem: broken }, true)).toBe('dark');
  vi.spyOn(window, 'localStorage', 'get').mockImplementation(broken);
  // No matchMedia is given, so the controller also has to manage without a system preference.
  const theme = createThemeController({ root });
  theme.start();
  theme.setChoice('light');
  expect(root.dataset.theme).toBe('light');
});

test('only the choice "system" follows the system, and tells who listens', () => {
  const system = fakeSystem(true);
  const theme = createThemeController({ matchMedia: system.matchMedia, root });
  const heard: string[] = [];
  theme.start();
  theme.subscribe(() => heard.push(theme.theme()));

  system.change(false);
  theme.setChoice('system');
  system.change(true);
  theme.setChoice('light');
  system.change(false);
  // The first change goes unheard because the choice is still dark. Choosing 'system' then tells
  // 'dark', the change to light tells 'light', and choosing 'light' tells 'light' again although
  // the theme stays the same. The last change is no longer followed.
  expect(heard).toEqual(['dark', 'light', 'light']);
  expect(localStorage.getItem('dazazedere.theme')).toBe('light');
});
