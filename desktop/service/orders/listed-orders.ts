import type { LocalDb } from '@service/local-db';
import type { LocalOrder } from '@shared/device/local-order';
import { addIsoDays } from '@shared/domain/time/istanbul';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';

export const CLOSED_STATUSES: readonly OrderStatus[] = ['DELIVERED', 'COMPLETED', 'CANCELLED', 'REJECTED'];

function prepareStatements(db: LocalDb) {
  return {
    // The table keeps every order there ever was: days narrow it down before the payloads are touched.
    forScreen: db
      .prepare<[string, string, string], string>(
        `SELECT id FROM orders_local
        WHERE order_date = ? OR (
          order_date >= ? AND created_at >= ?
          AND status NOT IN (${CLOSED_STATUSES.map((status) => `'${status}'`)})
        )
        ORDER BY created_at DESC, id DESC`,
      )
      .pluck(),
    countOfDay: db
      .prepare<[string], number>('SELECT count(*) FROM orders_local WHERE order_date = ?')
      .pluck(),
  };
}

// The list of orders that the screens ask for after every change. An order keeps its place in it and, until it changes, its
// object: so only that one is read again.
export class ListedOrders {
  readonly #statements: ReturnType<typeof prepareStatements>;
  readonly #read: (id: string) => LocalOrder | null;
  // Null: to be read.
  #rows = new Map<string, LocalOrder | null>();
  #hasNewOrders = true;

  constructor(db: LocalDb, read: (id: string) => LocalOrder | null) {
    this.#statements = prepareStatements(db);
    this.#read = read;
  }

  orderChanged(id: string) {
    if (this.#rows.has(id)) this.#rows.set(id, null);
    else this.#hasNewOrders = true;
  }

  // That day's orders, and open ones that were taken since then. Newest first.
  list(day: string, openSinceIso: string): LocalOrder[] {
    if (!this.#hasNewOrders) {
      const rows = this.#readRows();
      // Orders of another day leave the list with time, and another restaurant's sign-in clears the table.
      const isOfDay = rows.every(({ order }) => order.orderDate === day);
      if (isOfDay && rows.length === this.#statements.countOfDay.get(day)) return rows;
    }
    // A business day may begin hours after midnight, and Istanbul's date runs ahead of this one.
    const earliestDay = addIsoDays(openSinceIso.slice(0, 10), -1);
    const ids = this.#statements.forScreen.all(day, earliestDay, openSinceIso);
    this.#rows = new Map(ids.map((id) => [id, this.#rows.get(id) ?? null]));
    this.#hasNewOrders = false;
    return this.#readRows();
  }

  #readRows(): LocalOrder[] {
    for (const [id, row] of this.#rows) if (!row) this.#rows.set(id, this.#read(id));
    return [...this.#rows.values()].filter((row) => row !== null);
  }
}
