/*
 * Sums up in short labels what customers see now: area, discounts, number and ordering state. The
 * area has separate texts with and without a minimum, so `areaFlat` needs an `{{amount}}`, while
 * `areaFlatNone` takes no value.
 */
import type { overview as turkish } from '../../../tr/whatsapp/admin/overview';

export const overview: typeof turkish = {
  area: 'Delivery area',
  areaFlat: 'Within the province · one minimum {{amount}}',
  areaFlatNone: 'Within the province · no minimum',
  areaTiers: 'Up to {{distance}}',
  blockedCount: '{{count}} neighbourhoods closed',
  chipCredit: 'Wallet {{percent}}%',
  chipFirst: 'First order {{amount}}',
  chipPercent: '{{percent}}% off everything',
  discounts: 'Discounts',
  goAdvert: 'Advertising',
  goDiscounts: 'Discounts',
  goHours: 'Hours',
  goZones: 'Zones',
  none: 'None',
  notSet: 'Not entered',
  number: 'WhatsApp number',
  ordering: 'Taking orders',
  title: 'What customers see now',
};
