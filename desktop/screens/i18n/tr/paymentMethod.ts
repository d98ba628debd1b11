export const paymentMethod = {
  CASH: 'Nakit',
  CARD_AT_DOOR: 'Kapıda Kart',
  ONLINE_PLATFORM: 'Online Ödendi',
  CARD_IN_STORE: 'Kart (Kasada)',
  MEAL_CARD: 'Yemek Kartı',
  CARI: 'Cari (Veresiye)',
  OTHER: 'Diğer',
};
