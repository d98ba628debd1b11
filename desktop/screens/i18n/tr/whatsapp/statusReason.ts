/**
 * Turkish reasons for the state of a WhatsApp connection. The entry other passes on the {{reason}}
 * it is given instead of explaining it.
 */
export const statusReason = {
  disconnected_by_owner: 'Bağlantı sahibi tarafından kaldırıldı.',
  other: 'Meta durumu: {{reason}}',
  payment_required: 'Meta ödeme yöntemi istiyor — eklenene dek mesaj gitmez.',
  simulated_in_production: "Simülasyon canlıda çalışmaz — 'Elle bağlan' ile bağlayın.",
  subscribe_failed: 'Meta aboneliği kurulamadı — bağlantıyı yeniden kurun.',
  token_invalid: "Erişim anahtarı geçersiz — 'Elle bağlan' ile yenileyin.",
};
