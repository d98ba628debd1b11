/**
 * Turkish column labels for cancelled orders; noReason shows a dash.
 */
export const cancellations = {
  amount: 'Tutar',
  at: 'Tarih/Saat',
  by: 'İptal Eden',
  channel: 'Kanal',
  noReason: '—',
  number: 'Sipariş No',
  reason: 'Sebep',
  status: 'Durum',
};
