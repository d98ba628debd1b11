/*
 * Gives the channel and payment groups their Turkish wording; both records must name every group
 * of their type to compile.
 */
import type { ChannelGroup, PaymentGroup } from '@shared/records/reports/report-groups';

// What report files call the groups.

export const CHANNEL_GROUP_LABELS_TR: Readonly<Record<ChannelGroup, string>> = {
  TABLE: 'Masa siparişleri',
  SELF_SERVICE: 'Self-servis',
  PLATFORM: 'Platform siparişleri',
  PHONE: 'Telefon siparişleri',
};

/**
 * The payment report's file looks its first column up here by the row's group.
 */
export const PAYMENT_GROUP_LABELS_TR: Readonly<Record<PaymentGroup, string>> = {
  CASH: 'Nakit',
  CARD: 'Kredi/banka kartı',
  ONLINE: 'Online ödeme',
  MEAL_CARD: 'Yemek kartı',
  CARI: 'Cari (veresiye)',
  OTHER: 'Diğer',
};
