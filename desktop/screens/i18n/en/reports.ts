/*
 * Assembles the English report texts into one object, joining short groups written inline with
 * larger ones imported from the `reports` folder. Each imported constant is placed under its own
 * name, so that name becomes part of the lookup path, as in `reports.z.section.sales`. The Turkish
 * object serves only as a type and is erased on compilation, so a key missing here fails type
 * checking.
 */
import type { reports as turkish } from '../tr/reports';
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
 * Renaming an imported group changes its key as well, because shorthand properties are used.
 * `head.clockHint` explains why clock-time counts can differ from business-day counts: an order
 * after midnight may fall on another day.
 */
export const reports: typeof turkish = {
  emptyRange: 'No completed sales in this range',
  loading: 'Loading report…',
  title: 'Reports',
  actor: {
    COURIER: 'Courier',
    PLATFORM: 'Platform',
    STAFF: 'Staff',
    SYSTEM: 'System',
  },
  branches,
  cancellations,
  channel,
  chart: {
    amount: 'Amount',
  },
  courier,
  deliveryHeat,
  export: {
    button: 'Export',
    canceled: 'Export canceled',
    error: 'Could not export',
    menu: 'Export format',
    saved: 'File saved',
    kind: {
      csv: 'CSV',
      pdf: 'PDF',
      xlsx: 'Excel (.xlsx)',
    },
  },
  genel,
  head: {
    clock: '{{window}} · by clock time',
    clockHint:
      'Rows were counted by clock time (createdAt, Europe/Istanbul), not by business day (Order.orderDate) — orders after midnight may fall on another day.',
    range: 'Range: {{label}}',
  },
  heatmap,
  kpi: {
    prevPeriod: 'Previous period: {{value}}',
  },
  masa,
  paymentGroup,
  payments,
  products,
  range,
  tab,
  z,
};
