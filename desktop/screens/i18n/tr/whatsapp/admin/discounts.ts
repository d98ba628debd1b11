/**
 * Turkish texts for three discounts, on all products, as wallet credit and on a first order, with
 * labels for a worked sum. Ranges such as 1–90 are fixed words. The % in percent stands before the
 * value, so 15 reads %15.
 */
export const discounts = {
  all: {
    errRate: 'Oran 1–90 arasında olmalı.',
    options: 'Seçeneklere de uygula',
    rate: 'İndirim oranı',
    title: 'Tüm Ürünlerde İndirim',
  },
  credit: {
    ceiling: 'Cüzdan tavanı',
    errCeiling: 'Cüzdan tavanı en az ₺1,00 olmalı.',
    errRate: 'Oran 1–50 arasında olmalı.',
    minBasket: 'Minimum sepet',
    rate: 'Kazanç oranı',
    title: 'Yedikçe Kazan · Cüzdan',
  },
  first: {
    amount: 'İndirim tutarı',
    errAmount: 'İndirim tutarı girin.',
    minBasket: 'Minimum sepet',
    title: 'İlk Siparişe İndirim',
  },
  how: {
    example: 'Örnek hesap',
    rows: {
      credit: 'Cüzdan',
      earn: 'Teslimde kazanç',
      fee: 'Paket ücreti',
      feeFree: 'Ücretsiz',
      first: 'İlk sipariş',
      percent: 'İndirim %{{percent}}',
      subtotal: 'Ara toplam',
      total: 'Toplam',
    },
  },
};
