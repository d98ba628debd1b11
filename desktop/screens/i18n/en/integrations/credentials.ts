/*
 * English labels for the key fields that platforms ask for. restSecretKey also shows the raw name
 * rest_secret_key, which sets it apart from restaurantSecretKey on the screen.
 */
import type { credentials as turkish } from '../../tr/integrations/credentials';

export const credentials: typeof turkish = {
  apiKey: 'API Key',
  apiSecret: 'API Secret',
  appSecretKey: 'App secret key',
  chainCode: 'Chain Code (optional)',
  merchantId: 'Merchant ID',
  password: 'Password',
  posVendorId: 'POS Vendor ID (optional)',
  restaurantSecretKey: 'Restaurant secret key',
  restSecretKey: 'Restaurant secret key (rest_secret_key)',
  supplierId: 'Seller ID (Cari ID)',
  username: 'Username',
  webhookSecret: 'Secret (Delivery Hero)',
};
