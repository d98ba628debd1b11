/*
 * Sends through the hook with made-up answers and logs in one list, in order, when the reread ran
 * and which error was told. A second test lets the answer arrive only after the hook has
 * unmounted.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useSend } from './use-send';

afterEach(cleanup);

test.each([
  { name: 'done', answer: { ok: true }, happened: ['read again'], isSaved: true },
  {
    name: 'lost',
    answer: { ok: false, status: 0, errorKey: 'common.networkError' },
    happened: ['read again', 'common.networkError'],
    isSaved: false,
  },
  {
    name: 'refused',
    answer: { ok: false, status: 409, errorKey: 'stock.archived' },
    happened: ['read again', 'stock.archived'],
    isSaved: false,
  },
])('a change that was $name', async ({ answer, happened, isSaved }) => {
  const seen: string[] = [];
  const tell = (errorKey: string) => void seen.push(errorKey);
  const { result } = renderHook(() => useSend(tell));
  await act(async () => {
    const saved = await result.current.send(
      'save',
      async () => answer,
      async () => seen.push('read again'),
    );
    expect(saved !== null).toBe(isSaved);
  });
  // The order counts: the reread comes before the error is told, and it runs for a lost or refused
  // change too.
  expect(seen).toEqual(happened);
});

test('a refusal is told also when the screen that sent it has closed', async () => {
  const told: string[] = [];
  const { result, unmount } = renderHook(() => useSend((errorKey) => told.push(errorKey)));
  let refuse = (_: { ok: false; errorKey: string }) => {};
  // Not awaited yet: it stays open until `refuse`, which the promise replaces with its own
  // resolve, is called below.
  const saved = result.current.send(
    'save',
    () =>
      new Promise<Parameters<typeof refuse>[0]>((resolve) => {
        refuse = resolve;
      }),
  );
  unmount();
  refuse({ ok: false, errorKey: 'stock.archived' });
  // A refusal resolves to null instead of throwing, so the caller learns the reason only through
  // the callback.
  expect(await saved).toBeNull();
  expect(told).toEqual(['stock.archived']);
});
