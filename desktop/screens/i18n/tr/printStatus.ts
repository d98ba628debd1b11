/**
 * Turkish labels for the four states of a print job.
 */
export const printStatus = {
  pending: 'Bekliyor',
  printing: 'Yazdırılıyor',
  done: 'Yazdırıldı',
  failed: 'Başarısız',
};
