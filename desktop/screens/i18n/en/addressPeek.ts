/*
 * English labels for an address at a glance; route reads 'Distance'.
 */
import type { addressPeek as turkish } from '../tr/addressPeek';

export const addressPeek: typeof turkish = {
  label: 'Full address',
  district: 'District / Neighbourhood',
  directions: 'Directions',
  route: 'Distance',
};
