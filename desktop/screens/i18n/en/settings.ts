/*
 * Gathers the English texts of the settings screens into one object. Larger sections come from the
 * `settings` folder and are inserted by shorthand, while small ones are written inline, so both
 * kinds are reached by the same sort of path, such as `settings.tabs.general` or
 * `settings.server.url`. The Turkish object is used purely as a type and decides which keys must
 * be present.
 */
import type { settings as turkish } from '../tr/settings';
import { autoAdvance } from './settings/autoAdvance';
import { callerId } from './settings/callerId';
import { courierPolicy } from './settings/courierPolicy';
import { dailyReportEmail } from './settings/dailyReportEmail';
import { dayClock } from './settings/dayClock';
import { dispatch } from './settings/dispatch';
import { maps } from './settings/maps';
import { payments } from './settings/payments';
import { phoneFee } from './settings/phoneFee';
import { printer } from './settings/printer';
import { profile } from './settings/profile';
import { quickNotes } from './settings/quickNotes';
import { receipt } from './settings/receipt';
import { sounds } from './settings/sounds';
import { tabs } from './settings/tabs';
import { update } from './settings/update';

/**
 * Several hints here describe behaviour, so they must change when that behaviour does.
 * `callAutoOpen` is a per-device choice, and an open order makes the caller window appear instead
 * of the order panel. `tableCharges` applies to table bills only: cover is multiplied by guests,
 * service is a percentage of the item total, and 0 switches a charge off. `stockAutoSoldOut`
 * promises that products turned off by hand are not brought back by incoming stock.
 */
export const settings: typeof turkish = {
  title: 'Settings',
  saved: 'Settings saved',
  saveFailed: 'Could not save settings',
  generalTitle: 'General Settings',
  server: {
    title: 'Server',
    url: 'Server Address (URL)',
    urlPlaceholder: 'https://pos.example.com',
    desc: 'The Tarlemo Pos server this desktop talks to',
  },
  profile,
  printer,
  callerId,
  dispatch,
  references: {
    title: 'References',
    toggle: 'Show on tarlemo.example/referanslar',
    contact: 'Show phone and address too',
  },
  appearance: {
    title: 'Appearance',
    dark: 'Dark',
    light: 'Light',
    system: 'System',
  },
  tabs,
  maps,
  payments,
  update,
  dayClock,
  sounds,
  businessDay: {
    label: 'The day starts at',
    title: 'Start of the Business Day',
  },
  dailyReportEmail,
  autoAdvance,
  courierPolicy,
  quickNotes,
  callAutoOpen: {
    title: 'When a Call Comes In',
    label: 'Open the order panel automatically',
    hint: 'Applies to this device. While an order is open, the caller window opens instead.',
  },
  staffAlerts: {
    title: 'Alerts',
    orders: 'Alert for late / undelivered orders',
    geofence: 'Alert when a courier leaves the area',
  },
  phoneFee,
  device: {
    internetCheck: 'Internet connection check',
    title: 'This Device',
  },
  receipt,
  homeModules: {
    title: 'Home Screen',
    stock: 'Stock',
    staffShifts: 'Staff Hours',
    reservations: 'Reservations',
  },
  tableCharges: {
    title: 'Cover / Service',
    cover: 'Cover charge per guest',
    service: 'Service charge (%)',
    tooMuch: 'At most {{max}}%',
    hint: 'Table bills only. Cover is counted per guest when the table opens, service is taken from the item total; each has its own line on the receipt. 0 = off.',
  },
  stockAutoSoldOut: {
    title: 'Sold out from stock',
    label: 'Turn a product off when an ingredient runs out',
    hint: 'The product goes off sale when stock reaches zero and returns when stock comes in. Products turned off by hand are left alone.',
  },
};
