/*
 * Builds the order side of one till for tests: stores, caches, outbox, print queue and order
 * service share one database file in the given folder. The clock, signed-in user, printer settings
 * and push connection come from one mutable state object, read through functions at the moment of
 * use. A test therefore changes a field of state and the next call sees it. Printed documents are
 * read back from the print_jobs table instead of from a device.
 */
import { join } from 'node:path';
import { ServerClient } from '@service/app/cloud/server-client';
import { TenantGuard } from '@service/app/session/tenant-guard';
import { openLocalDb } from '@service/local-db';
import { CODEPAGE_CP857_SLOT } from '@service/printing/documents/code-page';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { KitchenStationsCache } from '@service/printing/kitchen-stations-cache';
import { KitchenTickets } from '@service/printing/kitchen-tickets';
import { PrintQueue } from '@service/printing/print-queue';
import type { PrinterSettings } from '@shared/device/device-settings';
import type { SessionUser } from '@shared/device/session';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { aMenu } from '../../../tests/fixtures/menu';
import { CustomersCache } from './customers-cache';
import { LocalOrdersStore } from './local-orders';
import { MenuCache } from './menu-cache';
import { OrderPricingCache } from './order-pricing-cache';
import { OrderService } from './order-service';
import { Outbox } from './outbox';

const ayse: SessionUser = { id: '1', name: 'Ayşe', role: 'OWNER', restaurantId: 'kadıköy' };

const printer: PrinterSettings = {
  transport: 'network',
  host: '192.168.1.50',
  port: 9100,
  queueName: '',
  bridgePath: '',
  cols: 48,
  codepage: CODEPAGE_CP857_SLOT,
};

/**
 * Takes positions in the fixture menu's category list and turns them into ids, so a position past
 * the end of that list throws.
 */
const printsCategories = (...indexes: number[]) => ({
  categoryIds: indexes.map((index) => aMenu().categories[index]!.id),
});

/**
 * Stands for both kinds of printer in the queue. Calling it throws, so no connection to a device
 * can come out of it.
 */
const noPrinter = () => {
  throw new Error('its paper is read from the queue');
};

// For tests and figures: all that has to do with orders on one computer, with a real database and without a printer.
export function openTill(folder: string, cloudUrl = '') {
  // Handed back to the test as this same object. Change its fields in place, since the closures
  // below keep reading this one.
  const state = {
    now: Date.parse('2026-12-22T17:00:00.000Z'),
    user: ayse as SessionUser | null,
    // A function rather than a value, so that a test can swap in other settings or one that
    // throws.
    readPrinter: () => printer,
    hearsPushes: true,
  };
  const now = () => state.now;
  // With nobody signed in, the user, the restaurant and the token are all null together. A forced
  // refresh yields no token at any time.
  const session = {
    getUser: () => state.user,
    restaurantId: () => state.user?.restaurantId ?? null,
    getValidAccessToken: async () => state.user && 'token',
    forceRefresh: async () => null,
  };

  const db = openLocalDb(join(folder, 'till.db'));
  const client = new ServerClient(session, () => cloudUrl);
  const localOrders = new LocalOrdersStore(db, now);
  const tenant = new TenantGuard(db);
  // Spread into the kitchen tickets, the order service and the result, so all of them work on the
  // same instances and a test can look into what the service wrote.
  const parts = {
    db,
    client,
    localOrders,
    tenant,
    outbox: new Outbox({ db, client, localOrders, now }),
    menu: new MenuCache(db, client),
    customers: new CustomersCache(db, client, tenant),
    kitchen: new KitchenStationsCache(db, client, now),
    pricing: new OrderPricingCache(client),
    queue: new PrintQueue({ db, now, devicePrinter: noPrinter, stationPrinter: noPrinter }),
  };
  const getPrinterSettings = () => state.readPrinter();
  const kitchenTickets = new KitchenTickets({
    ...parts,
    stations: parts.kitchen,
    isSignedIn: () => state.user !== null,
    getPrinterSettings,
    now,
  });
  const hearsPushes = () => state.hearsPushes;
  const orders = new OrderService({
    ...parts,
    kitchenTickets,
    session,
    now,
    getPrinterSettings,
    hearsPushes,
  });

  // Gives the queued documents in the order of their ids. The preview takes 48 columns, as the
  // default printer has, whatever readPrinter answers later.
  const paper = () =>
    db
      .prepare<[], { docType: string; orderId: string; payload: Uint8Array }>(
        'SELECT doc_type AS docType, order_id AS orderId, payload FROM print_jobs ORDER BY id',
      )
      .all()
      .map(({ docType, orderId, payload }) => ({
        docType,
        orderId,
        lines: previewEscPos(payload, 48).lines,
      }));
  const storeMenu = (snapshot: MenuSnapshot = aMenu()) =>
    db
      .prepare("INSERT OR REPLACE INTO menu_cache VALUES ('menu', ?, ?)")
      .run(JSON.stringify(snapshot), new Date().toISOString());

  // Ocak cooks the first category of the fixture menu, Tezgah the second and third.
  const stations = [aStation('Ocak', printsCategories(0)), aStation('Tezgah', printsCategories(1, 2))];
  const storeStations = () =>
    db
      .prepare("INSERT INTO menu_cache VALUES ('kitchenStations', ?, ?)")
      .run(JSON.stringify({ stations }), '');

  return { ...parts, kitchenTickets, state, orders, paper, storeMenu, storeStations };
}
