/*
 * Builds the Turkish text tree for the home screen by joining short labels written here with one
 * imported section per panel. Nothing is computed: the sections are plain objects placed by
 * reference.
 */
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
 * Shorthand entries take their key from the import name, so renaming an imported section also
 * changes its lookup path, such as home.queue.title.
 */
export const home = {
  newOrder: 'Yeni Sipariş',
  opsStatusLabel: 'Operasyon durumu',
  menuManagement: 'Menü',
  integrations: 'Entegrasyonlar',
  printTest: 'Test Yazdır',
  printTestQueued: 'Test fişi yazdırma kuyruğuna eklendi',
  nav,
  drawer: {
    screens: 'Ekranlar',
    manage: 'Yönetim',
    tools: 'Araçlar',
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
    newOrder: 'Diğer restoranda yeni sipariş',
    printElsewhere: '{{name}} siparişinin fişi o restoranın kasasından basılır.',
  },
  incoming,
  courierPick,
  platformStores,
};
