import type { addressDetails as turkish } from '../tr/addressDetails';

export const addressDetails: typeof turkish = { building: 'Building No', door: 'Door No', floor: 'Floor' };
