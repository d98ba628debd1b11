export const addressPeek = {
  directions: 'Tarif',
  district: 'İlçe / Mahalle',
  label: 'Adresin tamamı',
  route: 'Mesafe',
};
