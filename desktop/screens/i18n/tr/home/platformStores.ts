/**
 * Turkish texts for asking whether platform stores should close or open along with the
 * restaurant's own channels. The _one and _other forms are identical because Turkish keeps the
 * noun singular after a number: 3 gives "3 mağazayı kapat".
 */
export const platformStores = {
  closeTitle: 'Platform mağazaları da kapatılsın mı?',
  closeBody:
    'Bizim kanallar (WhatsApp, sipariş bağlantısı) kapandı. Seçilen platformlar siz açana kadar kapalı kalır.',
  openTitle: 'Platform mağazaları da açılsın mı?',
  openBody: 'Bizim kanallar açıldı. Seçilen platformlar da sipariş almaya başlar.',
  onlyOurs: 'Yalnızca bizim kanallar',
  closeN_one: '{{count}} mağazayı kapat',
  closeN_other: '{{count}} mağazayı kapat',
  openN_one: '{{count}} mağazayı aç',
  openN_other: '{{count}} mağazayı aç',
  closed_one: '{{count}} platform mağazası kapatıldı',
  closed_other: '{{count}} platform mağazası kapatıldı',
  opened_one: '{{count}} platform mağazası açıldı',
  opened_other: '{{count}} platform mağazası açıldı',
  failed: 'Platform kabul etmedi: {{names}}',
};
