/*
 * Checks encryption with keys handed in directly, and the start without any key store.
 */
import { randomBytes } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { SystemEncryption } from './string-encryption';

async function encryptionWith(key: Uint8Array) {
  const encryption = new SystemEncryption();
  await encryption.open(async () => key);
  return encryption;
}

test('an encrypted text can be read with the same key only, and only unchanged', async () => {
  const encryption = await encryptionWith(randomBytes(32));
  const encrypted = encryption.encrypt('yenileme anahtarı');

  expect(encrypted.toString()).not.toContain('yenileme');
  expect(encryption.decrypt(encrypted)).toBe('yenileme anahtarı');
  const stranger = await encryptionWith(randomBytes(32));
  expect(() => stranger.decrypt(encrypted)).toThrow();
  // The IV and the tag take the first 28 bytes, so the last one belongs to the encrypted text. One
  // flipped bit there no longer fits the tag, and `final` throws.
  encrypted[encrypted.length - 1]! ^= 1;
  expect(() => encryption.decrypt(encrypted)).toThrow();
});

test.skipIf(process.platform !== 'linux')('a computer without a key store has no encryption', async () => {
  // The process that reads the key inherits this environment and finds no key store; `open` then
  // warns instead of rejecting.
  vi.stubEnv('DBUS_SESSION_BUS_ADDRESS', 'unix:path=/nowhere');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const encryption = new SystemEncryption();

  await encryption.open();

  expect(encryption.isAvailable()).toBe(false);
  expect(() => encryption.encrypt('gizli')).toThrow('not available');
  warn.mockRestore();
  vi.unstubAllEnvs();
});
