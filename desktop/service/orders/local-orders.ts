import { EventEmitter } from 'node:events';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import type { LocalOrder, SyncState } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import { ListedOrders } from './listed-orders';
import { REMEMBERED_PRINTING } from './printed-orders';
import { isStaleCopy } from './stale-copy';

type Row = { payload: string; syncState: SyncState; dailyNumber: number | null };

const SELECT_ROW = `
  SELECT payload_json AS payload, sync_state AS syncState, daily_number AS dailyNumber
  FROM orders_local`;

function prepareStatements(db: LocalDb) {
  return {
    held: db.prepare<[string], Row>(`${SELECT_ROW} WHERE id = ?`),
    // The table keeps every order there ever was: days narrow it down before the payloads are touched.
    provisionalNumber: db
      .prepare<[string], number | null>('SELECT provisional_number FROM orders_local WHERE id = ?')
      .pluck(),
    highestNumbers: db.prepare<[string], { daily: number | null; provisional: number | null }>(
      `SELECT max(daily_number) AS daily, max(provisional_number) AS provisional
      FROM orders_local WHERE order_date = ?`,
    ),
    insertPending: db.prepare(
      `INSERT INTO orders_local
        (id, order_date, provisional_number, status, sync_state, payload_json, created_at, updated_at)
      VALUES (@id, @orderDate, @provisionalNumber, @status, 'pending', @payload, @now, @now)`,
    ),
    writeSynced: db.prepare(
      `INSERT INTO orders_local
        (id, order_date, daily_number, status, sync_state, payload_json, created_at, updated_at, auto_printed_at)
      VALUES
        (@id, @orderDate, @dailyNumber, @status, 'synced', @payload, @createdAt, @now, ${REMEMBERED_PRINTING})
      ON CONFLICT (id) DO UPDATE SET
        order_date = excluded.order_date, daily_number = excluded.daily_number, status = excluded.status,
        sync_state = 'synced', payload_json = excluded.payload_json, updated_at = excluded.updated_at`,
    ),
    claimPrint: db.prepare(
      'UPDATE orders_local SET auto_printed_at = ? WHERE id = ? AND auto_printed_at IS NULL',
    ),
    setSyncState: db.prepare('UPDATE orders_local SET sync_state = ?, updated_at = ? WHERE id = ?'),
  };
}

// The orders that this computer knows: the cloud's, and its own that the cloud hasn't got yet.
export class LocalOrdersStore extends EventEmitter<{ changed: [] }> {
  readonly #statements: ReturnType<typeof prepareStatements>;
  readonly #now: () => number;
  readonly #listed: ListedOrders;

  constructor(db: LocalDb, now: () => number) {
    super();
    this.#statements = prepareStatements(db);
    this.#now = now;
    this.#listed = new ListedOrders(db, (id) => this.get(id));
  }

  get(id: string): LocalOrder | null {
    const row = this.#statements.held.get(id);
    return row ? toLocalOrder(row) : null;
  }

  listForScreen(day: string, openSinceIso: string): LocalOrder[] {
    return this.#listed.list(day, openSinceIso);
  }

  getProvisionalNumber(id: string): number | null {
    return this.#statements.provisionalNumber.get(id) ?? null;
  }

  // A number that was on paper once is never given again that day, not even after its order was discarded.
  nextProvisionalNumber(day: string): number {
    const { daily, provisional } = this.#statements.highestNumbers.get(day)!;
    return Math.max(daily ?? 0, provisional ?? 0) + 1;
  }

  insertPending(order: OrderDto, provisionalNumber: number): void {
    const payload = JSON.stringify(order);
    this.#statements.insertPending.run({ ...order, provisionalNumber, payload, now: this.#timestamp() });
    this.#tellChanged(order.id);
  }

  // False when this computer knows better: the order is its own and unsent, or the copy is older than the one it holds.
  upsertSynced(order: OrderDto): boolean {
    const held = this.#statements.held.get(order.id);
    if (held && held.syncState !== 'synced') return false;
    // Without the cloud's number it is still what this computer made up, by a clock that may be fast.
    if (held && held.dailyNumber !== null && isStaleCopy(order, held.payload)) return false;
    // Every refresh brings all orders of the day again, most of them as they were.
    if (held?.payload !== JSON.stringify(order)) this.reconcile(order);
    return true;
  }

  // The cloud has taken an order of this computer: from now on its number and its prices hold.
  reconcile(order: OrderDto): void {
    const payload = JSON.stringify(order);
    this.#statements.writeSynced.run({ ...order, payload, now: this.#timestamp() });
    this.#tellChanged(order.id);
  }

  // True for the one call that may print the order by itself, however often the order arrives.
  markAutoPrinted(id: string): boolean {
    return this.#statements.claimPrint.run(this.#timestamp(), id).changes > 0;
  }

  setSyncState(id: string, state: SyncState): void {
    const { changes } = this.#statements.setSyncState.run(state, this.#timestamp(), id);
    if (changes > 0) this.#tellChanged(id);
  }

  #tellChanged(id: string) {
    this.#listed.orderChanged(id);
    this.emit('changed');
  }

  #timestamp(): string {
    return new Date(this.#now()).toISOString();
  }
}

// Null for a damaged row: the others still show, and the cloud's next copy replaces it.
function toLocalOrder({ payload, syncState, dailyNumber }: Row): LocalOrder | null {
  const order = readJson(payload) as OrderDto | undefined;
  return order ? { order, syncState, provisional: dailyNumber === null } : null;
}
