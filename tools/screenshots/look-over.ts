/*
 * Looks over the page on screen and returns what it finds as lines of text. The axe library goes
 * into the page first; then a script that runs there turns its violations into lines and adds its
 * own finds: a translation key shown raw, or a document wider or taller than the window.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';

/**
 * Found from this module's own place, whatever the working folder. Kept as source text, since it
 * has to run in the page.
 */
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/**
 * The names are axe's own rule ids; axe refuses to run with one that it doesn't know.
 */
const RULES = [
  'aria-allowed-attr',
  'aria-command-name',
  'aria-dialog-name',
  'aria-input-field-name',
  'aria-required-children',
  'aria-required-parent',
  'aria-toggle-field-name',
  'aria-valid-attr-value',
  'button-name',
  'color-contrast',
  'duplicate-id-aria',
  'image-alt',
  'label',
  'link-name',
  'nested-interactive',
  'select-name',
];

// As a text, since it runs in the page.
const LOOK_OVER = `(async () => {
  // Brands keep their own colours.
  const shown = { exclude: ['[role="img"]'] };
  const { violations } = await axe.run(shown, {
    runOnly: { type: 'rule', values: ${JSON.stringify(RULES)} },
    resultTypes: ['violations'],
  });
  const found = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, any }) => {
      const colours = any.find((check) => check.id === 'color-contrast')?.data;
      const why = colours ? ' ' + colours.contrastRatio + ' of ' + colours.expectedContrastRatio : '';
      return id + why + ': ' + html.replace(/ class="[^"]*"/g, '').slice(0, 160);
    }),
  );
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode.textContent.trim();
    if (/^[a-z][A-Za-z]+([.][A-Za-z_]+)+$/.test(text)) found.push('a key instead of its text: ' + text);
  }
  if (document.documentElement.scrollWidth > innerWidth) found.push('wider than the window');
  if (document.documentElement.scrollHeight > innerHeight) found.push('taller than the window');
  return found;
})()`;

// What somebody who sees badly, or works without a mouse, would miss on the screen as it stands; a line each.
export async function lookOver(page: Page): Promise<string[]> {
  // Has to come first: LOOK_OVER calls the global "axe" that this defines.
  await page.evaluate(axe);
  // Nodes that differ only in class, or after the 160 characters kept, give equal lines; the Set
  // leaves one of them.
  return [...new Set(await page.evaluate<string[]>(LOOK_OVER))];
}
