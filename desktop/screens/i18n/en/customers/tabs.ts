/*
 * English tab titles for customers; both info and history are reworded, as 'Details' and 'Orders'.
 */
import type { tabs as turkish } from '../../tr/customers/tabs';

export const tabs: typeof turkish = {
  addresses: 'Addresses',
  all: 'All',
  deleted: 'Deleted Users',
  history: 'Orders',
  info: 'Details',
  missed: 'Missed Calls',
  reports: 'Reports',
};
