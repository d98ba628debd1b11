/**
 * Labels for the building, floor and door parts of an address.
 */
export const addressDetails = {
  building: 'Bina No',
  floor: 'Kat',
  door: 'Kapı No',
};
