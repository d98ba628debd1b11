import type { status as turkish } from '../tr/status';

export const status: typeof turkish = {
  checking: 'Checking connection…',
  noInternet: 'No internet connection',
  offline: 'Offline',
  online: 'Online',
};
