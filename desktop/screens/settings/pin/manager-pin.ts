/*
 * Asks the server whether a manager PIN is right and turns the HTTP answer into one verdict that
 * the PIN gate can act on. A right PIN also stores until when the window stays unlocked, so a gate
 * mounted within that time skips the pad.
 */
import { fieldOf } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { managerPinUnlockDtoSchema } from '@shared/records/settings-blocks/manager-pin';
import { deviceId } from './device-id';
import { rememberManagerUnlock } from './manager-unlock';

export type PinVerdict =
  | { kind: 'ok' }
  | { kind: 'wrong'; attemptsLeft: number }
  | { kind: 'locked'; minutes: number }
  | { kind: 'notSet' }
  | { kind: 'error' };

const USUAL_LOCK_SEC = 300;

// A refusal says more than an error key, so this asks the bridge itself.
export async function verifyManagerPin(pin: string): Promise<PinVerdict> {
  const { ok, status, body } = await bridge.api.request('POST', '/restaurant/manager-pin/verify', {
    pin,
    deviceId: deviceId(),
  });
  if (ok) {
    const unlock = managerPinUnlockDtoSchema.safeParse(body);
    // A successful answer without the expected shape is an error, and nothing is unlocked by it.
    if (!unlock.success) return { kind: 'error' };
    rememberManagerUnlock(unlock.data.unlockedUntil);
    return { kind: 'ok' };
  }
  if (status === 403 && fieldOf(body, 'message') === 'manager_pin.invalid') {
    return { kind: 'wrong', attemptsLeft: numberOf(body, 'attemptsLeft') ?? 0 };
  }
  if (status === 429) {
    const seconds = numberOf(body, 'retryAfterSec') ?? USUAL_LOCK_SEC;
    // Rounds up and shows at least 1: 61 seconds give 2 minutes, the usual 300 give 5.
    return { kind: 'locked', minutes: Math.max(1, Math.ceil(seconds / 60)) };
  }
  return { kind: status === 404 ? 'notSet' : 'error' };
}

function numberOf(body: unknown, name: string): number | null {
  const value = fieldOf(body, name);
  return typeof value === 'number' ? value : null;
}
