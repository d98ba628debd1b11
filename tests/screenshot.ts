import type { Dazazedere } from '@bridge/contract';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import type { Program } from './program';

declare const dazazedere: Dazazedere;

const SIZES = [
  { width: 1520, height: 860 },
  { width: 960, height: 600 },
];

// Presses one thing after the other, as staff would, each by the text or name that it has on screen.
async function press({ page }: Program, steps: readonly string[]) {
  for (const step of steps) {
    const named = page.getByRole('button', { name: step, exact: true });
    await named
      .or(page.getByText(step, { exact: true }))
      .first()
      .click();
  }
}

// Saves what the window shows after these steps in both themes and at both ends of its size, as NAME-dark-1520.png …
export async function saveScreenshots(program: Program, name: string, steps: readonly string[]) {
  const { page } = program;
  await page.evaluate(
    ({ username, password }) => dazazedere.session.login(username, password),
    PRACTICE_USER,
  );
  const files: string[] = [];
  for (const theme of ['dark', 'light']) {
    await page.setViewportSize(SIZES[0] as (typeof SIZES)[number]);
    await page.evaluate((choice) => localStorage.setItem('dazazedere.theme', choice), theme);
    await page.reload();
    await press(program, steps);
    for (const size of SIZES) {
      await page.setViewportSize(size);
      // Until nothing is being fetched or moves any more.
      await page.waitForLoadState('networkidle');
      const path = `${name}-${theme}-${size.width}.png`;
      await page.screenshot({ path, animations: 'disabled' });
      files.push(path);
    }
  }
  return files;
}
