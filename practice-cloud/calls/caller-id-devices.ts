/*
 * Keeps a list of caller ID devices for each restaurant. Whoever may enter can read it, while
 * adding and revoking go through enterAsOwner. The full key leaves in the answer to its creation
 * and is not kept here: the list holds just its beginning.
 */
import { randomBytes } from 'node:crypto';
import {
  type CallerIdDeviceCreated,
  type CallerIdDeviceDto,
  callerIdDeviceInputSchema,
} from '@shared/domain/calls/caller-id-devices';
import { newId } from '@shared/domain/ids/new-id';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';

const KEY_LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';
const KEY_LENGTH = 26;
const PREFIX_LENGTH = 10;

function newKey(): string {
  // There are 32 letters and a byte has 256 values, so the remainder favours none of them. A byte
  // of 200 leaves 8, which is the letter I.
  const letters = Array.from(randomBytes(KEY_LENGTH), (byte) => KEY_LETTERS[byte % KEY_LETTERS.length]);
  return `MKCID-${letters.join('')}`;
}

// The phones that tell the cloud who is calling.
export function openCallerIdDevices({ app, enter, enterAsOwner }: Core) {
  const devices = perRestaurant(() => [] as CallerIdDeviceDto[]);

  app.get('/calls/devices', async (request) => devices(enter(request).restaurant));

  app.post('/calls/devices', async (request): Promise<CallerIdDeviceCreated> => {
    const { restaurant } = enterAsOwner(request);
    const key = newKey();
    // The first ten characters are the fixed six, MKCID-, and four random letters, enough to tell
    // keys apart in a list.
    const device: CallerIdDeviceDto = {
      id: newId(),
      name: callerIdDeviceInputSchema.parse(request.body).name,
      keyPrefix: key.slice(0, PREFIX_LENGTH),
      createdAt: new Date().toISOString(),
      lastSeenAt: null,
      revokedAt: null,
    };
    devices(restaurant).push(device);
    return { device, key };
  });

  app.delete<{ Params: { id: string } }>('/calls/devices/:id', async (request, reply) => {
    const ofRestaurant = devices(enterAsOwner(request).restaurant);
    const device = ofRestaurant.find(({ id }) => id === request.params.id);
    if (!device) throw new CloudError(404, 'calls.device_not_found');
    // A revoked device stays in the list with the time of its revocation; nothing is removed.
    device.revokedAt = new Date().toISOString();
    return reply.code(204).send();
  });
}
