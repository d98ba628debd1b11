/*
 * Builds the Turkish text tree for the reports screen by joining one imported section per report
 * with the labels they share, such as the export menu, the heading and the previous-period line.
 * The sections are attached by name, so a report's texts are reached through its import name.
 */
import { branches } from './reports/branches';
import { cancellations } from './reports/cancellations';
import { channel } from './reports/channel';
import { courier } from './reports/courier';
import { deliveryHeat } from './reports/deliveryHeat';
import { genel } from './reports/genel';
import { heatmap } from './reports/heatmap';
import { masa } from './reports/masa';
import { paymentGroup } from './reports/paymentGroup';
import { payments } from './reports/payments';
import { products } from './reports/products';
import { range } from './reports/range';
import { tab } from './reports/tab';
import { z } from './reports/z';

/**
 * head.clockHint explains why hourly figures can differ from daily ones: rows are counted by
 * creation time in Europe/Istanbul, not by business day. An order created at 00:30 therefore
 * counts under the new calendar date even if its business day is the previous one.
 */
export const reports = {
  emptyRange: 'Bu aralıkta tamamlanan satış yok',
  loading: 'Rapor yükleniyor…',
  title: 'Raporlar',
  actor: {
    COURIER: 'Kurye',
    PLATFORM: 'Platform',
    STAFF: 'Personel',
    SYSTEM: 'Sistem',
  },
  branches,
  cancellations,
  channel,
  chart: {
    amount: 'Tutar',
  },
  courier,
  deliveryHeat,
  export: {
    button: 'Dışa Aktar',
    canceled: 'Dışa aktarma iptal edildi',
    error: 'Dışa aktarılamadı',
    menu: 'Dışa aktarma biçimi',
    saved: 'Dosya kaydedildi',
    kind: {
      csv: 'CSV',
      pdf: 'PDF',
      xlsx: 'Excel (.xlsx)',
    },
  },
  genel,
  head: {
    clock: '{{window}} · saat bazlı',
    clockHint:
      'Satırlar iş gününe (Order.orderDate) göre değil, duvar saatine (createdAt, Europe/Istanbul) göre sayıldı — gece yarısını geçen siparişler farklı güne düşebilir.',
    range: 'Tarih: {{label}}',
  },
  heatmap,
  kpi: {
    prevPeriod: 'Önceki dönem: {{value}}',
  },
  masa,
  paymentGroup,
  payments,
  products,
  range,
  tab,
  z,
};
