/**
 * Turkish texts for staff pay and work; {{rate}} must arrive with its currency, because the
 * templates add only the period, such as "/gün".
 */
export const work = {
  cost: 'Bu Ay',
  courier: 'Kurye',
  courierOnly: 'Kurye kaydından · muhasebe kartı yok',
  daily: 'Yevmiyeli · {{rate}}/gün',
  days: '{{count}} gün',
  fromCourier: 'Kurye kaydına bağlı',
  fromShift: "Personel Mesai'ye bağlı",
  fromShiftOnly: "Personel Mesai'den · muhasebe kartı yok",
  hourly: 'Saatlik · {{rate}}/sa',
  monthly: 'Maaşlı · {{rate}}/ay',
  title: 'Ücret',
  usage: 'Çalışma',
};
