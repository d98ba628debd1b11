/*
 * English texts for the home screen, with the drawer and branch wording written in place and
 * larger groups taken from modules of their own.
 */
import type { home as turkish } from '../tr/home';
import { bands } from './home/bands';
import { calls } from './home/calls';
import { courierPick } from './home/courierPick';
import { detail } from './home/detail';
import { incoming } from './home/incoming';
import { nav } from './home/nav';
import { orders } from './home/orders';
import { platformStores } from './home/platformStores';
import { queue } from './home/queue';
import { quickbar } from './home/quickbar';
import { sync } from './home/sync';
import { table } from './home/table';

/**
 * Most labels in TOP_NAV_LABEL_KEY resolve through nav, as 'home.nav.reports' does, so renaming
 * that entry would break them. calls, orders and sync are nested here and separate from the
 * top-level namespaces of the same names.
 */
export const home: typeof turkish = {
  newOrder: 'New Order',
  opsStatusLabel: 'Operations status',
  menuManagement: 'Menu',
  integrations: 'Integrations',
  printTest: 'Print Test',
  printTestQueued: 'Test receipt added to the print queue',
  nav,
  drawer: {
    screens: 'Screens',
    manage: 'Management',
    tools: 'Tools',
  },
  bands,
  detail,
  table,
  quickbar,
  orders,
  queue,
  calls,
  sync,
  branch: {
    newOrder: 'New order at another restaurant',
    printElsewhere: "{{name}} receipts print at that restaurant's till.",
  },
  incoming,
  courierPick,
  platformStores,
};
