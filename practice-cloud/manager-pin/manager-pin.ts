/*
 * Keeps a manager PIN for a restaurant and checks what devices type against it. The PIN and the
 * wrong tries share one lock object: setPin replaces both, and the verify route reads the PIN and
 * moves the count. The restaurant's settings learn only whether a PIN exists.
 */
import {
  type ManagerPinUnlockDto,
  managerPinSetInputSchema,
  managerPinVerifyInputSchema,
} from '@shared/records/settings-blocks/manager-pin';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

const ATTEMPTS = 5;
const LOCKED_SECONDS = 300;
const UNLOCKED_MS = 15 * 60_000;

export function openManagerPin({ app, enter, enterAsOwner }: Core) {
  const locks = perRestaurant(() => ({
    pin: null as string | null,
    // By device.
    wrongTries: new Map<string, number>(),
  }));

  // Null takes the PIN away. Either way the wrong tries start afresh, so a new PIN also frees
  // locked devices.
  function setPin(restaurant: Restaurant, pin: string | null) {
    Object.assign(locks(restaurant), { pin, wrongTries: new Map() });
    restaurant.settings = { ...restaurant.settings, hasManagerPin: pin !== null };
  }

  app.put('/restaurant/manager-pin', async (request, reply) => {
    setPin(enterAsOwner(request).restaurant, managerPinSetInputSchema.parse(request.body).pin);
    return reply.code(204).send();
  });

  app.delete('/restaurant/manager-pin', async (request, reply) => {
    setPin(enterAsOwner(request).restaurant, null);
    return reply.code(204).send();
  });

  app.post('/restaurant/manager-pin/verify', async (request): Promise<ManagerPinUnlockDto> => {
    const { pin, wrongTries } = locks(enter(request).restaurant);
    const typed = managerPinVerifyInputSchema.parse(request.body);
    if (pin === null) throw new CloudError(404, 'manager_pin.not_set');
    const tries = wrongTries.get(typed.deviceId) ?? 0;
    // Checked before the PIN is compared, so a locked device is refused whatever it types, and its
    // count stays at 5.
    if (tries >= ATTEMPTS) {
      throw new CloudError(429, 'manager_pin.too_many_attempts', { retryAfterSec: LOCKED_SECONDS });
    }
    if (typed.pin !== pin) {
      wrongTries.set(typed.deviceId, tries + 1);
      // The first wrong try leaves 5 - 0 - 1 = 4, the fifth leaves 0.
      throw new CloudError(403, 'manager_pin.invalid', { attemptsLeft: ATTEMPTS - tries - 1 });
    }
    // A right PIN wipes the count, so only wrong tries without a success between them add up to a
    // lock.
    wrongTries.delete(typed.deviceId);
    return { unlockedUntil: new Date(Date.now() + UNLOCKED_MS).toISOString() };
  });

  return {
    setPin,
    // As if the minutes of a lock had passed.
    forgetTries: (restaurant: Restaurant) => locks(restaurant).wrongTries.clear(),
  };
}
