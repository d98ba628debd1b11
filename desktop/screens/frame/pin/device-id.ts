import { deviceStorage } from '../device-storage';

const DEVICE_KEY = 'dazazedere.deviceId';
const SHORTEST = 8;

// Serves until the window closes where the browser keeps nothing.
let memoryDeviceId: string | null = null;

// The same for this computer ever after: the cloud counts wrong PINs by it.
export function deviceId(): string {
  try {
    const storage = deviceStorage() as Storage;
    const stored = storage.getItem(DEVICE_KEY);
    if (stored && stored.length >= SHORTEST) return stored;
    const id = randomId();
    storage.setItem(DEVICE_KEY, id);
    return id;
  } catch {
    memoryDeviceId ??= randomId();
    return memoryDeviceId;
  }
}

const randomId = () => `device-${crypto.randomUUID?.() ?? randomDigits()}`;

// For a page that came without encryption.
const randomDigits = () => Math.random().toString(36).slice(2).padEnd(12, '0');
