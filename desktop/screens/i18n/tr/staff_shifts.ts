/**
 * Turkish texts for clocking staff in and out with a PIN. Pairs such as doneIn and doneOut differ
 * only in direction and take the same {{name}} and {{time}}.
 */
export const staff_shifts = {
  clock: {
    back: 'Geri',
    doneIn: '{{name}} giriş yaptı · {{time}}',
    doneOut: '{{name}} çıkış yaptı · {{time}}',
    in: 'Giriş Yap',
    noPin: 'PIN tanımlı değil; sahibi Personel Mesai › Personel’den ekler.',
    out: 'Çıkış Yap',
    pick: 'Adınızı seçin',
    pinIn: 'Giriş için PIN',
    pinOut: 'Çıkış için PIN',
    title: 'Giriş / Çıkış',
  },
  empty: 'Personel yok.',
  now: {
    inSince: 'İçeride · {{time}}',
    out: 'Dışarıda',
  },
  pin_invalid: 'PIN yanlış.',
  pin_not_set: 'Bu personelin mesai PIN’i yok.',
  title: 'Personel Mesai',
};
