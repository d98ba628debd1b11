/*
 * Gathers the Turkish WhatsApp texts into one object. Messages for refused or failed actions sit
 * at the top level under snake_case keys, and the seven imported groups hang beside them under
 * their own names, so a text is reached by a path such as whatsapp.canned.title.
 */
import { admin } from './whatsapp/admin';
import { ai } from './whatsapp/ai';
import { canned } from './whatsapp/canned';
import { connection } from './whatsapp/connection';
import { inbox } from './whatsapp/inbox';
import { simulator } from './whatsapp/simulator';
import { statusReason } from './whatsapp/statusReason';

/**
 * Messages and groups share one level, so a new message key must not equal the name of a group.
 * token_invalid and payment_required also occur inside statusReason with other wording, so a
 * change to one does not reach the other.
 */
export const whatsapp = {
  bad_signature: 'Meta imzası doğrulanamadı.',
  conversation_not_found: 'Konuşma bulunamadı.',
  graph_rejected: 'Meta isteği reddetti.',
  graph_unavailable: "Meta'ya ulaşılamadı — biraz sonra tekrar deneyin.",
  id_conflict: 'Mesaj kimliği çakıştı — mesajı yeniden gönderin.',
  not_configured: 'Sunucuda Meta anahtarları ayarlı değil.',
  not_connected: 'WhatsApp numarası bağlı değil — mesaj gönderilemez.',
  not_migrated: 'WhatsApp gelen kutusu sunucuda henüz açılmadı (veritabanı güncellemesi bekleniyor).',
  number_in_use: 'Bu numara başka bir restorana bağlı.',
  number_waba_mismatch: 'Telefon numarası kimliği bu WhatsApp Business hesabına ait değil.',
  payment_required: 'Meta, WhatsApp hesabına ödeme yöntemi eklenmesini istiyor.',
  phone_unknown: 'Bu kişinin Türkiye numarası yok — menü bağlantısı gönderilemez.',
  rate_limited: 'Çok fazla mesaj gönderildi — biraz sonra tekrar deneyin.',
  real_account_connected: 'Gerçek bir WhatsApp numarası bağlıyken simülasyon hesabı açılamaz.',
  recipient_unavailable: "Bu numara mesajı alamıyor (WhatsApp'ta değil ya da uygulaması eski).",
  simulate_requires_simulated: 'Simülatör yalnızca simülasyon hesabıyla çalışır.',
  token_invalid: 'Erişim anahtarı geçersiz, süresi dolmuş ya da izni eksik.',
  window_closed:
    '24 saatlik yanıt penceresi kapalı — müşteri yeniden yazana kadar serbest mesaj gönderilemez.',
  admin,
  ai,
  canned,
  connection,
  inbox,
  simulator,
  statusReason,
};
