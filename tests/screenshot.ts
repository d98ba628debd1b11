import type { Dazazedere } from '@bridge/contract';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import type { Program } from './program';

declare const dazazedere: Dazazedere;

const SIZES = [
  { width: 1520, height: 860 },
  { width: 1366, height: 768 },
  { width: 960, height: 600 },
];

const STEP_MS = 5000;
const SETTLE_MS = 2000;

// Presses and types one thing after the other, as staff would, each by the text or name that it has on screen.
async function take({ page }: Program, steps: readonly string[]) {
  for (const step of steps) {
    const [, field, text] = /^([^=]+)=(.*)$/s.exec(step) ?? [];
    if (field !== undefined && text !== undefined) {
      const named = page
        .getByRole('textbox', { name: field })
        .or(page.getByRole('combobox', { name: field }))
        .or(page.getByPlaceholder(field));
      await named.first().fill(text, { timeout: STEP_MS });
      continue;
    }
    const name = { name: step, exact: true };
    const control = page.getByRole('button', name).or(page.getByRole('switch', name));
    const words = page.getByText(step, { exact: true });
    await control.or(words).first().waitFor({ timeout: STEP_MS });
    const pressed = (await control.count()) > 0 ? control : words;
    await pressed.first().click({ timeout: STEP_MS });
  }
}

// Saves what the window shows after these steps in both themes and three sizes, as NAME-dark-1520.png … Where it
// can't go on, NAME-stuck.png shows why.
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
    try {
      await take(program, steps);
    } catch (error) {
      await page.screenshot({ path: `${name}-stuck.png` });
      throw error;
    }
    for (const size of SIZES) {
      await page.setViewportSize(size);
      // Until everything has come; couriers who drive bring something new every second.
      await page.waitForLoadState('networkidle', { timeout: SETTLE_MS }).catch(() => {});
      const path = `${name}-${theme}-${size.width}.png`;
      await page.screenshot({ path, animations: 'disabled' });
      files.push(path);
    }
  }
  return files;
}
