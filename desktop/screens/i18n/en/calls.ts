/*
 * English messages for a call log conflict and a pending database update.
 */
import type { calls as turkish } from '../tr/calls';

export const calls: typeof turkish = {
  id_conflict: 'Call log conflict — this call may belong to a different restaurant',
  devices_not_migrated: 'Database update pending: run `npm run migrate` on the server.',
};
