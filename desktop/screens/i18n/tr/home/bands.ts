/**
 * Turkish headings and card texts for the order bands; {{count}} 25 in elapsed renders "25 dk".
 */
export const bands = {
  new: 'Yeni Sipariş',
  toDispatch: 'Yola Çıkarılması Gereken Siparişler',
  enRoute: 'Teslim Edilmesi Gereken Siparişler',
  closed: 'Bugün Kapananlar',
  empty: 'Sipariş yok',
  elapsed: '{{count}} dk',
  overdueHint: 'Ort. Teslimat Süresi aşıldı',
  detail: 'Detay',
  print: 'Yazdır',
};
