export const paymentMethod = {
  CARD_AT_DOOR: 'Kapıda Kart',
  CARD_IN_STORE: 'Kart (Kasada)',
  CARI: 'Cari (Veresiye)',
  CASH: 'Nakit',
  MEAL_CARD: 'Yemek Kartı',
  ONLINE_PLATFORM: 'Online Ödendi',
  OTHER: 'Diğer',
};
