import { readJson } from '@service/json-text';
import { type LocalDb, storeDurably } from '@service/local-db';
import type { OrderDto } from '@shared/domain/orders/order';
import type { TakenOrder } from './offline-order';
import type { PrintChoice } from './order-documents';

const SENT_KIND = 'order.sent';

// All that it takes to go on with an order without its staff. `order` is as it stands until the cloud has it.
export type SentOrder = { input: TakenOrder; order: OrderDto; print: PrintChoice };

// Orders that are on their way to the cloud. Each is noted until its end is stored, so that one which the program didn't
// live to see is neither lost nor left without paper. They lie in the outbox's table, where they keep other restaurants out
// like everything else that isn't settled.
export class SentOrders {
  readonly #db: LocalDb;

  constructor(db: LocalDb) {
    this.#db = db;
  }

  note(sent: SentOrder): void {
    const { id, createdAt } = sent.order;
    storeDurably(this.#db, () =>
      this.#db
        .prepare(
          'INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at) VALUES (?, ?, ?, ?, ?)',
        )
        .run(id, SENT_KIND, JSON.stringify(sent), id, createdAt),
    );
  }

  forget({ id }: Pick<OrderDto, 'id'>): void {
    this.#db.prepare('DELETE FROM outbox WHERE id = ? AND kind = ?').run(id, SENT_KIND);
  }

  all(): SentOrder[] {
    return this.#db
      .prepare<[string], string>('SELECT payload_json FROM outbox WHERE kind = ? ORDER BY created_at, id')
      .pluck()
      .all(SENT_KIND)
      .flatMap((json) => (readJson(json) as SentOrder | undefined) ?? []);
  }
}
