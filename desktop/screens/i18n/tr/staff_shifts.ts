export const staff_shifts = {
  clock: {
    back: 'Geri',
    in: 'Giriş Yap',
    noPin: 'PIN tanımlı değil; sahibi Personel Mesai › Personel’den ekler.',
    out: 'Çıkış Yap',
    pick: 'Adınızı seçin',
    pinIn: 'Giriş için PIN',
    pinOut: 'Çıkış için PIN',
    title: 'Giriş / Çıkış',
  },
  empty: 'Personel yok.',
  now: { inSince: 'İçeride · {{time}}', out: 'Dışarıda' },
};
