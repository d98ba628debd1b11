import { migrateLegacyStorageKeys } from '@shared/domain/screens/storage-keys';

// Merely naming the storage fails where the browser forbids it.
export function deviceStorage(): Storage | null {
  try {
    return window.localStorage;
  } catch {
    return null;
  }
}

export function readStored(key: string): string | null {
  try {
    return deviceStorage()?.getItem(key) ?? null;
  } catch {
    return null;
  }
}

// Null for what is missing and for what is no JSON; its reader still checks what it holds.
export function readStoredJson(key: string): unknown {
  try {
    return JSON.parse(readStored(key) ?? 'null');
  } catch {
    return null;
  }
}

// A full or closed storage costs the memory of a choice, not the choice.
export function writeStored(key: string, value: string) {
  try {
    deviceStorage()?.setItem(key, value);
  } catch {}
}

export function forgetStored(key: string) {
  try {
    deviceStorage()?.removeItem(key);
  } catch {}
}

// Whoever reads a stored choice comes by this file, and so finds it under its present name.
migrateLegacyStorageKeys(deviceStorage());
