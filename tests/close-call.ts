import type { Page } from 'playwright-core';

const PRESSES_AGAIN_MS = 100;

// The call comes forward by itself and then hears no key for a while, so staff press again.
export async function closeCall(page: Page, caller: string) {
  const inFront = page
    .getByRole('dialog', { name: 'Gelen Arama' })
    .getByText(caller)
    .and(page.locator(':not(article *)'))
    .first();
  await inFront.waitFor();
  while (await inFront.isVisible()) {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(PRESSES_AGAIN_MS);
  }
}
