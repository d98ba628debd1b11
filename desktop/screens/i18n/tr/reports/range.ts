/**
 * Turkish texts for the report's date and time range; dateOrder concerns reversed dates,
 * invertedWindow reversed hours within the same day.
 */
export const range = {
  blocked: 'Aralık düzeltilene kadar rapor yenilenmedi',
  dateOrder: 'Bitiş tarihi başlangıçtan önce olamaz',
  from: 'Başlangıç',
  fromTime: 'Başlangıç saati',
  hour: 'Saat',
  invertedWindow: 'Aynı gün içinde bitiş saati başlangıç saatinden sonra olmalı',
  minute: 'Dakika',
  timeHint: 'Boş bırakılırsa bütün gün',
  to: 'Bitiş',
  toTime: 'Bitiş saati',
};
