/*
 * English labels for a customer's address, with cityUnset for a shop that has no city set.
 */
import type { address as turkish } from '../../tr/customers/address';

export const address: typeof turkish = {
  city: 'Province',
  cityUnset: 'Shop city not set',
  directions: 'Directions',
  distance: 'Distance to the shop',
  district: 'District',
  fullText: 'Address',
  label: 'Address name',
  labelPlaceholder: 'Home, Work…',
  remove: 'Remove address',
};
