/*
 * Keeps the device's settings as rows of a database table, one row per top-level block with its
 * value as JSON. Reading and writing pass through the same sanitizing, and the caller ID token is
 * concealed on its way into the table and revealed on its way out.
 */
import { EventEmitter } from 'node:events';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { StringEncryption } from '@shell/shell';
import { CallerIdToken } from './caller-id-token';
import { sanitizeSettings } from './settings-rules';

// Nothing is kept in memory, so that a changed setting holds from its next use on.
export class SettingsStore extends EventEmitter<{ changed: [DeviceSettings] }> {
  readonly #db: LocalDb;
  readonly #callerIdToken: CallerIdToken;
  readonly #builtInUrl: string | null;

  constructor(db: LocalDb, encryption: StringEncryption, builtInUrl: string | null) {
    super();
    this.#db = db;
    this.#callerIdToken = new CallerIdToken(encryption);
    this.#builtInUrl = builtInUrl;
  }

  get(): DeviceSettings {
    const stored = this.#storedBlocks();
    // Sanitized last, so that odd rows and the revealed token are covered too. A built-in URL wins
    // over the stored one; only null lets the stored one through.
    return sanitizeSettings({
      ...stored,
      serverUrl: this.#builtInUrl ?? stored.serverUrl,
      callerId: this.#callerIdToken.reveal(stored.callerId),
    });
  }

  set(next: unknown): DeviceSettings {
    const settings = sanitizeSettings(next);
    // Concealing is also given the token as it is stored now, so this has to run before the
    // transaction replaces that row.
    const callerId = this.#callerIdToken.conceal(settings.callerId, this.#storedBlocks().callerId);

    const write = this.#db.prepare('INSERT OR REPLACE INTO settings (key, value_json) VALUES (?, ?)');
    this.#db.transaction(() => {
      for (const [key, block] of Object.entries({ ...settings, callerId })) {
        write.run(key, JSON.stringify(block));
      }
    })();
    // Sent after the transaction has committed: a listener that calls get() reads the new rows,
    // and a failed write sends nothing.
    this.emit('changed', settings);
    return settings;
  }

  // Other parts of the service have rows in this table too.
  #storedBlocks(): Record<string, unknown> {
    const rows = this.#db.prepare<[], [string, string]>('SELECT key, value_json FROM settings').raw().all();
    return Object.fromEntries(rows.map(([key, json]) => [key, readJson(json)]));
  }
}
