import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { ASK_AGAIN_MS } from '@screens/base/cloud-read';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useUnreadCount } from './use-unread-count';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const summaryOf = (totalUnread: number) => ({ totalUnread, accountStatus: null, mode: null });
const summary = (totalUnread: number) => cloud({ 'GET /whatsapp/summary': summaryOf(totalUnread) });
const shown = () => whatsAppLive.unread.getState().totalUnread;

test('a lost reading keeps the last count, and is made up for soon', async () => {
  const service = fakeBridge({ 'api:request': summary(3) });
  const { rerender } = renderHook(useUnreadCount, { initialProps: true });
  await wait(1);
  expect(shown()).toBe(3);

  service.answer({ 'api:request': () => ({ ok: false, status: 0, body: null }) });
  await act(async () => service.push('dispatch:feed-status', true));
  expect(shown()).toBe(3);
  service.answer({ 'api:request': summary(5) });
  await wait(ASK_AGAIN_MS);
  expect(shown()).toBe(5);

  rerender(false);
  expect(shown()).toBeNull();
});

test.each([
  { name: 'what was pushed meanwhile', meanwhile: () => whatsAppLive.setTotalUnread(7), expected: 7 },
  { name: 'nothing once staff have signed out', meanwhile: null, expected: null },
])('a count that comes late changes $name', async ({ meanwhile, expected }) => {
  let answer = (_: unknown) => {};
  fakeBridge({ 'api:request': () => new Promise((resolve) => (answer = resolve)) as never });
  const { rerender } = renderHook(useUnreadCount, { initialProps: true });
  await wait(1);
  if (meanwhile) act(meanwhile);
  else rerender(false);
  answer({ ok: true, status: 200, body: summaryOf(3) });
  await wait(1);
  expect(shown()).toBe(expected);
});
