export const login = {
  server: 'Sunucu: {{url}}',
  serverMissing: 'Sunucu adresi ayarlanmamış',
  continueOffline: 'Çevrimdışı devam et',
  error: {
    noServer: 'Sunucu adresi ayarlı değil. Ayarlar ekranından sunucu adresini girin.',
    invalidUrl:
      'Sunucu adresi geçersiz — http:// veya https:// ile başlamalıdır (örn. https://pos.example.com). Ayarlar ekranından düzeltin.',
    network: 'Sunucuya ulaşılamadı. İnternet bağlantısını ve sunucu adresini kontrol edin.',
    invalid: 'Kullanıcı adı veya şifre hatalı.',
    rateLimited: 'Çok fazla giriş denemesi. Bir dakika sonra tekrar deneyin.',
    pendingSync:
      'Bu kasada başka restoranın gönderilmemiş siparişi var. Önce o restoranla giriş yapıp gönderin.',
    server: 'Sunucu hatası. Lütfen tekrar deneyin.',
  },
};
