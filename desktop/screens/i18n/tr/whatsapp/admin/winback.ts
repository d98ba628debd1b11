/*
 * Joins the Turkish texts for winning back customers who have not ordered for a while with six
 * imported groups, which keep their names as keys.
 */
import { campaigns } from './winback/campaigns';
import { cols } from './winback/cols';
import { confirm } from './winback/confirm';
import { crm } from './winback/crm';
import { message } from './winback/message';
import { sending } from './winback/sending';

/**
 * count_one and count_other are i18next plural forms: a lookup of count picks one by the number
 * given. Both read the same because a Turkish noun stays singular after a number, but dropping one
 * leaves that form without its text. The range of 14–365 days in errDays is fixed wording and must
 * follow the limit in force.
 */
export const winback = {
  contactFailed: 'Kaydedilemedi.',
  count_one: '{{count}} müşteri',
  count_other: '{{count}} müşteri',
  countLimited: 'İlk {{count}} müşteri',
  days: 'Son siparişin üzerinden geçen süre',
  daysOption: '{{days}} gün',
  empty: 'Bu süreye uyan müşteri yok.',
  errDays: 'Süre 14–365 gün arasında olmalı.',
  linkFailed: 'Sipariş bağlantısı oluşturulamadı.',
  list: 'Geri kazanılacak müşteriler',
  loadFailed: 'Liste yüklenemedi.',
  logFailed: "Mesaj WhatsApp'ta açıldı ama kaydı tutulamadı.",
  optedInToast: '{{name}} yeniden mesaj alabilir.',
  optedOutByCustomerChip: 'Müşteri durdurdu',
  optedOutChip: 'Mesaj istemiyor',
  optedOutToast: '{{name}} mesaj listesinden çıkarıldı. «Mesaj istemeyenleri göster» ile geri alabilirsiniz.',
  optIn: 'Yeniden mesaj alabilir',
  optInLocked: 'Müşteri mesajları kendisi durdurdu; yeniden açılamaz.',
  optOut: 'Mesaj istemiyor',
  send: 'Mesaj gönder',
  sendOptedOut: 'Bu müşteri mesaj istemiyor',
  showOptedOut: 'Mesaj istemeyenleri göster',
  unnamed: 'İsimsiz müşteri',
  ago: {
    days: '{{days}} gün önce',
    today: 'Bugün',
    yesterday: 'Dün',
  },
  campaigns,
  cols,
  confirm,
  crm,
  message,
  sending,
};
