import { EventEmitter } from 'node:events';
import { isGatewayAlone } from '@service/app/cloud/cloud-reply';
import type { ServerClient } from '@service/app/cloud/server-client';
import { readJson } from '@service/json-text';
import type { LocalDb } from '@service/local-db';
import type { ServerResult } from '@shared/device/server-result';
import type { SyncFailure, SyncStatus } from '@shared/device/sync-status';
import { newId } from '@shared/domain/ids/new-id';
import { orderDtoSchema } from '@shared/domain/orders/order';
import type { Statement } from 'better-sqlite3';
import type { LocalOrdersStore } from './local-orders';

const OUTBOX_FLUSH_INTERVAL_MS = 15_000;
const ROWS_PER_PASS = 100;

// The table also holds orders that are being sent for the first time: those aren't ours.
const UNRESOLVED_WHERE = "kind = 'order.create' AND synced_at IS NULL AND discarded_at IS NULL";
const PENDING_WHERE = `${UNRESOLVED_WHERE} AND failed_at IS NULL`;
const FAILED_WHERE = 'failed_at IS NOT NULL AND discarded_at IS NULL';

type MutationKind = 'order.create';
type OutboxRow = { id: string; payloadJson: string };
type FailedRow = OutboxRow & { errorKey: string | null };

type Parts = {
  db: LocalDb;
  client: Pick<ServerClient, 'request'>;
  localOrders: LocalOrdersStore;
  now: () => number;
};

// The text that the cloud names for a refusal.
export function refusalKeyOf(body: unknown): string | null {
  const message = (body as { message?: unknown } | null | undefined)?.message;
  return typeof message === 'string' && message !== '' ? message : null;
}

function payloadOrderId(payloadJson: string): string | null {
  const payload = readJson(payloadJson) as { clientGeneratedId?: unknown } | null | undefined;
  return typeof payload?.clientGeneratedId === 'string' ? payload.clientGeneratedId : null;
}

// The answer says nothing about this order: the same request can succeed later.
const isPassing = (answer: ServerResult) =>
  answer.status >= 500 || answer.status === 429 || answer.status === 408 || isGatewayAlone(answer);

// The sign-in page of a Wi-Fi network and the page of a cloud under repair are successes too, but no order was made.
const isTaken = ({ ok, body }: ServerResult) =>
  ok && typeof body === 'object' && body !== null && !Array.isArray(body);

// Orders that were taken while the cloud couldn't have them. Each is sent, oldest first, until the cloud has taken it or
// refused it for good. It may be sent twice: the cloud knows it by its id and makes it once.
//
// "delivered": the cloud has orders that it lacked before. What became of them until their answers were here, nobody has heard.
export class Outbox extends EventEmitter<{ changed: [SyncStatus]; delivered: [] }> {
  readonly #parts: Parts;
  // Every order that is taken needs these two.
  readonly #insert: Statement;
  readonly #countUnresolved: Statement<[], number>;
  #flushTimer: NodeJS.Timeout | undefined;
  #flush: Promise<void> | null = null;
  #rerun = false;
  #hasDelivered = false;
  // The cloud refused our credentials: nothing is sent until there may be new ones.
  #authPaused = false;
  #online = false;
  #lastError: string | null = null;

  constructor(parts: Parts) {
    super();
    this.#parts = parts;
    this.#insert = parts.db.prepare(
      `INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at) VALUES (?, ?, ?, ?, ?)
      ON CONFLICT (idempotency_key) DO NOTHING`,
    );
    this.#countUnresolved = parts.db
      .prepare<[], number>(`SELECT count(*) FROM outbox WHERE ${UNRESOLVED_WHERE}`)
      .pluck();
  }

  // An order that is here already stays as it is.
  enqueueMutation(kind: MutationKind, payload: { clientGeneratedId: string }): void {
    const key = payload.clientGeneratedId;
    this.#insert.run(newId(), kind, JSON.stringify(payload), key, this.#timestamp());
  }

  // Also what the cloud refused: its provisional number is on paper until somebody has decided about it.
  unresolvedCount(): number {
    return this.#countUnresolved.get()!;
  }

  status(): SyncStatus {
    const failed = this.#failedRows().map((row) => this.#failureOf(row));
    const { pendingCount, lastSyncAt } = this.#db
      .prepare<[], Pick<SyncStatus, 'pendingCount' | 'lastSyncAt'>>(
        `SELECT count(*) FILTER (WHERE ${PENDING_WHERE}) AS pendingCount, max(synced_at) AS lastSyncAt
        FROM outbox`,
      )
      .get()!;
    return {
      online: this.#online,
      pendingCount,
      failedCount: failed.length,
      lastSyncAt,
      lastError: this.#lastError,
      failed,
    };
  }

  setOnline(online: boolean): void {
    if (this.#online === online) return;
    this.#online = online;
    this.#announce();
  }

  kick(): void {
    this.#authPaused = false;
    this.#flushInBackground();
  }

  startFlushLoop(): void {
    this.#flushTimer ??= setInterval(() => this.#flushInBackground(), OUTBOX_FLUSH_INTERVAL_MS).unref();
  }

  stopFlushLoop(): void {
    clearInterval(this.#flushTimer);
    this.#flushTimer = undefined;
  }

  // One flush at a time. Whoever asks during one gets another pass after it, and waits for both.
  flushNow(): Promise<void> {
    if (this.#flush) this.#rerun = true;
    this.#flush ??= this.#runPasses();
    return this.#flush;
  }

  retry(): void {
    const failed = this.#failedRows();
    if (failed.length === 0) return;
    this.#db.transaction(() => {
      this.#db.exec(`UPDATE outbox SET failed_at = NULL, sync_error = NULL WHERE ${FAILED_WHERE}`);
      for (const row of failed) this.#setOrderState(row, 'pending');
    })();
    this.#announce();
    this.kick();
  }

  discard(id: string): void {
    const discarded = this.#db.transaction(() => {
      // The key is the order's id, and stays readable when the payload is damaged.
      const orderId = this.#db
        .prepare<[string, string], string>(
          `UPDATE outbox SET discarded_at = ? WHERE id = ? AND ${FAILED_WHERE} RETURNING idempotency_key`,
        )
        .pluck()
        .get(this.#timestamp(), id);
      if (orderId !== undefined) this.#parts.localOrders.setSyncState(orderId, 'discarded');
      return orderId !== undefined;
    })();
    if (discarded) this.#announce();
  }

  async #runPasses(): Promise<void> {
    try {
      do {
        this.#rerun = false;
        await this.#flushOnce();
      } while (this.#rerun);
    } finally {
      this.#flush = null;
    }
  }

  #flushInBackground(): void {
    this.flushNow().catch((error) => console.error('[outbox] flush failed', error));
  }

  async #flushOnce(): Promise<void> {
    if (!this.#db.open) return;
    const rows = this.#db
      .prepare<[number], OutboxRow>(
        `SELECT id, payload_json AS payloadJson FROM outbox WHERE ${PENDING_WHERE}
        ORDER BY created_at, id LIMIT ?`,
      )
      .all(ROWS_PER_PASS);
    for (const row of rows) {
      if (this.#authPaused || !(await this.#send(row))) break;
    }
    if (this.#hasDelivered) this.emit('delivered');
    this.#hasDelivered = false;
  }

  // Answers whether the pass goes on to the next order.
  async #send(row: OutboxRow): Promise<boolean> {
    const payload = readJson(row.payloadJson);
    if (payload === undefined) {
      this.#markFailed(row, 'sync.corrupt_payload');
      return true;
    }
    const answer = await this.#parts.client.request('POST', '/orders', payload);
    // Quitting closes the database. The next start sends the order again, and the cloud answers with the one it made.
    if (!this.#db.open) return false;
    this.#online = answer.status !== 0;
    if (isTaken(answer)) {
      this.#markSynced(row, answer.body);
      return true;
    }
    if (answer.status === 0) return this.#pause('common.networkError');
    if (answer.status === 401) {
      // Whoever asked for another pass meanwhile may have brought new credentials.
      this.#authPaused = !this.#rerun;
      return this.#pause('sync.unauthorized');
    }
    const errorKey = refusalKeyOf(answer.body) ?? 'common.serverError';
    if (answer.ok || isPassing(answer)) return this.#pause(errorKey);
    this.#markFailed(row, errorKey);
    return true;
  }

  // The order stays where it is, and those behind it wait as well.
  #pause(errorKey: string): false {
    this.#lastError = errorKey;
    this.#announce();
    return false;
  }

  #markSynced(row: OutboxRow, body: unknown): void {
    const answer = orderDtoSchema.safeParse(body);
    if (!answer.success) console.warn('[outbox] synced order but dropped invalid OrderDto response');
    this.#db.transaction(() => {
      this.#db
        .prepare('UPDATE outbox SET synced_at = ?, failed_at = NULL, sync_error = NULL WHERE id = ?')
        .run(this.#timestamp(), row.id);
      if (answer.success) this.#parts.localOrders.reconcile(answer.data);
      else this.#setOrderState(row, 'synced');
    })();
    this.#lastError = null;
    this.#hasDelivered = true;
    this.#announce();
  }

  #markFailed(row: OutboxRow, errorKey: string): void {
    this.#db.transaction(() => {
      this.#db
        .prepare('UPDATE outbox SET failed_at = ?, sync_error = ? WHERE id = ?')
        .run(this.#timestamp(), errorKey, row.id);
      this.#setOrderState(row, 'failed');
    })();
    this.#lastError = errorKey;
    this.#announce();
  }

  #setOrderState({ payloadJson }: OutboxRow, state: 'pending' | 'failed' | 'synced'): void {
    const orderId = payloadOrderId(payloadJson);
    if (orderId !== null) this.#parts.localOrders.setSyncState(orderId, state);
  }

  #failedRows(): FailedRow[] {
    return this.#db
      .prepare<[], FailedRow>(
        `SELECT id, payload_json AS payloadJson, sync_error AS errorKey FROM outbox WHERE ${FAILED_WHERE}
        ORDER BY created_at, id`,
      )
      .all();
  }

  #failureOf({ id, payloadJson, errorKey }: FailedRow): SyncFailure {
    const orderId = payloadOrderId(payloadJson);
    return {
      outboxId: id,
      orderId: orderId ?? '',
      provisionalNumber: orderId === null ? null : this.#parts.localOrders.getProvisionalNumber(orderId),
      errorKey: errorKey ?? 'common.serverError',
    };
  }

  #announce(): void {
    this.emit('changed', this.status());
  }

  get #db(): LocalDb {
    return this.#parts.db;
  }

  #timestamp(): string {
    return new Date(this.#parts.now()).toISOString();
  }
}
