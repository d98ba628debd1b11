/*
 * English labels for the connection state, keyed as in Turkish.
 */
import type { status as turkish } from '../tr/status';

export const status: typeof turkish = {
  online: 'Online',
  offline: 'Offline',
  checking: 'Checking connection…',
  noInternet: 'No internet connection',
};
