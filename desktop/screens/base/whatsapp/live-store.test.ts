/*
 * Drives a live store through the fake bridge, to check that a throwing listener holds up nobody
 * else and that a reset forgets the count.
 */
import type { Pushes } from '@bridge/contract';
import { expect, test, vi } from 'vitest';
import { bridge } from '../bridge';
import { fakeBridge } from '../bridge.fake';
import { createWhatsAppLive } from './live-store';

const message = (totalUnread: number) => ({ totalUnread }) as Pushes['whatsapp:message'];

test('a listener that fails keeps neither the badge nor the next listener from the message', () => {
  const service = fakeBridge();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const live = createWhatsAppLive();
  const disconnect = live.connect(bridge.whatsapp);
  const badges: (number | null)[] = [];
  const heard: number[] = [];
  live.unread.subscribe(({ totalUnread }) => badges.push(totalUnread));
  live.onMessage(() => {
    throw new Error('broken screen');
  });
  live.onMessage(({ totalUnread }) => heard.push(totalUnread));

  // The same count twice: message listeners hear both pushes, but the store changes only on a new
  // number, so the badge hears 2 once.
  service.push('whatsapp:message', message(2));
  service.push('whatsapp:message', message(2));
  live.reset();
  disconnect();
  service.push('whatsapp:message', message(5));

  expect({ heard, badges }).toEqual({ heard: [2, 2], badges: [2, null] });
  // One logged error for each push that reached the broken listener.
  expect(log).toHaveBeenCalledTimes(2);
  log.mockRestore();
});
