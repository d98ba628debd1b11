/**
 * Labels for a view of the whole address, its directions and distance.
 */
export const addressPeek = {
  label: 'Adresin tamamı',
  district: 'İlçe / Mahalle',
  directions: 'Tarif',
  route: 'Mesafe',
};
