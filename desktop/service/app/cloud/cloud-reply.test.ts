/*
 * Checks which redirects count as the same cloud, and that a move to https is followed and then
 * remembered for later calls.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { isSameCloud } from './cloud-address';
import { cloudReply } from './cloud-reply';

afterEach(() => vi.restoreAllMocks());

// Host case and the default port vanish when a URL is parsed, so the first two rows match. An
// empty address can't be parsed and is compared as plain text.
test.each([
  { from: 'http://pos.example', to: 'https://POS.example/v2', isSame: true },
  { from: 'https://pos.example/a', to: 'https://pos.example:443/b', isSame: true },
  { from: 'https://pos.example', to: 'http://pos.example', isSame: false },
  { from: 'http://pos.example', to: 'https://pos.example.net', isSame: false },
  { from: 'https://pos.example', to: 'https://pos.example:8443', isSame: false },
  { from: 'https://pos.example', to: '', isSame: false },
])('from $from to $to is the same cloud: $isSame', ({ from, to, isSame }) => {
  expect(isSameCloud(from, to)).toBe(isSame);
});

test('a cloud that has moved a call to https gets nothing more in the clear', async () => {
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const isPlain = String(url).startsWith('http:');
    const headers = isPlain ? { Location: String(url).replace('http:', 'https:') } : undefined;
    return new Response(null, { status: isPlain ? 301 : 200, headers });
  });
  // The 301 is followed with method and body unchanged; only a 303 would turn it into a GET.
  await cloudReply('http://pos.example/auth/staff/login', { method: 'POST', body: 'parola' }, 8000);
  // The double slash must stay part of the path: resolved as a relative address, it would name
  // elsewhere.example as the host.
  await cloudReply('http://pos.example//elsewhere.example/menu?q=1', { method: 'GET' }, 8000);
  expect(fetched.mock.calls.map(([url, request]) => [url, request?.method, request?.body])).toEqual([
    ['http://pos.example/auth/staff/login', 'POST', 'parola'],
    ['https://pos.example/auth/staff/login', 'POST', 'parola'],
    ['https://pos.example//elsewhere.example/menu?q=1', 'GET', undefined],
  ]);
});
