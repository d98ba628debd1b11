/**
 * Turkish texts for the print queue; clearFailed shows the number of jobs before deletion,
 * clearedFailed the number removed.
 */
export const queue = {
  title: 'Yazdırma Kuyruğu',
  hint: 'Yazıcıya giden fiş ve kurye slipleri; bekleyen ve başarısız işler',
  failedBadge: '{{count}} başarısız',
  attempts: '{{count}} deneme',
  clearFailed: 'Başarısızları Temizle ({{count}})',
  clearedFailed: '{{count}} başarısız iş silindi',
  empty: 'Kuyrukta iş yok',
  reprint: 'Yeniden Yazdır',
};
