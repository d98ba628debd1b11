export const sync = {
  corrupt_payload: 'Kuyruktaki sipariş kaydı bozuk — kaydı silip siparişi yeniden girin',
  discard: 'Kaydı Sil',
  discardConfirmText: 'GEÇİCİ #{{number}} sunucuya hiç gönderilmeden kalıcı olarak silinecek. Emin misiniz?',
  discardTitle: 'Eşitlenemeyen siparişi sil',
  discarded: 'Kayıt silindi — sunucuya gönderilmeyecek',
  failedBadge: '{{count}} eşitleme hatası',
  noNumber: '—',
  queued: '{{count}} sipariş kuyrukta',
  retryAll: 'Tümünü Tekrar Dene',
  retryKicked: 'Eşitleme yeniden başlatıldı',
  state: { discarded: 'SİLİNDİ', failed: 'EŞİTLENEMEDİ', pending: 'GEÇİCİ' },
  unauthorized: 'Eşitleme için personel girişi gerekli — oturum açın',
};
