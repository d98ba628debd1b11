/*
 * Checks the manager's PIN from the cloud's answer to the opened gate. The first tests take the
 * parts alone: how an answer becomes a verdict and how long the unlock lasts, then how the
 * computer keeps its id. The later ones press keys in the real gate over a fake bridge. The unlock
 * and the id live in their modules and outlast a single test, so the order of clearing matters.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { deviceId } from './device-id';
import { verifyManagerPin } from './manager-pin';
import { clearManagerUnlock, isManagerUnlocked } from './manager-unlock';
import { PrinterPinGate } from './printer-pin-gate';

// The unlock is kept outside the components, so one right PIN would otherwise open the gate in the
// next test too.
beforeEach(clearManagerUnlock);
// The globals come back before the storage is emptied: if a test stops while localStorage is
// stubbed away, clear would have nothing to be called on.
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
  localStorage.clear();
});

/**
 * Far ahead, so that the real clock does not end the unlock during a test.
 */
const UNTIL = '2100-01-01T10:00:00.000Z';
const refused = (status: number, body: unknown = null): ServerResult => ({ ok: false, status, body });
const right: ServerResult = { ok: true, status: 200, body: { unlockedUntil: UNTIL } };

// Waiting times are rounded up to whole minutes: 61 seconds give 2, 0 seconds still give 1, and
// without a number it is 5. A 403 counts as a wrong PIN only with its own message, and a missing
// number of attempts becomes 0. A success whose time cannot be read is an error and unlocks
// nothing.
test.each([
  [right, { kind: 'ok' }],
  [{ ok: true, status: 200, body: { unlockedUntil: 'soon' } }, { kind: 'error' }],
  [refused(403, { message: 'manager_pin.invalid', attemptsLeft: 2 }), { kind: 'wrong', attemptsLeft: 2 }],
  [refused(403, { message: 'manager_pin.invalid' }), { kind: 'wrong', attemptsLeft: 0 }],
  [refused(403, { message: 'auth.not_member' }), { kind: 'error' }],
  [refused(429, { retryAfterSec: 61 }), { kind: 'locked', minutes: 2 }],
  [refused(429, { retryAfterSec: 0 }), { kind: 'locked', minutes: 1 }],
  [refused(429), { kind: 'locked', minutes: 5 }],
  [refused(404), { kind: 'notSet' }],
  [refused(0), { kind: 'error' }],
])('the cloud answers %j', async (answer, verdict) => {
  fakeBridge({ 'api:request': () => answer });
  expect(await verifyManagerPin('1234')).toEqual(verdict);
  // The end itself is no longer included: one millisecond before it the unlock holds, at that very
  // moment it does not.
  expect(isManagerUnlocked(Date.parse(UNTIL) - 1)).toBe(verdict.kind === 'ok');
  expect(isManagerUnlocked(Date.parse(UNTIL))).toBe(false);
});

test('a computer keeps its id, also one whose browser stores nothing', () => {
  const id = deviceId();
  expect(id).toMatch(/^device-[0-9a-f-]{36}$/);
  // Without storage the id can only come from the module's memory, where the first call has left
  // it.
  vi.stubGlobal('localStorage', undefined);
  expect(deviceId()).toBe(id);
  vi.unstubAllGlobals();

  // A stored id wins over the one in memory, even if it has another form; only its length is
  // checked.
  localStorage.setItem('dazazedere.deviceId', 'device-of-years');
  expect(deviceId()).toBe('device-of-years');
  // Six characters are fewer than the eight required, so the stored value is passed over and the
  // id in memory returns.
  localStorage.setItem('dazazedere.deviceId', 'broken');
  expect(deviceId()).toBe(id);
});

async function enterPin() {
  for (const key of ['1', '2', '3', '4', 'Enter'])
    fireEvent.keyDown(document.activeElement as Element, { key });
  // An empty act gives the answer time to arrive and be drawn before the test looks.
  await act(async () => {});
}

const gate = (hasPin: boolean) => <PrinterPinGate hasPin={hasPin}>Yazıcılar</PrinterPinGate>;

test('the printer settings open with the right PIN', async () => {
  // Taken from the front, one for each request: first the refusal, then the right answer.
  const answers = [refused(403, { message: 'manager_pin.invalid', attemptsLeft: 2 }), right];
  fakeBridge({ 'api:request': () => answers.shift() as ServerResult });
  const { rerender, unmount } = render(gate(true));

  await enterPin();
  expect(screen.getByRole('alert').textContent).toBe('Yanlış PIN · 2 deneme kaldı');
  // The pad has been emptied after the wrong PIN, so the next four digits begin from nothing.
  screen.getByText('0/6');
  expect(screen.queryByText('Yazıcılar')).toBeNull();

  await enterPin();
  screen.getByText('Yazıcılar');

  // Its time is up: not under the hand of whoever types there, but for whoever comes next.
  clearManagerUnlock();
  // A redraw of the same gate does not lock it again, but a new mount asks for the unlock afresh
  // and finds it gone.
  rerender(gate(true));
  screen.getByText('Yazıcılar');
  unmount();
  render(gate(true));
  expect(screen.queryByText('Yazıcılar')).toBeNull();
});

// A 404 alone must not open the gate, since it only says what the cloud found; the gate goes by
// hasPin, which comes from the settings.
test('"no PIN is set" opens nothing before the settings say the same', async () => {
  const service = fakeBridge({ 'api:request': () => refused(404) });
  const { rerender } = render(gate(true));
  await enterPin();
  expect(screen.queryByText('Yazıcılar')).toBeNull();
  // The answer makes the settings be fetched again, and that is the last request the bridge has
  // seen.
  expect(service.asked.at(-1)?.args[1]).toBe('/restaurant/settings');

  // Stands for the settings having arrived without a PIN: now the gate opens with nothing typed.
  rerender(gate(false));
  screen.getByText('Yazıcılar');
});
