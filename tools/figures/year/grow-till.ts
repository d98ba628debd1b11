/*
 * Writes a till's database by running the service's own stores over the orders of a practice
 * restaurant, with no window and no printer. It signs in to the cloud, fetches menu, kitchen
 * stations and customers, then stores and prints each order in one transaction. All stores share
 * one database and most share one clock, which is set to the time of the order at hand. The
 * database is closed at the end, so that the program can open it afterwards.
 */
import { join } from 'node:path';
import { LOCAL_DB_FILENAME } from '@service/app/data-folder';
import { TenantGuard } from '@service/app/session/tenant-guard';
import { SettingsStore } from '@service/app/settings/settings-store';
import { openLocalDb } from '@service/local-db';
import { CustomersCache } from '@service/orders/customers-cache';
import { LocalOrdersStore } from '@service/orders/local-orders';
import { MenuCache } from '@service/orders/menu-cache';
import { OrderDocuments } from '@service/orders/order-documents';
import { OrderPricingCache } from '@service/orders/order-pricing-cache';
import { KitchenStationsCache } from '@service/printing/kitchen-stations-cache';
import { KitchenTickets } from '@service/printing/kitchen-tickets';
import { PrintQueue } from '@service/printing/print-queue';
import { noEncryption } from '../../../practice/settings';
import type { Cloud } from '../../../practice-cloud/cloud';
import { signInAt } from '../../../practice-cloud/till';

/**
 * The queue has to be given printers, but none may be used here: a job that got that far would
 * fail loudly.
 */
const noPrinter = () => {
  throw new Error('what this till printed is long since on paper');
};

// The database of a till that took and printed all orders of the restaurant so far, one in twenty while it was offline.
export async function growTill(dataFolder: string, cloud: Cloud) {
  const db = openLocalDb(join(dataFolder, LOCAL_DB_FILENAME));
  const owner = await signInAt(cloud);
  const client = {
    async request(method: string, path: string) {
      const answer = await owner.ask(method, path);
      return { ok: answer.status < 300, ...answer };
    },
  };
  // This stands in for the clock. Were it the real one, a year of orders would all seem to have
  // been stored today.
  let orderedAt = 0;
  const now = () => orderedAt;
  const tenant = new TenantGuard(db);
  const menu = new MenuCache(db, client);
  const kitchen = new KitchenStationsCache(db, client, now);
  const localOrders = new LocalOrdersStore(db, now);
  const queue = new PrintQueue({ db, now, devicePrinter: noPrinter, stationPrinter: noPrinter });
  // `printer` is declared further down, so this may be called only after the settings have been
  // read there.
  const getPrinterSettings = () => printer;
  const documents = new OrderDocuments({
    localOrders,
    menu,
    kitchenTickets: new KitchenTickets({
      db,
      menu,
      stations: kitchen,
      tenant,
      queue,
      isSignedIn: () => true,
      getPrinterSettings,
      now,
    }),
    pricing: new OrderPricingCache(client),
    queue,
    getPrinterSettings,
  });
  const { printer } = new SettingsStore(db, noEncryption, null).get();

  // The restaurant is entered before its data is fetched, and the menu is there before the first
  // order is printed.
  tenant.enter(cloud.restaurant.id);
  await Promise.all([menu.refresh(), kitchen.refresh(), new CustomersCache(db, client, tenant).refresh()]);
  db.transaction(() => {
    for (const order of cloud.restaurant.orders) {
      // The clock is set before the order is stored, so that its rows and print jobs get the
      // order's own time.
      orderedAt = Date.parse(order.createdAt);
      localOrders.upsertSynced(order);
      localOrders.markAutoPrinted(order.id);
      documents.printOrderSafely(order, { receipt: true }, false);
    }
    // Every print job is marked done, so none is left waiting. Rows 20, 40, 60 and so on also get
    // an outbox entry with synced_at filled in, as orders that were sent later.
    db.exec(`
      UPDATE print_jobs SET status = 'done';
      INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at, synced_at)
        SELECT id, 'order.create', payload_json, id, created_at, updated_at FROM orders_local WHERE rowid % 20 = 0`);
  })();
  // The microtasks that would print find it closed.
  db.close();
}
