/*
 * Shows a title and a text as a page in the browser's window, then waits until its button is
 * pressed or the browser ends. The press calls a binding, which arrives here as an event of the
 * page's session.
 */
import type { Browser } from './browser';

/**
 * One pass, so the & of a new &#60; is not escaped again.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

// The program's own window tells why there is no program. Ends when staff have read it.
export async function showErrorPage(browser: Browser, title: string, text: string) {
  const html = `<!doctype html><html lang="tr"><meta charset="utf-8"><title>${escaped(title)}</title>
<style>
  body { margin: 0; min-height: 100vh; display: grid; place-content: center; background: #101316; color: #eef0f3;
    font: 16px Inter, "Segoe UI", system-ui, sans-serif }
  main { width: min(720px, 90vw) }
  pre { white-space: pre-wrap; overflow-wrap: anywhere; user-select: text; color: #b0b6bf; font: 13px monospace }
  button { font: inherit; font-weight: 600; padding: 12px 28px; border: 0; border-radius: 10px; background: #2a6be0;
    color: #fff }
</style>
<main><h1>${escaped(title)}</h1><pre>${escaped(text)}</pre><button autofocus onclick="dismiss('')">Tamam</button></main>`;

  // A browser that ends before it has a page gives its exit code here, and there is nothing to
  // wait for.
  const page = await Promise.race([browser.page, browser.ended]);
  if (typeof page === 'number') return;
  const dismissed = new Promise<void>((resolve) => {
    page.on('Runtime.bindingCalled', ({ name }) => {
      if (name === 'dismiss') resolve();
    });
  });
  // Without this the binding is gone after the navigation.
  await page.send('Runtime.enable');
  await page.send('Runtime.addBinding', { name: 'dismiss' });
  // Unencoded, the first # of a colour would cut the page off there.
  await page.send('Page.navigate', { url: `data:text/html;charset=utf-8,${encodeURIComponent(html)}` });
  await Promise.race([dismissed, browser.ended]);
}
