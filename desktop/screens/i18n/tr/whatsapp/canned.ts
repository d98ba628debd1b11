/**
 * Turkish texts for canned replies, which the bot sends when a keyword is typed.
 */
export const canned = {
  active: 'Aktif',
  add: 'Hazır cevap ekle',
  empty: 'Henüz hazır cevap yok.',
  hint: 'Bir kelime yazınca bot aşağıdaki cevabı otomatik gönderir.',
  keywords: 'Kelimeler (virgülle)',
  keywordsPlaceholder: 'fiyat, kaç para',
  remove: 'Sil',
  reply: 'Cevap',
  title: 'Hazır Cevaplar',
};
