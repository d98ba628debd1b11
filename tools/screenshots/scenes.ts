import type { Scenes } from './scene';
import { accounting } from './scenes/accounting';
import { customers } from './scenes/customers';
import { dispatch } from './scenes/dispatch';
import { frame } from './scenes/frame';
import { integrations } from './scenes/integrations';
import { kitchen } from './scenes/kitchen';
import { menu } from './scenes/menu';
import { onlineOrdering } from './scenes/online-ordering';
import { ordersBoard } from './scenes/orders-board';
import { phoneOrder } from './scenes/phone-order';
import { reports } from './scenes/reports';
import { reservations } from './scenes/reservations';
import { settings } from './scenes/settings';
import { staffShifts } from './scenes/staff-shifts';
import { stock } from './scenes/stock';
import { tables } from './scenes/tables';
import { whatsapp } from './scenes/whatsapp';
import { winback } from './scenes/winback';

// Every view, tab and dialog.
export const SCENES: Scenes = {
  ...accounting,
  ...customers,
  ...dispatch,
  ...frame,
  ...integrations,
  ...kitchen,
  ...menu,
  ...onlineOrdering,
  ...ordersBoard,
  ...phoneOrder,
  ...reports,
  ...reservations,
  ...settings,
  ...staffShifts,
  ...stock,
  ...tables,
  ...whatsapp,
  ...winback,
};
