import { readStored, writeStored } from '@screens/base/device-storage';

const DEVICE_KEY = 'dazazedere.deviceId';
const SHORTEST = 8;

// Serves until the window closes where the browser stores nothing.
let newId: string | null = null;

// The same for this computer ever after: the cloud counts wrong PINs by it.
export function deviceId(): string {
  const stored = readStored(DEVICE_KEY);
  if (stored && stored.length >= SHORTEST) return stored;
  newId ??= randomId();
  writeStored(DEVICE_KEY, newId);
  return newId;
}

const randomId = () => `device-${crypto.randomUUID?.() ?? randomDigits()}`;

// For a page that came without encryption.
const randomDigits = () => Math.random().toString(36).slice(2).padEnd(12, '0');
