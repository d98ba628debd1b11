import type { View } from '@screens/base/views/view';
import { focusPlace } from '@screens/kit/focus';
import { useEffect } from 'react';

const barOfScreen = () => document.querySelector('header');

// After a change of view the first Tab goes on in the new screen, below its bar, and Shift+Tab in the bar. Until then the
// focus stays where it is; where the screen has taken it, or staff have pressed something, Tab goes on from there.
export function useFirstTab(view: View) {
  useEffect(() => {
    const focused = document.activeElement;
    if (focused !== document.body && !barOfScreen()?.contains(focused)) return;
    const waiting = new AbortController();
    const end = () => waiting.abort();
    function hear({ key }: KeyboardEvent) {
      if (key !== 'Tab') return;
      // The browser then takes the step from here.
      focusPlace(barOfScreen()?.nextElementSibling);
      end();
    }
    const { signal } = waiting;
    window.addEventListener('keydown', hear, { signal });
    window.addEventListener('focusin', end, { signal });
    window.addEventListener('pointerdown', end, { signal });
    return end;
  }, [view]);
}
