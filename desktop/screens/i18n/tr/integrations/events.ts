/**
 * Turkish texts for the list of failed platform notifications, where the user corrects the mapping
 * and then retries.
 */
export const events = {
  empty: 'Başarısız olay yok',
  error: 'Hata',
  raw: 'Ham Veri',
  rawTitle: 'Ham veri — {{type}}',
  receivedAt: 'Alındı',
  retried: 'Olay yeniden işlendi',
  retry: 'Yeniden Dene',
  subtitle: 'İşlenemeyen platform bildirimleri; eşleştirmeyi düzeltip yeniden deneyin',
  title: 'Başarısız Olaylar',
  type: 'Olay',
  unrouted: 'Yönlendirilemedi',
};
