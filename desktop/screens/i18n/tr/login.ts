export const login = {
  continueOffline: 'Çevrimdışı devam et',
  error: {
    invalid: 'Kullanıcı adı veya şifre hatalı.',
    network: 'Sunucuya ulaşılamadı. İnternet bağlantısını ve sunucu adresini kontrol edin.',
    noServer: 'Sunucu adresi ayarlı değil. Ayarlar ekranından sunucu adresini girin.',
    pendingSync:
      'Bu kasada başka restoranın gönderilmemiş siparişi var. Önce o restoranla giriş yapıp gönderin.',
    rateLimited: 'Çok fazla giriş denemesi. Bir dakika sonra tekrar deneyin.',
    server: 'Sunucu hatası. Lütfen tekrar deneyin.',
  },
  server: 'Sunucu: {{url}}',
  serverMissing: 'Sunucu adresi ayarlanmamış',
};
