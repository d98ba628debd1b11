/**
 * Turkish message for order links refused because the server database is outdated.
 */
export const orderLinks = {
  not_migrated: 'Sunucu veritabanı henüz güncellenmedi — sipariş bağlantısı oluşturulamıyor.',
};
