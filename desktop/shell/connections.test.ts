/*
 * Checks when the system's certificates join the default ones: on Windows, if Node.js has the
 * functions for it.
 */
import dns from 'node:dns';
import net from 'node:net';
import { afterEach, expect, test } from 'vitest';
import { prepareConnections } from './connections';

/**
 * prepareConnections changes both settings for the whole process, so each test puts them back.
 */
const order = dns.getDefaultResultOrder();
const attemptMs = net.getDefaultAutoSelectFamilyAttemptTimeout();
afterEach(() => {
  dns.setDefaultResultOrder(order);
  net.setDefaultAutoSelectFamilyAttemptTimeout(attemptMs);
});

test.each([
  { platform: 'win32', isNewNode: true, trusted: ['of default', 'of system'] },
  { platform: 'win32', isNewNode: false, trusted: null },
  { platform: 'linux', isNewNode: true, trusted: null },
] as const)('on $platform, with a new Node.js: $isNewNode, trusts $trusted', (example) => {
  const { platform, isNewNode, trusted } = example;
  let set: string[] | null = null;
  // Each list names its source, so `trusted` shows that both were kept and in which order; null
  // means nothing was set.
  const certificates = {
    getCACertificates: (of: string) => [`of ${of}`],
    setDefaultCACertificates(next: string[]) {
      set = next;
    },
  };
  prepareConnections(platform, isNewNode ? certificates : {});
  expect(set).toEqual(trusted);
});
