/*
 * Checks which date counts as today under either clock, and that the stored choice falls back to
 * the restaurant whenever it can't be read or isn't known.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { deviceToday, istanbulToday, readDayClock, setDayClock } from './day-clock';

afterEach(() => {
  // The chosen clock is state of the module and would otherwise leak into the next test.
  setDayClock('restaurant');
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test('today follows the chosen clock', () => {
  vi.stubEnv('TZ', 'America/New_York');
  // At this moment it is 01:30 on the 5th in Istanbul, but 17:30 on the 4th in New York.
  vi.useFakeTimers({ now: new Date('2026-03-04T22:30:00Z') });

  expect(istanbulToday()).toBe('2026-03-05');
  setDayClock('device');
  expect(istanbulToday()).toBe('2026-03-04');
});

test('the date of this computer has two digits for month and day', () => {
  expect(deviceToday(new Date(2026, 0, 9, 23, 59))).toBe('2026-01-09');
});

test.each([
  { name: 'the device', stored: 'device', clock: 'device' },
  { name: 'something else', stored: 'Device', clock: 'restaurant' },
  { name: 'nothing', stored: null, clock: 'restaurant' },
])('a storage that keeps $name means the clock of the $clock', ({ stored, clock }) => {
  expect(readDayClock({ getItem: () => stored })).toBe(clock);
});

test('without a readable storage the restaurant sets the date', () => {
  const locked = () => {
    throw new Error('storage is switched off');
  };
  expect(readDayClock({ getItem: locked })).toBe('restaurant');
  expect(readDayClock(undefined)).toBe('restaurant');
});
