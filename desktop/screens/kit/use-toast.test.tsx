/*
 * Drives the toast hook through a small screen under fake timers and reads what the elements with
 * the role status say. The screen hands its showToast out through a module variable, so a test
 * renders first and calls it inside act afterwards. The cases follow a toast through its time,
 * beside an open dialog, through a hidden Activity and past the end of its screen.
 */
import '@screens/i18n/start';
import { act, cleanup, render, screen } from '@testing-library/react';
import { Activity, type ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Modal } from './modal';
import { Toast } from './toast';
import { useToast } from './use-toast';
import { useWindowToast } from './window-toast';

let showToast: ReturnType<typeof useToast>['showToast'];

function Screen() {
  const toasts = useToast();
  showToast = toasts.showToast;
  return <Toast toast={toasts.toast} />;
}

const shown = () => screen.queryByRole('status')?.textContent;
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a new toast replaces the old one and has its own time', () => {
  render(<Screen />);
  expect(shown()).toBeUndefined();
  act(() => showToast('Masa 4 hesap istiyor', 'warn', 10_000));
  wait(2000);
  act(() => showToast('Yazdırıldı'));
  wait(2999);
  // 4999 ms have gone by since the first toast and 2999 since the second, whose 3000 ms count from
  // its own start.
  expect(shown()).toBe('Yazdırıldı');
  wait(1);
  expect(shown()).toBeUndefined();
});

test('toasts of two screens stand together, also for assistive technology beside an open dialog', () => {
  const page = (isAsked: boolean) => (
    <>
      <Screen />
      <Toast toast={{ message: 'Masa 4 hesap istiyor', variant: 'warn' }} />
      {isAsked && (
        <Modal title="Sipariş #124" onClose={() => {}}>
          …
        </Modal>
      )}
    </>
  );
  const { rerender } = render(page(false));
  rerender(page(true));
  act(() => showToast('Yazdırıldı'));
  expect(screen.getAllByRole('status').map(({ textContent }) => textContent)).toEqual([
    'Masa 4 hesap istiyor',
    'Yazdırıldı',
  ]);
  const [first, second] = screen.getAllByRole('status');
  expect(first?.parentElement).toBe(second?.parentElement);
});

test('a screen that was put aside comes back without its old toast', () => {
  const parked = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Screen />
    </Activity>
  );
  const { rerender } = render(parked('visible'));
  act(() => showToast('Yazdırıldı'));
  // Hiding runs the effects' cleanups but keeps the state, so a toast that the cleanup left in
  // place would be back with the screen.
  rerender(parked('hidden'));
  rerender(parked('visible'));
  expect(shown()).toBeUndefined();
});

test('whoever has left a screen hears in the window what failed there, and nothing of what went well', () => {
  const window = vi.fn();
  const Window = ({ children }: { children?: ReactNode }) => {
    useWindowToast(window);
    return children;
  };
  const { rerender } = render(
    <Window>
      <Screen />
    </Window>,
  );
  // The screen is gone but the window stays. The variable still holds the function of the closed
  // screen, as a late answer would.
  rerender(<Window />);
  act(() => showToast('Kaydedildi'));
  act(() => showToast('Tur eklenemedi', 'err'));
  expect(window.mock.calls.map(([message]) => message)).toEqual(['Tur eklenemedi']);
});
