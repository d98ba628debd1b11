/**
 * Turkish texts for orders waiting to reach the server: their state, a retry and a discard. The
 * discard question warns that the order is deleted for good without being sent, and names it by
 * {{number}}.
 */
export const sync = {
  state: {
    pending: 'GEÇİCİ',
    failed: 'EŞİTLENEMEDİ',
    discarded: 'SİLİNDİ',
  },
  unauthorized: 'Eşitleme için personel girişi gerekli — oturum açın',
  corrupt_payload: 'Kuyruktaki sipariş kaydı bozuk — kaydı silip siparişi yeniden girin',
  queued: '{{count}} sipariş kuyrukta',
  failedBadge: '{{count}} eşitleme hatası',
  retryAll: 'Tümünü Tekrar Dene',
  retryKicked: 'Eşitleme yeniden başlatıldı',
  discard: 'Kaydı Sil',
  discardTitle: 'Eşitlenemeyen siparişi sil',
  discardConfirmText: 'GEÇİCİ #{{number}} sunucuya hiç gönderilmeden kalıcı olarak silinecek. Emin misiniz?',
  noNumber: '—',
  discarded: 'Kayıt silindi — sunucuya gönderilmeyecek',
};
