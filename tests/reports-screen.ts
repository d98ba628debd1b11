/*
 * Opens the reports and gives back readers for figures by their label, rows by the text of a cell,
 * and exported files as text. The save dialog is replaced in the page, so an export lands in
 * `files` there; `file` takes it out and empties the store, which keeps the next export from being
 * mistaken for this one.
 */
import type { Page } from 'playwright-core';
import { soon } from './soon';

// Files go into the page instead of to a disk.
const SAVE_IN_PAGE = `
  files = {};
  showSaveFilePicker = async ({ suggestedName: name }) => ({
    name,
    createWritable: async () => ({
      write: async (bytes) => { files[name] = new TextDecoder().decode(bytes); },
      close: async () => {},
    }),
  });`;

// What staff read off the reports, and save of them.
export async function openReports(page: Page) {
  await page.getByText('Raporlar', { exact: true }).first().click();
  await page.evaluate(SAVE_IN_PAGE);

  const exportButton = page.getByRole('button', { name: 'Dışa Aktar' });
  // Until then the tab still loads.
  const loaded = () => exportButton.and(page.locator(':enabled')).waitFor();

  const figure = (label: string) =>
    page
      .locator('dl')
      .filter({ has: page.getByText(label, { exact: true }) })
      .locator('dd > span')
      .first()
      .innerText();

  return {
    loaded,
    figure,
    figures: (...labels: string[]) => Promise.all(labels.map(figure)),

    async open(tab: string) {
      await page.getByRole('tab', { name: tab, exact: true }).click();
      await loaded();
    },

    // Doesn't wait: no matching row gives an empty list, and several give their cells in one list.
    row: (name: string | RegExp) =>
      page
        .getByRole('row')
        .filter({ has: page.getByText(name, { exact: true }) })
        .getByRole('cell')
        .allInnerTexts(),

    async file(kind: 'CSV' | 'Excel (.xlsx)'): Promise<string> {
      await exportButton.click();
      await page.getByRole('menuitem', { name: kind }).click();
      return soon(async () => {
        const text = await page.evaluate<string | undefined>('Object.values(files)[0]');
        // An empty text counts as no file yet.
        if (!text) throw new Error(`no file ${kind}`);
        await page.evaluate('files = {}');
        return text;
      });
    },
  };
}
