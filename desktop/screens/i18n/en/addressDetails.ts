/*
 * English labels for the building, floor and door of an address.
 */
import type { addressDetails as turkish } from '../tr/addressDetails';

export const addressDetails: typeof turkish = {
  building: 'Building No',
  floor: 'Floor',
  door: 'Door No',
};
