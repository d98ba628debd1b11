// Runs before the first paint, so that a till set to light never shows a dark frame.
// From then on theme/theme.ts keeps the attribute.
(() => {
  let choice = null;
  try {
    // Storage keeps its former name until the screens have started once.
    choice = localStorage.getItem('dazazedere.theme') ?? localStorage.getItem('morvakale.theme');
  } catch {}

  let prefersLight = false;
  try {
    prefersLight = matchMedia('(prefers-color-scheme: light)').matches;
  } catch {}

  const isLight = choice === 'light' || (choice === 'system' && prefersLight);
  document.documentElement.dataset.theme = isLight ? 'light' : 'dark';
})();
