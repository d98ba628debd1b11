/*
 * English names for the report tabs, keyed as in Turkish.
 */
import type { tab as turkish } from '../../tr/reports/tab';

/**
 * Keys and labels differ in places: `daySummary` shows "Overview" and `deliveryHeat` shows "Heat
 * map".
 */
export const tab: typeof turkish = {
  branches: 'Branches',
  cancellations: 'Cancellations',
  courier: 'Courier',
  daySummary: 'Overview',
  deliveryHeat: 'Heat map',
  hourly: 'Hourly',
  payments: 'Payment Reports',
  phone: 'Phone Orders',
  platform: 'Platform Reports',
  products: 'Products',
  tables: 'Table Reports',
  zReport: 'Z Report',
};
