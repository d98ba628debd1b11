/*
 * Follows the hook through a failed first read, a later answer and a new version of the picture.
 * Fake timers stand in for the wait between two tries.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { ASK_AGAIN_MS } from '@screens/base/cloud-read';
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { usePlanImage } from './plan-image';

test('a picture that could not be read comes once the cloud answers, and stays when it is uploaded again', async () => {
  vi.useFakeTimers();
  // Moves the clock inside act, so that promises and the renders they cause are done before the
  // next check.
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const service = fakeBridge();
  const { result, rerender } = renderHook(({ version }) => usePlanImage('garden', version), {
    initialProps: { version: '3' },
  });
  await wait(1);
  expect(result.current).toBeNull();

  const image = 'data:image/jpeg;base64,AAAA';
  service.answer({ 'api:request': cloud({ 'GET /tables/areas/garden/plan': { image } }) });
  await wait(ASK_AGAIN_MS);
  expect(result.current).toBe(image);

  // The version is part of the query's key, so this starts a read of its own.
  rerender({ version: '4' });
  await wait(1);
  expect(result.current).toBe(image);
});
