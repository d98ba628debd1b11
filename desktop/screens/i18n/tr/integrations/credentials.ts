/**
 * Turkish labels for platform credential fields. Several keep the platform's English term in
 * brackets, so users can match a field to what the platform gave them.
 */
export const credentials = {
  apiKey: 'API Key',
  apiSecret: 'API Secret',
  appSecretKey: 'Uygulama Gizli Anahtarı (App Secret Key)',
  chainCode: 'Zincir Kodu (isteğe bağlı)',
  merchantId: 'Satıcı (Merchant) ID',
  password: 'Şifre',
  posVendorId: 'POS Satıcı ID (isteğe bağlı)',
  restaurantSecretKey: 'Restoran Gizli Anahtarı (Restaurant Secret Key)',
  restSecretKey: 'Restoran Gizli Anahtarı (Rest Secret Key)',
  supplierId: 'Satıcı ID (Cari ID)',
  username: 'Kullanıcı Adı',
  webhookSecret: 'Secret (Delivery Hero)',
};
