/*
 * English names for the settings tabs.
 */
import type { tabs as turkish } from '../../tr/settings/tabs';

/**
 * Some labels are broader than their keys, such as `callerId` for "Phone Orders".
 */
export const tabs: typeof turkish = {
  general: 'General',
  printer: 'Receipt / Printer',
  callerId: 'Phone Orders',
  dispatch: 'Dispatch',
  payments: 'Payment Methods',
  orders: 'Orders',
  staff: 'Staff',
  device: 'This Device',
};
