import { coalesce } from '@service/app/page/coalesce';
import type { TenantGuard } from '@service/app/session/tenant-guard';
import { readJson } from '@service/json-text';
import { type LocalDb, storeDurably } from '@service/local-db';
import type { PrinterSettings } from '@shared/device/device-settings';
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  buildKitchenTicketJobs,
  type KitchenRound,
  type KitchenRoute,
  kitchenRound,
  routeKitchenLines,
} from './kitchen-routing';
import type { KitchenStationsCache } from './kitchen-stations-cache';
import type { PrintQueue } from './print-queue';
import { PrintedRounds } from './printed-rounds';

const READ_AGAIN_MS = 5000;
// By then the kitchen was told by word of mouth, or the guests have gone.
export const COOKED_BY_NOW_MS = 3 * 60 * 60_000;

type Parts = {
  db: LocalDb;
  menu: { getCached(): MenuSnapshot | null; refresh(): Promise<MenuSnapshot | null> };
  stations: Pick<KitchenStationsCache, 'getCached' | 'refresh' | 'on'>;
  tenant: Pick<TenantGuard, 'current'>;
  queue: Pick<PrintQueue, 'enqueue'>;
  isSignedIn: () => boolean;
  getPrinterSettings: () => PrinterSettings;
  now: () => number;
};

type WaitingRound = { id: string; round: KitchenRound };

// Gives each kitchen station its part of an order. Where the stations or a dish's place in the menu aren't known yet, the
// order waits here, also across a restart, until they were read once.
export class KitchenTickets {
  readonly #parts: Parts;
  readonly #rounds = new PrintedRounds();
  // Ends when nothing waits any more.
  readonly makeWaiting = coalesce(
    () => this.#makeWaiting(),
    (error) => {
      console.error('[kitchen] waiting tickets could not be made', error);
      setTimeout(this.makeWaiting, READ_AGAIN_MS).unref();
    },
  );

  constructor(parts: Parts) {
    this.#parts = parts;
    // Some may wait since the last run, others since staff looked into another restaurant.
    queueMicrotask(this.makeWaiting);
    parts.stations.on('read', this.makeWaiting);
  }

  // To be called inside a transaction of the caller's. Answers the jobs that are in the queue at once.
  print(order: OrderDto, lineIds?: readonly string[]): string[] {
    const round = kitchenRound(order, lineIds);
    if (round.items.length === 0) return [];
    const known = this.#route(round);
    if (known?.unknown.length === 0) return this.#enqueue(round, known.routes);
    this.#wait(round);
    return [];
  }

  // Somebody has sent a round that begins with this line.
  roundBegins(lineId: string): void {
    this.#rounds.begins(lineId);
  }

  // Of a table's bill, whose rounds several people may send at once. Without line ids all of it is printed.
  printRound(order: OrderDto, lineIds?: readonly string[]): string[] {
    const asked = order.items.filter(({ id }) => !lineIds || lineIds.includes(id));
    const due = lineIds && this.#rounds.notYetPrinted(lineIds, asked);
    const jobIds = storeDurably(this.#parts.db, () => this.print(order, due));
    this.#rounds.note(lineIds ?? order.items.map(({ id }) => id), asked);
    return jobIds;
  }

  // Null while the stations aren't known.
  #route(round: KitchenRound) {
    const { menu, stations } = this.#parts;
    const known = stations.getCached();
    return known && routeKitchenLines(round, { menu: menu.getCached(), stations: known });
  }

  #enqueue(round: KitchenRound, routes: readonly KitchenRoute[]): string[] {
    const { queue, getPrinterSettings, now } = this.#parts;
    const { codepage } = getPrinterSettings();
    return buildKitchenTicketJobs(round, routes, { codepage, now: new Date(now()) }).map(
      ({ bytes, target }) =>
        queue.enqueue({ docType: 'kitchen', bytes, orderId: round.id, printerTarget: target }),
    );
  }

  #wait(round: KitchenRound): void {
    const { db, tenant, now } = this.#parts;
    db.prepare(
      'INSERT INTO waiting_kitchen_tickets (id, restaurant_id, round_json, created_at) VALUES (?, ?, ?, ?)',
    ).run(newId(), tenant.current(), JSON.stringify(round), new Date(now()).toISOString());
    // The caller's transaction is over by then.
    queueMicrotask(this.makeWaiting);
  }

  async #makeWaiting(): Promise<void> {
    const { db, menu, stations, tenant, isSignedIn } = this.#parts;
    for (let waiting = this.#waiting(); waiting.length > 0; waiting = this.#waiting()) {
      const restaurantId = tenant.current();
      // Where nobody has signed in nothing is asked: the cloud may then let nobody from here sign in.
      const mayAsk = isSignedIn();
      // Also for a new dish, which may have a new station. A menu is large: it is read once the stations are known.
      if (mayAsk) await stations.refresh();
      const newMenu = mayAsk && db.open && stations.getCached() ? await menu.refresh() : null;
      if (!db.open) return;
      if (tenant.current() !== restaurantId) continue;
      for (const each of waiting) this.#make(each, newMenu !== null);
      if (newMenu) continue;
      await new Promise((resolve) => setTimeout(resolve, READ_AGAIN_MS).unref());
    }
  }

  #waiting(): WaitingRound[] {
    const { db, tenant, now } = this.#parts;
    if (!db.open) return [];
    db.prepare(
      `DELETE FROM waiting_kitchen_tickets WHERE created_at < ? OR EXISTS (
        SELECT * FROM orders_local
        WHERE id = round_json ->> 'id' AND status IN ('DELIVERED', 'CANCELLED', 'REJECTED'))`,
    ).run(new Date(now() - COOKED_BY_NOW_MS).toISOString());
    return db
      .prepare<[string | null], { id: string; json: string }>(
        `SELECT id, round_json AS json FROM waiting_kitchen_tickets WHERE restaurant_id IS ? ORDER BY id`,
      )
      .all(tenant.current())
      .map(({ id, json }) => ({ id, round: readJson(json) as KitchenRound }));
  }

  // A dish that the newest menu doesn't have either holds nothing back. While that can't be read, only such a dish waits.
  #make({ id, round }: WaitingRound, hasNewMenu: boolean): void {
    const { db } = this.#parts;
    const known = this.#route(round);
    if (!known) return;
    const items = hasNewMenu ? [] : known.unknown;
    if (items.length === round.items.length) return;
    storeDurably(db, () => {
      this.#enqueue(round, known.routes);
      if (items.length === 0) db.prepare('DELETE FROM waiting_kitchen_tickets WHERE id = ?').run(id);
      else
        db.prepare('UPDATE waiting_kitchen_tickets SET round_json = ? WHERE id = ?').run(
          JSON.stringify({ ...round, items }),
          id,
        );
    });
  }
}
