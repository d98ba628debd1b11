import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { SettingsStore } from '@service/app/settings/settings-store';
import { openLocalDb } from '@service/local-db';

// The address of the practice printer in its restaurant's network.
export const PRACTICE_PRINTER = { host: '192.168.1.50', port: 9100 };

// For `practice-service`: which port of this computer stands behind that address.
export const practicePrinters = (port: number) =>
  JSON.stringify({ [`${PRACTICE_PRINTER.host}:${PRACTICE_PRINTER.port}`]: port });

export const noEncryption = {
  isAvailable: () => false,
  encrypt: () => new Uint8Array(),
  decrypt: () => '',
};

// What staff would set up on a new till, before its first start.
export function storePracticeSettings(dataFolder: string, cloudAddress: string) {
  mkdirSync(dataFolder, { recursive: true });
  const db = openLocalDb(join(dataFolder, 'dazazedere.db'));
  const settings = new SettingsStore(db, noEncryption, null);
  const stored = settings.get();
  settings.set({
    ...stored,
    serverUrl: cloudAddress,
    printer: { ...stored.printer, transport: 'network', ...PRACTICE_PRINTER },
  });
  db.close();
}

// Only the address: everything else on this computer's till stays as staff have set it.
export function storeCloudAddress(dataFolder: string, cloudAddress: string) {
  mkdirSync(dataFolder, { recursive: true });
  const db = openLocalDb(join(dataFolder, 'dazazedere.db'));
  db.prepare("INSERT OR REPLACE INTO settings (key, value_json) VALUES ('serverUrl', ?)").run(
    JSON.stringify(cloudAddress),
  );
  db.close();
}
