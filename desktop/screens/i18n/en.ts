/*
 * Gathers the English texts into one object whose top-level keys are the first part of a
 * translation key, so 'tables.title' is the title entry of tables. Each namespace comes from a
 * module of its own, and modules such as accounts and home are typed by their Turkish counterpart,
 * so a key missing there fails to compile. This object carries no such type, so a new namespace
 * needs both its import and its entry here.
 */
import { accounts } from './en/accounts';
import { addressDetails } from './en/addressDetails';
import { addressPeek } from './en/addressPeek';
import { alerts } from './en/alerts';
import { announcements } from './en/announcements';
import { app } from './en/app';
import { audit } from './en/audit';
import { auth } from './en/auth';
import { branches } from './en/branches';
import { callPopup } from './en/callPopup';
import { calls } from './en/calls';
import { channel } from './en/channel';
import { common } from './en/common';
import { contacts } from './en/contacts';
import { couriers } from './en/couriers';
import { customers } from './en/customers';
import { dayClose } from './en/dayClose';
import { dayend } from './en/dayend';
import { dispatch } from './en/dispatch';
import { docType } from './en/docType';
import { expenseCategory } from './en/expenseCategory';
import { fiscal } from './en/fiscal';
import { fulfilment } from './en/fulfilment';
import { home } from './en/home';
import { integrations } from './en/integrations';
import { kitchen } from './en/kitchen';
import { launcher } from './en/launcher';
import { linePrice } from './en/linePrice';
import { login } from './en/login';
import { loyalty } from './en/loyalty';
import { manager_pin } from './en/manager_pin';
import { maps } from './en/maps';
import { mealCardBrand } from './en/mealCardBrand';
import { media } from './en/media';
import { menu } from './en/menu';
import { order } from './en/order';
import { orderLinks } from './en/orderLinks';
import { orderStatus } from './en/orderStatus';
import { orders } from './en/orders';
import { pager } from './en/pager';
import { paidVia } from './en/paidVia';
import { pastOrders } from './en/pastOrders';
import { paymentMethod } from './en/paymentMethod';
import { payType } from './en/payType';
import { platform } from './en/platform';
import { preacc } from './en/preacc';
import { printStation } from './en/printStation';
import { printStatus } from './en/printStatus';
import { reports } from './en/reports';
import { reservations } from './en/reservations';
import { settings } from './en/settings';
import { settingsHub } from './en/settingsHub';
import { signup } from './en/signup';
import { staff } from './en/staff';
import { staff_shifts } from './en/staff_shifts';
import { staffAccess } from './en/staffAccess';
import { status } from './en/status';
import { stock } from './en/stock';
import { switcher } from './en/switcher';
import { sync } from './en/sync';
import { tableQr } from './en/tableQr';
import { tables } from './en/tables';
import { tablesAdmin } from './en/tablesAdmin';
import { update } from './en/update';
import { users } from './en/users';
import { validation } from './en/validation';
import { whatsapp } from './en/whatsapp';
import { winback } from './en/winback';

/**
 * The shorthand entries make each import name a part of the lookup path, so renaming an import
 * also renames its namespace. Texts hold {{name}} placeholders that i18next fills from the options
 * given to t(): { version: '2.1.0' } fills {{version}}. The names must match what the caller
 * passes and what the Turkish text uses; the type check sees plain strings and can not compare
 * them. Endings such as _one and _other are left out by callers, who pass count and let i18next
 * choose the form.
 */
export const en = {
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
