/*
 * Plays through the choice of a PIN with the keyboard: a mismatch, a refusal while the pad is
 * open, and one that arrives after it has gone. The test holds the answer back itself, so it can
 * unmount in between.
 */
import '@screens/i18n/start';
import type { Refusable } from '@screens/base/refusable';
import { useWindowToast } from '@screens/kit/window-toast';
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ChoosePin } from './choose-pin';

afterEach(cleanup);

/**
 * The keys go to whatever has the focus, so this works only while the pad holds it.
 */
function enterPin(pin: string) {
  for (const key of [...pin, 'Enter']) fireEvent.keyDown(document.activeElement as Element, { key });
}

test('a new PIN that is refused is told, also to whoever has closed its dialog', async () => {
  const showToast = vi.fn();
  renderHook(() => useWindowToast(showToast));
  // Each call of onChoose puts the resolver of its own promise here, so refuse always answers the
  // latest one.
  let answer = (_: Refusable) => {};
  const onChoose = vi.fn(() => new Promise<Refusable>((resolve) => (answer = resolve)));
  const step = { label: 'PIN', submitLabel: 'Kaydet' };
  const { unmount } = render(
    <ChoosePin first={step} again={step} mismatch="staffAccess.pin.mismatch" onChoose={onChoose} />,
  );
  const alert = () => screen.getByRole('alert').textContent;

  enterPin('1234');
  enterPin('4321');
  expect(alert()).toBe("PIN'ler eşleşmiyor.");
  enterPin('1234');
  enterPin('1234');
  // The async act lets the promise settle and React redraw before the next check.
  const refuse = () => act(async () => answer({ ok: false, status: 0, errorKey: 'common.networkError' }));
  await refuse();
  expect(alert()).toMatch(/ulaşılamadı/);
  expect(showToast).not.toHaveBeenCalled();

  // Only Enter: the refusal has left the typed PIN on the pad, so it is sent again.
  enterPin('');
  unmount();
  await refuse();
  expect(showToast).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/ulaşılamadı/), 'err');
});
