import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import { forgetHeardSince } from '@service/orders/heard-since';
import { rememberPrintedOrders } from '@service/orders/printed-orders';

const TENANT_KEY = 'session.restaurantId';

// The local data is one restaurant's at a time. Another one gets in only when the cloud has every order of the first.
export class TenantGuard {
  readonly #db: LocalDb;
  #ordersInHand = 0;
  readonly #switches = new Set<Promise<unknown>>();

  constructor(db: LocalDb) {
    this.#db = db;
  }

  current(): string | null {
    const stored = this.#db
      .prepare<[string], string>('SELECT value_json FROM settings WHERE key = ?')
      .pluck()
      .get(TENANT_KEY);
    const restaurantId = stored === undefined ? null : readJson(stored);
    return typeof restaurantId === 'string' ? restaurantId : null;
  }

  // Orders that the cloud doesn't have yet, those being created right now included.
  pendingCount(): number {
    const rows = this.#db
      .prepare('SELECT count(*) FROM outbox WHERE synced_at IS NULL AND discarded_at IS NULL')
      .pluck()
      .get() as number;
    return rows + this.#ordersInHand;
  }

  canEnter(restaurantId: string): boolean {
    // The program is ending. The next start asks again, before anything local is touched.
    if (!this.#db.open) return true;
    const current = this.current();
    return current === null || current === restaurantId || this.pendingCount() === 0;
  }

  // Answers whether another restaurant's data was wiped.
  enter(restaurantId: string): boolean {
    if (!this.#db.open) return false;
    const current = this.current();
    // Nothing to write: staff of this restaurant can also sign in on a full disk.
    if (current === restaurantId) return false;
    const switched = current !== null;
    this.#db.transaction(() => {
      if (switched) {
        rememberPrintedOrders(this.#db);
        forgetHeardSince(this.#db);
        this.#db.exec(`
          DELETE FROM orders_local;
          DELETE FROM menu_cache;
          DELETE FROM customers_cache;
          DELETE FROM settings WHERE key = 'ops';
          DELETE FROM outbox WHERE synced_at IS NOT NULL OR discarded_at IS NOT NULL`);
      }
      this.#db
        .prepare('INSERT OR REPLACE INTO settings (key, value_json) VALUES (?, ?)')
        .run(TENANT_KEY, JSON.stringify(restaurantId));
    })();
    return switched;
  }

  // While an order is being created, no other restaurant gets in; while a switch runs, no order is begun. `null`: the
  // restaurant changed before the order's turn came, and nothing of it was done.
  async createOrder<Outcome>(create: () => Promise<Outcome>): Promise<Outcome | null> {
    if (this.#switches.size > 0) {
      const restaurant = this.current();
      while (this.#switches.size > 0) await Promise.allSettled(this.#switches);
      if (!this.#db.open || this.current() !== restaurant) return null;
    }
    this.#ordersInHand += 1;
    try {
      return await create();
    } finally {
      this.#ordersInHand -= 1;
    }
  }

  async switchRestaurant<Outcome>(run: () => Promise<Outcome>): Promise<Outcome> {
    const running = run();
    this.#switches.add(running);
    try {
      return await running;
    } finally {
      this.#switches.delete(running);
    }
  }
}
