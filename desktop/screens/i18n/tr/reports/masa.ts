/**
 * Turkish texts for the table orders report, from the summary and hourly load to the breakdown per
 * table. Three measures, covers, extraFee and refund, are not recorded by the product, so their
 * hints explain why they are left blank: a zero would read as a real measurement. The average
 * duration follows the same rule when no bill was closed. Open bills describe the room at this
 * moment and are kept out of the period totals, which openNote and hint.open both state, so the
 * two texts should stay in agreement.
 */
export const masa = {
  empty: 'Bu aralıkta masa siparişi yok.',
  hourlyDesc: 'İşletme geneli, saat başına adisyon adedi',
  hourlyTitle: 'Masa Siparişleri — Saatlik Yoğunluk',
  minuteUnit: 'dk',
  noAvgMinutesNote: 'kapanan adisyon yok',
  openNote:
    'Açık adisyonlar şu anki salon durumudur, seçili döneme ait değildir; yukarıdaki dönem toplamlarına eklenmez.',
  unrecordedNote:
    'Aşağıdaki üç ölçüyü ürün hiç kaydetmiyor. Sıfır basmak ölçüm yapılmış gibi okunacağı için boş bırakıldı.',
  col: {
    area: 'Alan',
    avgBasket: 'Ort. Sepet',
    avgMinutes: 'Ort. Süre',
    cancelled: 'İptal',
    cancelledAmount: 'İptal Tutarı',
    discount: 'İndirim',
    net: 'Ciro',
    orders: 'Adisyon',
    removed: 'Silinen Ürün',
    table: 'Masa',
    totals: 'İşletme Geneli',
  },
  hint: {
    avgMinutes:
      'Adisyonun açılışından ödenmesine kadar geçen ortalama süre. Kapanan adisyon yoksa boş kalır; “0 dk” masalar hemen boşalıyor gibi okunurdu.',
    covers: 'Masadaki kişi sayısı kaydedilmiyor. Sıfır yazmak ölçülmüş gibi okunurdu.',
    extraFee:
      'Masa siparişinde ek ücret ya da servis ücreti yok; paket ücreti paket siparişlere aittir. Sıfır yazmak ölçülmüş gibi okunurdu.',
    open: 'Salonun şu anki durumudur. Hiçbir döneme girmez, dönem toplamlarına eklenmez.',
    refund: 'İadeler kaydedilmiyor. Sıfır yazmak ölçülmüş gibi okunurdu.',
  },
  metric: {
    avgBasket: 'Sepet Ortalaması',
    avgMinutes: 'Ortalama Masa Süresi',
    covers: 'Müşteri Sayısı',
    extraFee: 'Toplam Ekstra Ücret',
    netRevenue: 'Net Ciro',
    openAmount: 'Açık Adisyon Tutarı',
    openCount: 'Açık Adisyon Adedi',
    orderCount: 'Kapanan Adisyon',
    refund: 'İade Tutarı',
  },
  section: {
    hourly: 'Saatlik Yoğunluk',
    open: 'Açık Adisyonlar',
    payments: 'Ödeme Dağılımı',
    rows: 'Masa Bazlı Döküm',
    summary: 'Masa Özeti',
    unrecorded: 'Kaydedilmeyen Ölçüler',
  },
};
