/*
 * Runs the update prompt against a fake bridge and checks what staff see as the update status
 * changes. The follow helper renders the component and hands back hear, which pushes a new status
 * through the bridge; dialog and toast then read the result from the page. Expected texts are
 * Turkish, so the i18n setup is imported for its side effect.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { initialUpdateStatus, type UpdateStatus } from '@shared/device/update-status';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { UpdatePrompt } from './update-prompt';

afterEach(cleanup);

/**
 * A null nextVersion leaves pendingPrompt nothing to announce, whatever the state is.
 */
const status = (
  state: UpdateStatus['state'],
  nextVersion: string | null = '2.1.0',
  manualInstall = false,
) => ({
  ...initialUpdateStatus('2.0.0', true, manualInstall),
  state,
  nextVersion,
});

/**
 * Rendering inside an awaited act lets the first status request settle before a test pushes the
 * next status.
 */
async function follow() {
  const service = fakeBridge({
    'update:status': () => status('checking', null),
    'update:install': () => status('error'),
  });
  await act(async () => render(<UpdatePrompt />));
  return {
    service,
    hear: (next: UpdateStatus) => act(async () => service.push('update:changed', next)),
  };
}

const dialog = () => screen.queryByRole('dialog')?.querySelector('h2')?.textContent ?? null;
const toast = () => screen.queryByRole('status')?.textContent ?? null;
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

test('a new version is told once, then asked about until staff decide', async () => {
  const { hear } = await follow();
  await hear(status('error', null));
  expect([dialog(), toast()]).toEqual([null, null]);

  await hear(status('downloading'));
  expect([dialog(), toast()]).toEqual([null, 'Yeni sürüm 2.1.0 indiriliyor — hazır olunca sorulacak.']);

  await hear(status('downloaded'));
  expect(dialog()).toBe('Güncelleme hazır');
  await press('Hayır');
  // The same kind and version as the answered prompt, so the question stays closed.
  await hear(status('downloaded'));
  expect(dialog()).toBeNull();

  // Version 2.2.0 no longer matches the put-off 2.1.0, so staff are asked again.
  await hear(status('downloaded', '2.2.0'));
  expect(dialog()).toBe('Güncelleme hazır');
});

test('where the program can not install it, the download page opens', async () => {
  const { service, hear } = await follow();
  // With manualInstall the kind is 'download' even while downloading, so a dialog opens in place
  // of the toast.
  await hear(status('downloading', '2.1.0', true));
  expect([dialog(), toast()]).toEqual(['Yeni sürüm var', null]);
  await press('İndir');
  expect(service.asked.at(-1)?.channel).toBe('update:install');
  // Still kind 'download' for 2.1.0, which the click has already put off.
  await hear(status('downloaded', '2.1.0', true));
  expect(dialog()).toBeNull();
});

test('a page on the web updates itself', () => {
  const service = fakeBridge();
  globalThis.dazazedere = { ...globalThis.dazazedere, platform: 'web' };
  render(<UpdatePrompt />);
  expect(service.asked).toEqual([]);
});
