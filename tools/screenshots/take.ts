import { setTimeout as sleep } from 'node:timers/promises';
import type { Dazazedere } from '@bridge/contract';
import type { Program } from '../../practice/program';
import { PRACTICE_USER } from '../../practice-cloud/core/accounts';
import { lookOver } from './look-over';
import type { Step } from './scene';

declare const dazazedere: Dazazedere;
declare const localStorage: { clear: () => void; setItem: (key: string, value: string) => void };

const SIZES = [
  { width: 1520, height: 860 },
  { width: 1366, height: 768 },
  { width: 960, height: 600 },
] as const;

const STEP_MS = 30_000;
// Until what came or moved has settled.
const SETTLE_MS = 500;

// Presses and types one thing after the other, as staff would, each by the text or name that it has on screen.
async function take(program: Program, step: Step) {
  const { page } = program;
  if (typeof step === 'function') return void (await step(program));
  const [, field, text] = /^([^=]+)=(.*)$/s.exec(step) ?? [];
  if (field !== undefined && text !== undefined) {
    const named = page
      .getByRole('textbox', { name: field })
      .or(page.getByRole('combobox', { name: field }))
      .or(page.getByPlaceholder(field));
    return void (await named.first().fill(text, { timeout: STEP_MS }));
  }
  const name = { name: step, exact: true };
  const control = page.getByRole('button', name).or(page.getByRole('switch', name));
  const words = page.getByText(step, { exact: true });
  await control.or(words).first().waitFor({ timeout: STEP_MS });
  const pressed = (await control.count()) > 0 ? control : words;
  await pressed.first().click({ timeout: STEP_MS });
}

export async function signIn({ page }: Program) {
  await page.evaluate(({ username, password }) => {
    // What an earlier picture has chosen is forgotten.
    localStorage.clear();
    localStorage.setItem('dazazedere.theme', 'system');
    return dazazedere.session.login(username, password);
  }, PRACTICE_USER);
}

// Saves what the window shows after these steps in both themes and three sizes, as PATH-dark-1520.png … Where it
// can't go on, PATH-stuck.png shows why. Answers what is wrong on that screen.
export async function takePictures(
  program: Program,
  path: string,
  steps: readonly Step[],
): Promise<string[]> {
  const { page } = program;
  await page.setViewportSize(SIZES[0]);
  await page.emulateMedia({ colorScheme: 'dark' });
  await page.reload();
  try {
    for (const step of steps) await take(program, step);
  } catch (error) {
    await page.screenshot({ path: `${path}-stuck.png` });
    throw error;
  }
  await page.waitForLoadState('networkidle', { timeout: SETTLE_MS }).catch(() => {});
  const wrong = new Set<string>();
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({ colorScheme });
    for (const size of SIZES) {
      await page.setViewportSize(size);
      await sleep(SETTLE_MS);
      await page.screenshot({ path: `${path}-${colorScheme}-${size.width}.png`, animations: 'disabled' });
    }
    for (const found of await lookOver(page)) wrong.add(`${colorScheme}: ${found}`);
  }
  return [...wrong];
}
