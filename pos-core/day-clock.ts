/*
 * Supplies today's date to the screens from one of two clocks. The choice in force is held in this
 * module and starts as the restaurant's; reading the stored choice doesn't apply it, so a caller
 * has to pass the result to `setDayClock`.
 */
import type { KeyValueStorage } from '@shared/domain/screens/storage-keys';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { twoDigits } from './two-digits';

// Which date the screens call today: the restaurant's in Istanbul, or that of this computer's clock.
export const DAY_CLOCK_CHOICES = ['restaurant', 'device'] as const;
export type DayClock = (typeof DAY_CLOCK_CHOICES)[number];

export const DAY_CLOCK_KEY = 'dazazedere.dayClock';

export function readDayClock(storage: Pick<KeyValueStorage, 'getItem'> | null | undefined): DayClock {
  try {
    return storage?.getItem(DAY_CLOCK_KEY) === 'device' ? 'device' : 'restaurant';
  } catch {
    // Storage that throws on access must not keep the screens from having a date.
    return 'restaurant';
  }
}

export function deviceToday(now = new Date()): string {
  return `${now.getFullYear()}-${twoDigits(now.getMonth() + 1)}-${twoDigits(now.getDate())}`;
}

let inForce: DayClock = 'restaurant';

export function setDayClock(clock: DayClock) {
  inForce = clock;
}

export const istanbulToday = () => (inForce === 'device' ? deviceToday() : istanbulBusinessDate(Date.now()));
