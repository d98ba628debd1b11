import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { StringEncryption } from '@shell/shell';

// Where a sign-in outlives the program: it keeps the refresh token, or nothing.
export type TokenVault = { load(): string | null; save(token: string | null): void };

const VAULT_FILE = 'session.vault';

export function fileTokenVault(folder: string, encryption: StringEncryption): TokenVault {
  const file = join(folder, VAULT_FILE);
  const empty = () => rmSync(file, { force: true });

  return {
    load() {
      if (!encryption.isAvailable() || !existsSync(file)) return null;
      const encrypted = readFileSync(file);
      try {
        return encryption.decrypt(encrypted) || null;
      } catch {
        empty();
        return null;
      }
    },

    save(token) {
      if (token === null || !encryption.isAvailable()) empty();
      else writeFileSync(file, encryption.encrypt(token), { mode: 0o600 });
    },
  };
}
