/**
 * Turkish texts for the delivery fee setting: three modes, manual, flat and by distance, and where
 * distance tiers are edited.
 */
export const phoneFee = {
  title: 'Gönderim Ücreti',
  ownerOnly: 'Yalnızca restoran sahibi değiştirebilir',
  mode: {
    manual: 'Manuel',
    flat: 'Sabit ücret',
    distance: 'Mesafeye göre',
  },
  flatFee: 'Sabit ücret',
  noTiers: "Mesafe kademesi yok — WhatsApp Yönetimi › Bölgeler'den ekleyin.",
  tiersWhere: "Kademeler WhatsApp Yönetimi › Bölgeler'den düzenlenir.",
};
