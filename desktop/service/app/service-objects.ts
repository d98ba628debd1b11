/*
 * Builds the service's long-lived objects and wires them to each other. Settings and the tenant
 * guard come first, then the session with its vault and the cloud client that works through it,
 * then the caches, the print queue, orders, the push feed and the print station. Settings and the
 * server address are handed on as functions, so a change counts at the next use without building
 * anything again. The database, the client and the guard are shared, so closing the database or
 * changing the restaurant concerns many of these objects at once. Some closures name objects that
 * are declared further down, so they must not run before this function has got that far.
 */
import { randomUUID } from 'node:crypto';
import type { LocalDb } from '@service/local-db';
import { CustomersCache } from '@service/orders/customers-cache';
import { LocalOrdersStore } from '@service/orders/local-orders';
import { MenuCache } from '@service/orders/menu-cache';
import { OrderPricingCache } from '@service/orders/order-pricing-cache';
import { OrderService } from '@service/orders/order-service';
import { Outbox } from '@service/orders/outbox';
import { KitchenStationsCache } from '@service/printing/kitchen-stations-cache';
import { KitchenTickets } from '@service/printing/kitchen-tickets';
import { PrintQueue } from '@service/printing/print-queue';
import { PrintStation } from '@service/printing/print-station';
import { createPrinterTransport } from '@service/printing/printer-transports';
import { ticketTransport } from '@service/printing/station-printer';
import { lockedApiUrl } from '@shared/device/locked-api-url';
import type { World } from '../world';
import { CLOUD_ADDRESS } from './build-settings';
import { DesktopFeed } from './cloud/push-feed';
import { ServerClient } from './cloud/server-client';
import { SessionManager, type TenantGate } from './session/session-manager';
import { TenantGuard } from './session/tenant-guard';
import { fileTokenVault } from './session/token-vault';
import { SettingsStore } from './settings/settings-store';
import { createProgramUpdates } from './updates/program-updates';

/**
 * Derived from the return value, so an object added there is at once visible to whoever takes
 * `ServiceObjects`. What isn't returned, such as the vault and `kitchenTickets`, stays private to
 * the wiring.
 */
export type ServiceObjects = ReturnType<typeof buildServiceObjects>;

// One of each, until the program ends. `onOtherRestaurant` follows on a sign-in that wiped another restaurant's data.
export function buildServiceObjects(world: World, db: LocalDb, onOtherRestaurant: () => void) {
  const { shell, now, packaged } = world;
  const builtInUrl = lockedApiUrl(CLOUD_ADDRESS);
  const settings = new SettingsStore(db, shell.secrets, builtInUrl);
  // Reads the settings at each call. Holding the printer object instead would keep printing to the
  // old printer after a change.
  const getPrinterSettings = () => settings.get().printer;
  // Without an address nothing more is sent, as it should be once the database is closed.
  const serverUrl = () => (db.open ? settings.get().serverUrl : '');

  const tenant = new TenantGuard(db);
  // Passes calls on to the guard, and adds one thing: an `enter` that wiped data also schedules
  // `onOtherRestaurant`.
  const tenantGate: TenantGate = {
    canEnter: (restaurantId) => tenant.canEnter(restaurantId),
    enter(restaurantId) {
      const wiped = tenant.enter(restaurantId);
      // The session tells everybody of its user in this same turn.
      if (wiped) setImmediate(onOtherRestaurant);
      return wiped;
    },
    switchRestaurant: (run) => tenant.switchRestaurant(run),
  };
  // Both conditions must hold, so a packaged program ignores the variable. With a null vault no
  // file vault is made, and the session has nowhere to remember a sign-in.
  const forgetsSignIn = !packaged && process.env.TARLEMO_NO_VAULT === '1';
  const vault = forgetsSignIn ? null : fileTokenVault(shell.dataFolder, shell.secrets, builtInUrl);
  const session = new SessionManager({ serverUrl, now, tenantGate, vault });
  const client = new ServerClient(session, serverUrl);

  const localOrders = new LocalOrdersStore(db, now);
  const menu = new MenuCache(db, client);
  const customers = new CustomersCache(db, client, tenant);
  const queue = new PrintQueue({
    db,
    now,
    devicePrinter: () => createPrinterTransport(getPrinterSettings(), world),
    // `kitchen` is declared after the queue, which works because the name is looked up only when
    // the function runs. Calling it inside the `PrintQueue` constructor would throw a
    // ReferenceError.
    stationPrinter: (target) => ticketTransport(target, kitchen.getCached(), getPrinterSettings(), world),
  });
  const kitchen = new KitchenStationsCache(db, client, now);
  const kitchenTickets = new KitchenTickets({
    db,
    menu,
    stations: kitchen,
    tenant,
    queue,
    // Asks the session each time, since the user comes and goes while this object stays.
    isSignedIn: () => session.getUser() !== null,
    getPrinterSettings,
    now,
  });
  const outbox = new Outbox({ db, client, localOrders, now });
  const orders = new OrderService({
    db,
    localOrders,
    outbox,
    menu,
    customers,
    session,
    client,
    tenant,
    pricing: new OrderPricingCache(client),
    queue,
    getPrinterSettings,
    kitchenTickets,
    // Orders and feed need each other. The feed takes the finished orders object, and orders reach
    // the feed through this function, which may run only once `feed` is assigned below.
    hearsPushes: () => feed.isConnected(),
    now,
  });
  const feed = new DesktopFeed(orders);
  const station = new PrintStation({
    // Read at each question, so the station can be switched on or off while the program runs. Its
    // id is random and new at each start.
    isEnabled: () => settings.get().printStation.enabled,
    stationId: randomUUID(),
    db,
    client,
    orders,
    kitchenTickets,
    queue,
  });
  // The feed doesn't wait for the handling, so several requests can be under way at once.
  feed.on('print-requested', (request) => void station.handle(request));

  const updates = createProgramUpdates(world);
  return {
    settings,
    tenant,
    session,
    client,
    localOrders,
    menu,
    customers,
    queue,
    kitchen,
    outbox,
    orders,
    feed,
    station,
    updates,
  };
}
