// With these a browser opens something of its own: another window, its settings, its tools, its search bar. Editing, zoom,
// full screen and reload keep working.
const WITH_CONTROL = new Set('defghjklnopstuw');
const WITH_CONTROL_AND_SHIFT = new Set([...'abcgijmnotw', 'delete']);
const ALONE = new Set(['F1', 'F3', 'F6', 'F7', 'F12']);

function opensBrowser({ key, ctrlKey, metaKey, shiftKey }: KeyboardEvent): boolean {
  if (!ctrlKey && !metaKey) return ALONE.has(key) || (shiftKey && key === 'Escape');
  return (shiftKey ? WITH_CONTROL_AND_SHIFT : WITH_CONTROL).has(key.toLowerCase());
}

export function refuseBrowserKeys() {
  window.addEventListener('keydown', (event) => {
    if (opensBrowser(event)) event.preventDefault();
  });
  // A browser's menu offers to go back, to save the page, to look inside it.
  window.addEventListener('contextmenu', (event) => event.preventDefault());
}
