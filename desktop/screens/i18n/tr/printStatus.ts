export const printStatus = {
  done: 'Yazdırıldı',
  failed: 'Başarısız',
  pending: 'Bekliyor',
  printing: 'Yazdırılıyor',
};
