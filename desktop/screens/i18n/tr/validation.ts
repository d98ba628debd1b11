/**
 * Turkish message for data that the server's validation turned down.
 */
export const validation = {
  failed: 'Gönderilen bilgiler sunucu doğrulamasından geçemedi — alanları kontrol edin',
};
