/*
 * Types six wrong PINs on one device, then the right one there and on a second device, to show
 * that the lock belongs to a device and holds even against the right PIN.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';

cloudTest('the manager PIN locks a device after five wrong tries', async ({ cloud, till }) => {
  cloud.managerPin.setPin(cloud.restaurant, '4821');
  const verify = (pin: string, deviceId = 'device-1') =>
    till.ask('POST', '/restaurant/manager-pin/verify', { pin, deviceId });

  const wrong = [];
  // Tries one to five are refused as wrong, and the sixth meets the lock.
  for (let count = 0; count < 6; count++) wrong.push(await verify('0000'));
  expect(wrong[0]).toEqual({ status: 403, body: { message: 'manager_pin.invalid', attemptsLeft: 4 } });
  expect(wrong[5]).toMatchObject({ status: 429, body: { retryAfterSec: 300 } });
  expect(await verify('4821')).toMatchObject({ status: 429 });
  expect(await verify('4821', 'device-2')).toMatchObject({ status: 201 });
});
