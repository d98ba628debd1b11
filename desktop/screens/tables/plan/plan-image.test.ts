import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { usePlanImage } from './plan-image';

test('a plan whose picture could not be read has it as soon as the line is back', async () => {
  const service = fakeBridge();
  const { result } = renderHook(() => usePlanImage('garden', '3'));
  await act(async () => {});
  expect(result.current).toBeNull();
  const image = 'data:image/jpeg;base64,AAAA';
  service.answer({ 'api:request': cloud({ 'GET /tables/areas/garden/plan': { image } }) });
  await act(async () => service.push('dispatch:feed-status', true));
  expect(result.current).toBe(image);
});
