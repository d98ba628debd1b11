import { execFile } from 'node:child_process';
import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { promisify } from 'node:util';
import type { StringEncryption } from './shell';
import systemKeyScript from './system-key.mjs?raw';

const ALGORITHM = 'aes-256-gcm';
const IV_BYTES = 12;
const TAG_BYTES = 16;

// How long the start waits for a key store that is locked or doesn't answer. That of Windows asks nobody, but takes its time on
// an old computer that has just been switched on.
const KEY_WAIT_MS = process.platform === 'win32' ? 60_000 : 5_000;

// Encrypts with a key that the operating system keeps for us. Not available until `open` found one.
export class SystemEncryption implements StringEncryption {
  #key: Uint8Array | null = null;

  async open(readKey: () => Promise<Uint8Array> = systemKey): Promise<void> {
    try {
      this.#key = await readKey();
    } catch {
      console.warn('[main] the system keeps no key: nothing secret outlives this run');
    }
  }

  isAvailable() {
    return this.#key !== null;
  }

  encrypt(text: string) {
    const iv = randomBytes(IV_BYTES);
    const cipher = createCipheriv(ALGORITHM, this.#openKey(), iv);
    const encrypted = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
    return Buffer.concat([iv, cipher.getAuthTag(), encrypted]);
  }

  decrypt(bytes: Uint8Array) {
    const encrypted = bytes.subarray(IV_BYTES + TAG_BYTES);
    const decipher = createDecipheriv(ALGORITHM, this.#openKey(), bytes.subarray(0, IV_BYTES), {
      authTagLength: TAG_BYTES,
    });
    decipher.setAuthTag(bytes.subarray(IV_BYTES, IV_BYTES + TAG_BYTES));
    return Buffer.concat([decipher.update(encrypted), decipher.final()]).toString('utf8');
  }

  #openKey() {
    if (!this.#key) throw new Error('String encryption is not available');
    return this.#key;
  }
}

// A key store that waits for somebody to unlock it would hold up our event loop, and even our end. A process of its own
// can be ended at any time.
async function systemKey(): Promise<Uint8Array> {
  const script = ['--input-type=module', '--eval', systemKeyScript];
  const limits = { cwd: import.meta.dirname, timeout: KEY_WAIT_MS, killSignal: 'SIGKILL' } as const;
  const { stdout } = await promisify(execFile)(process.execPath, script, limits);
  return Buffer.from(stdout, 'hex');
}

export const secrets = new SystemEncryption();
