/*
 * Joins the Turkish sections into the one catalogue that the rest of the texts are measured
 * against. `start.ts` adds it to i18next at run time, and `text-keys.ts` derives the permitted
 * keys from its type. The sections `app`, `auth`, `common`, `login` and `signup` are also loaded
 * by `first-screen.ts` for the sign-in screen; both places import the same objects, so a change to
 * one of these texts reaches both.
 */
import { accounts } from './tr/accounts';
import { addressDetails } from './tr/addressDetails';
import { addressPeek } from './tr/addressPeek';
import { alerts } from './tr/alerts';
import { announcements } from './tr/announcements';
import { app } from './tr/app';
import { audit } from './tr/audit';
import { auth } from './tr/auth';
import { branches } from './tr/branches';
import { callPopup } from './tr/callPopup';
import { calls } from './tr/calls';
import { channel } from './tr/channel';
import { common } from './tr/common';
import { contacts } from './tr/contacts';
import { couriers } from './tr/couriers';
import { customers } from './tr/customers';
import { dayClose } from './tr/dayClose';
import { dayend } from './tr/dayend';
import { dispatch } from './tr/dispatch';
import { docType } from './tr/docType';
import { expenseCategory } from './tr/expenseCategory';
import { fiscal } from './tr/fiscal';
import { fulfilment } from './tr/fulfilment';
import { home } from './tr/home';
import { integrations } from './tr/integrations';
import { kitchen } from './tr/kitchen';
import { launcher } from './tr/launcher';
import { linePrice } from './tr/linePrice';
import { login } from './tr/login';
import { loyalty } from './tr/loyalty';
import { manager_pin } from './tr/manager_pin';
import { maps } from './tr/maps';
import { mealCardBrand } from './tr/mealCardBrand';
import { media } from './tr/media';
import { menu } from './tr/menu';
import { order } from './tr/order';
import { orderLinks } from './tr/orderLinks';
import { orderStatus } from './tr/orderStatus';
import { orders } from './tr/orders';
import { pager } from './tr/pager';
import { paidVia } from './tr/paidVia';
import { pastOrders } from './tr/pastOrders';
import { paymentMethod } from './tr/paymentMethod';
import { payType } from './tr/payType';
import { platform } from './tr/platform';
import { preacc } from './tr/preacc';
import { printStation } from './tr/printStation';
import { printStatus } from './tr/printStatus';
import { reports } from './tr/reports';
import { reservations } from './tr/reservations';
import { settings } from './tr/settings';
import { settingsHub } from './tr/settingsHub';
import { signup } from './tr/signup';
import { staff } from './tr/staff';
import { staff_shifts } from './tr/staff_shifts';
import { staffAccess } from './tr/staffAccess';
import { status } from './tr/status';
import { stock } from './tr/stock';
import { switcher } from './tr/switcher';
import { sync } from './tr/sync';
import { tableQr } from './tr/tableQr';
import { tables } from './tr/tables';
import { tablesAdmin } from './tr/tablesAdmin';
import { update } from './tr/update';
import { users } from './tr/users';
import { validation } from './tr/validation';
import { whatsapp } from './tr/whatsapp';
import { winback } from './tr/winback';

/**
 * A section's name here is the first part of its key: `newOrder` in `home` is asked for as
 * `home.newOrder`. Renaming a section therefore breaks its callers, which the compiler reports. A
 * new section needs its import and a line here, and an English counterpart in the same position,
 * because the catalogue test compares the keys of both languages in order. The object has no `as
 * const`, so texts written as plain literals have the type `string`; with literal types, an
 * English file declared as `typeof` its Turkish one could not hold other words.
 */
export const tr = {
  app,
  common,
  login,
  status,
  home,
  order,
  menu,
  customers,
  calls,
  orders,
  validation,
  sync,
  alerts,
  integrations,
  callPopup,
  addressDetails,
  addressPeek,
  orderStatus,
  channel,
  platform,
  paymentMethod,
  fulfilment,
  printStatus,
  printStation,
  docType,
  settings,
  dispatch,
  tables,
  tablesAdmin,
  reports,
  pastOrders,
  launcher,
  preacc,
  expenseCategory,
  payType,
  paidVia,
  dayend,
  settingsHub,
  couriers,
  audit,
  maps,
  mealCardBrand,
  linePrice,
  whatsapp,
  orderLinks,
  contacts,
  winback,
  auth,
  signup,
  pager,
  announcements,
  update,
  staffAccess,
  staff,
  manager_pin,
  kitchen,
  media,
  users,
  switcher,
  fiscal,
  loyalty,
  accounts,
  reservations,
  stock,
  staff_shifts,
  tableQr,
  branches,
  dayClose,
};
