import type { Dazazedere } from '@bridge/contract';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import type { Program } from './program';

declare const dazazedere: Dazazedere;

// As the practice restaurant's owner, who then sees the launcher.
export async function signIn({ page }: Program) {
  await page.evaluate(
    ({ username, password }) => dazazedere.session.login(username, password),
    PRACTICE_USER,
  );
  await page.reload();
}
