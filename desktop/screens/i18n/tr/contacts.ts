/**
 * Tells the user that messages cannot be recorded until the server's database is updated.
 */
export const contacts = {
  pending: 'Sunucu veritabanı henüz güncellenmedi — mesaj kaydı tutulamıyor.',
};
