/*
 * Renders the window's toast and the screen's reprint hook apart from each other, so that the
 * screen can go while the window stays. Fake timers carry the wait for the printer.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { PAPER_OUT_MS } from '@screens/base/paper-out';
import { useWindowToast } from '@screens/kit/window-toast';
import { renderHook } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { useReprint } from './use-reprint';

test('whoever goes on to another screen hears there that the paper waits for its printer', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const job = { id: 'j1', docType: 'receipt', status: 'pending', attempts: 2, lastError: null } as const;
  fakeBridge({
    'orders:print': () => ['j1'],
    'print:queue:list': () => [{ ...job, orderId: 'o1', createdAt: '', updatedAt: '' }],
  });
  // Only text and variant are kept; what else the window's toast is given doesn't matter here.
  const inWindow: unknown[][] = [];
  renderHook(() => useWindowToast((...toast) => void inWindow.push(toast.slice(0, 2))));
  const onScreen: unknown[][] = [];
  const screen = renderHook(() => useReprint((...toast) => void onScreen.push(toast)));
  screen.result.current('o1', 'receipt');
  // Lets the print request settle, so the first toast still reaches the screen.
  await vi.advanceTimersByTimeAsync(0);
  // Leaving before PAPER_OUT_MS has passed is what sends the second message to the window.
  screen.unmount();
  await vi.advanceTimersByTimeAsync(PAPER_OUT_MS);
  expect(onScreen).toEqual([['Yazdırma kuyruğuna eklendi']]);
  expect(inWindow).toEqual([['Yazdırma kuyruğuna eklendi', 'warn']]);
});
