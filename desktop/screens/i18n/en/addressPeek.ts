import type { addressPeek as turkish } from '../tr/addressPeek';

export const addressPeek: typeof turkish = {
  directions: 'Directions',
  district: 'District / Neighbourhood',
  label: 'Full address',
  route: 'Distance',
};
