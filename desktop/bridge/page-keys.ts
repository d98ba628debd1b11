import { foldTr } from '@shared/domain/text/fold-tr';

// With these a browser opens something of its own: another window, its settings, its tools, its search bar. Or it loads the
// page anew, and what staff have typed is gone. Editing, zoom and full screen keep working.
const WITH_CONTROL = new Set([...'defghjklnoprstuw', 'f4', 'f5']);
const WITH_CONTROL_AND_SHIFT = new Set([...'abcgijmnortw', 'delete', 'f5']);
const ALONE = new Set(['F1', 'F3', 'F5', 'F6', 'F7', 'F12', 'BrowserRefresh']);

function isBrowsers({ key, ctrlKey, metaKey, shiftKey }: KeyboardEvent): boolean {
  if (!ctrlKey && !metaKey) return ALONE.has(key) || (shiftKey && key === 'Escape');
  // A Turkish keyboard says "İ" or "ı" where the browser goes by the key itself.
  return (shiftKey ? WITH_CONTROL_AND_SHIFT : WITH_CONTROL).has(foldTr(key));
}

export function refuseBrowserKeys() {
  // Before any part of the page, some of which keep their keys to themselves.
  const capture = true;
  window.addEventListener('keydown', (event) => isBrowsers(event) && event.preventDefault(), { capture });
  // A browser's menu offers to go back, to save the page, to look inside it.
  window.addEventListener('contextmenu', (event) => event.preventDefault());
}
