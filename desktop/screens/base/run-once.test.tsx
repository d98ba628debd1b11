/*
 * Tests that one key has at most one call under way, using a cloud that answers only when told to.
 * That leaves time to press again, look at the busy keys or close the screen while calls are
 * pending.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useRunOnce } from './run-once';

afterEach(cleanup);

function slowCloud() {
  const waiting: (() => void)[] = [];
  const accept = () => new Promise<string>((resolve) => waiting.push(() => resolve('accepted')));
  // `splice(0)` empties the list, so no answer is given twice; `act` lets the state updates that
  // follow settle.
  const answerAll = () => act(async () => waiting.splice(0).forEach((answer) => void answer()));
  return { accept, waiting, answerAll };
}

test('a second press waits for nothing and does nothing, while other orders go their way', async () => {
  const { result } = renderHook(useRunOnce);
  const { accept, waiting, answerAll } = slowCloud();
  const answers: Promise<string | null>[] = [];
  act(() => {
    // All three come before React draws again, so the repeat must be refused by the ref, not by
    // the busy state.
    for (const order of ['accept 1', 'accept 1', 'accept 2']) answers.push(result.current.run(order, accept));
  });
  expect(waiting).toHaveLength(2);
  expect([result.current.isBusy('accept 1'), result.current.isBusy('accept 3')]).toEqual([true, false]);

  await answerAll();
  expect(await Promise.all(answers)).toEqual(['accepted', null, 'accepted']);
  expect(result.current.isBusy('accept 1')).toBe(false);
});

test('a call that fails leaves nothing busy, and one whose screen has closed answers nobody', async () => {
  const { result, unmount } = renderHook(useRunOnce);
  // The key is freed in `finally`, while the rejection still reaches the caller.
  await act(() => expect(result.current.run('accept', () => Promise.reject('gone'))).rejects.toBe('gone'));
  expect(result.current.isBusy('accept')).toBe(false);

  const { accept, answerAll } = slowCloud();
  const answer = result.current.run('accept', accept);
  unmount();
  await answerAll();
  expect(await answer).toBeNull();
});
