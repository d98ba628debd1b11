/*
 * Checks what SettingsStore keeps and gives back, together with the field rules, the encryption of
 * the caller-ID token and the masking of that token for the page. Each test starts with an empty
 * in-memory database and newly keyed encryption. Where a test opens a second store on the same
 * database, it sees what was really written, as after a restart.
 */
import { randomBytes } from 'node:crypto';
import { openLocalDb } from '@service/local-db';
import type { DeviceSettings } from '@shared/device/device-settings';
import { lockedApiUrl } from '@shared/device/locked-api-url';
import { SystemEncryption } from '@shell/string-encryption';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { settingsForPage, settingsFromPage } from './caller-id-token';
import { sanitizePrinterOverride } from './settings-rules';
import { SettingsStore } from './settings-store';

let db: ReturnType<typeof openLocalDb>;
let encryption: SystemEncryption;
beforeEach(async () => {
  db = openLocalDb(':memory:');
  encryption = new SystemEncryption();
  await encryption.open(async () => randomBytes(32));
});
afterEach(() => db.close());

/**
 * These are the fallbacks of settings-rules, which an empty record yields. A default changed there
 * must change here too.
 */
const asDelivered: DeviceSettings = {
  serverUrl: '',
  printer: {
    transport: 'bridge',
    host: '',
    port: 9100,
    queueName: '',
    bridgePath: '',
    cols: 32,
    codepage: 61,
  },
  callerId: { serverUrl: '', token: '' },
  dispatch: { restaurantLat: null, restaurantLng: null },
  ops: { restaurantOpen: true, autoAcceptPlatform: false, avgDeliveryMin: 20 },
  printStation: { enabled: true },
};

test('a new computer has the settings it was delivered with, also after a damaged row', () => {
  const settings = new SettingsStore(db, encryption, null);
  expect(settings.get()).toEqual(asDelivered);
  // One row is JSON cut off in the middle, the other is valid JSON but no record. Either way the
  // block reads as empty and its fields fall back.
  db.exec(`INSERT INTO settings VALUES ('ops', '{"avgDeliv'), ('printer', '7')`);
  expect(settings.get()).toEqual(asDelivered);
});

test('what fits is stored and announced, what does not falls back', () => {
  const settings = new SettingsStore(db, encryption, null);
  const changed = vi.fn();
  settings.on('changed', changed);

  // Fields fall back one by one, so a bad one doesn't cost its neighbours: 'NETWORK' becomes
  // 'bridge', port 80 becomes 9100, the text '48' becomes 32, and 121 minutes, one above the
  // limit, become 20. Latitude -90 is the edge and stays. The unknown colour is dropped.
  const stored = settings.set({
    serverUrl: ' https://bulut.example// ',
    printer: {
      transport: 'NETWORK',
      host: ' 192.168.1.50 ',
      port: 80,
      cols: '48',
      codepage: 13.5,
      colour: 'red',
    },
    dispatch: { restaurantLat: -90, restaurantLng: '29' },
    ops: { restaurantOpen: false, avgDeliveryMin: 121 },
    printStation: { enabled: 'no' },
  });

  expect(stored).toEqual({
    ...asDelivered,
    serverUrl: 'https://bulut.example',
    printer: { ...asDelivered.printer, host: '192.168.1.50' },
    dispatch: { restaurantLat: -90, restaurantLng: null },
    ops: { ...asDelivered.ops, restaurantOpen: false },
  });
  expect(changed.mock.calls).toEqual([[stored]]);
  expect(settings.get()).toEqual(stored);
  expect(settings.set({ printer: { host: '8.8.8.8' } }).printer.host).toBe('');
});

test('nothing at all is refused before anything is written', () => {
  const settings = new SettingsStore(db, encryption, null);
  const stored = settings.set({ ops: { avgDeliveryMin: 35 } });
  // Without the refusal, a block would read nothing as an empty record, and the 35 minutes would
  // turn into the default 20.
  expect(() => settings.set(undefined)).toThrow();
  expect(() => settingsFromPage(null, stored)).toThrow();
  expect(settings.get()).toEqual(stored);
});

test('the address of the build stands in for the stored one, which stays', () => {
  const builtIn = lockedApiUrl(' HTTPS://bulut.tarlemo.example/ ');
  const settings = new SettingsStore(db, encryption, builtIn);
  // set answers with the address it stored, get with that of the build. The store without a
  // built-in address, below, shows that the stored one wasn't overwritten.
  expect(settings.set({ serverUrl: 'http://127.0.0.1:4000' }).serverUrl).toBe('http://127.0.0.1:4000');
  expect(settings.get().serverUrl).toBe('HTTPS://bulut.tarlemo.example');
  expect(new SettingsStore(db, encryption, null).get().serverUrl).toBe('http://127.0.0.1:4000');
  expect([undefined, '', 'http://bulut.example', 'https://'].map(lockedApiUrl)).toEqual([
    null,
    null,
    null,
    null,
  ]);
});

test('an unsaved printer may be anywhere: its transport refuses it', () => {
  // The override checks a port for its range alone, so 8080 stays while 70000 falls back to 9100.
  // A public host stays too, though a saved printer would lose it.
  const typed = { host: ' 8.8.8.8 ', port: 8080, cols: 48, codepage: 13 };
  expect(sanitizePrinterOverride(typed)).toEqual({ ...asDelivered.printer, ...typed, host: '8.8.8.8' });
  expect(sanitizePrinterOverride({ port: 70_000 }).port).toBe(9100);
  expect(sanitizePrinterOverride('x')).toEqual(asDelivered.printer);
});

describe('the caller-ID token', () => {
  const callerId = { serverUrl: 'https://cagri.example', token: 'gizli-anahtar' };
  const storedText = () => db.prepare("SELECT value_json FROM settings WHERE key = 'callerId'").pluck().get();

  test('lies encrypted in the database, and an old plain one still reads', () => {
    const settings = new SettingsStore(db, encryption, null);
    db.prepare("INSERT INTO settings VALUES ('callerId', ?)").run(JSON.stringify(callerId));
    expect(settings.get().callerId).toEqual(callerId);

    // The plain token is read first, and saving it again seals it: the row then holds an empty
    // token and a sealedToken.
    settings.set(settings.get());

    expect(storedText()).not.toContain(callerId.token);
    expect(settings.get().callerId).toEqual(callerId);
    expect(new SettingsStore(db, encryption, null).get().callerId).toEqual(callerId);
  });

  test('survives a change of other settings while the system keeps its key locked', () => {
    new SettingsStore(db, encryption, null).set({ callerId });
    // This encryption was never opened, so the sealed token reads as empty.
    const locked = new SettingsStore(db, new SystemEncryption(), null);

    expect(locked.get().callerId.token).toBe('');
    // The empty token comes back with the same server address, so conceal carries the old
    // sealedToken over instead of storing the loss. With another address it would be dropped.
    locked.set({ ...locked.get(), printStation: { enabled: false } });

    expect(new SettingsStore(db, encryption, null).get().callerId).toEqual(callerId);
  });

  test('never reaches the page, which sends back a mask for "unchanged"', () => {
    const settings = new SettingsStore(db, encryption, null);
    const current = settings.set({ callerId });
    const shown = settingsForPage(current);

    expect(JSON.stringify(shown)).not.toContain(callerId.token);
    expect(settingsFromPage(shown, current)).toEqual(current);
    // The mask stands for the current token only at the address it was made for; at another one it
    // turns into an empty token.
    const elsewhere = { ...shown, callerId: { ...shown.callerId, serverUrl: 'https://baska.example' } };
    expect(settingsFromPage(elsewhere, current).callerId.token).toBe('');
    const replaced = { ...shown, callerId: { ...callerId, token: 'yeni' } };
    expect(settingsFromPage(replaced, current).callerId.token).toBe('yeni');
    // An empty token isn't masked, so the page can tell that none is set.
    expect(settingsForPage(asDelivered).callerId.token).toBe('');
  });
});
