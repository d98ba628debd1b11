import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { isSameCloud } from '@service/app/cloud/cloud-address';
import type { StringEncryption } from '@shell/shell';

type Remembered = { refreshToken: string; serverUrl: string };

// Where a sign-in outlives the program: it keeps the refresh token, or nothing. Only the cloud that gave the token gets it
// back.
export type TokenVault = { load(serverUrl: string): string | null; save(session: Remembered | null): void };

const VAULT_FILE = 'session.vault';
const CLOUD_FILE = 'session.cloud';
// Stands for the address that a build carries: the next version may carry another one.
const BUILT_IN = 'built-in';

export function fileTokenVault(
  folder: string,
  encryption: StringEncryption,
  builtInUrl: string | null,
): TokenVault {
  const file = join(folder, VAULT_FILE);
  const cloudFile = join(folder, CLOUD_FILE);
  const empty = () => rmSync(file, { force: true });
  const nameOf = (serverUrl: string) => (serverUrl === builtInUrl ? BUILT_IN : serverUrl);
  const note = (serverUrl: string) => writeFileSync(cloudFile, nameOf(serverUrl));
  const knownCloud = () => (existsSync(cloudFile) ? readFileSync(cloudFile, 'utf8') : null);

  return {
    load(serverUrl) {
      if (serverUrl === '' || !encryption.isAvailable() || !existsSync(file)) return null;
      const cloud = knownCloud();
      // Earlier versions didn't note it.
      if (cloud === null) note(serverUrl);
      else if (cloud !== nameOf(serverUrl) && !isSameCloud(cloud, serverUrl)) return null;
      const encrypted = readFileSync(file);
      try {
        return encryption.decrypt(encrypted) || null;
      } catch {
        empty();
        return null;
      }
    },

    save(session) {
      if (!session || !encryption.isAvailable()) return empty();
      if (knownCloud() !== nameOf(session.serverUrl)) {
        // Whenever the program dies, no token stands beside the name of another cloud.
        empty();
        note(session.serverUrl);
      }
      writeFileSync(file, encryption.encrypt(session.refreshToken), { mode: 0o600 });
    },
  };
}
