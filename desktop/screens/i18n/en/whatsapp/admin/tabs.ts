/*
 * Names the tabs of WhatsApp management. `unsaved` wraps a tab's name: with `tab` "Zones" it reads
 * "Zones (unsaved)", so the name must already be translated.
 */
import type { tabs as turkish } from '../../../tr/whatsapp/admin/tabs';

export const tabs: typeof turkish = {
  advert: 'Advertising',
  ai: 'AI',
  bulk: 'Bulk Message',
  canned: 'Canned Replies',
  connection: 'Connection',
  discounts: 'Discounts',
  hours: 'Opening Hours',
  label: 'WhatsApp Management tabs',
  loyalty: 'Loyalty',
  messages: 'Automatic Messages',
  orderPage: 'Order Page',
  unsaved: '{{tab}} (unsaved)',
  winback: 'Win Back',
  zones: 'Zones',
};
