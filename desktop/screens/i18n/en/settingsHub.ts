/*
 * English texts for the page that leads to the separate settings and management areas.
 */
import type { settingsHub as turkish } from '../tr/settingsHub';

/**
 * Apart from `title`, `soon` and `courierFirms`, each top-level name has a short caption under the
 * same key in `tag`: `register` is "Cash Register" with the caption "Till". A new caption needs
 * its Turkish counterpart first.
 */
export const settingsHub: typeof turkish = {
  title: 'Settings',
  soon: 'Coming soon',
  general: 'General Settings',
  menu: 'Menu Management',
  online: 'Online Order Management',
  tables: 'Table Management',
  whatsapp: 'WhatsApp Management',
  couriers: 'Courier Management',
  phone: 'Phone Order Management',
  log: 'Activity Log',
  register: 'Cash Register',
  courierFirms: 'Courier Firm Management',
  tag: {
    general: 'Restaurant',
    menu: 'Products',
    online: 'Platforms',
    tables: 'Dining room',
    whatsapp: 'Messages',
    couriers: 'Delivery',
    phone: 'Phone',
    log: 'Records',
    register: 'Till',
  },
};
