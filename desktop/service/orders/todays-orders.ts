import type { ServerClient } from '@service/app/cloud/server-client';
import type { SessionManager } from '@service/app/session/session-manager';
import type { LocalDb } from '@service/local-db';
import type { LocalOrder } from '@shared/device/local-order';
import { daysToRead } from '@shared/domain/orders/days-to-read';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { LocalOrdersStore } from './local-orders';

// An order from before midnight stays on the screens while it is open.
const OPEN_ORDER_CARRY_MS = 24 * 60 * 60_000;
const REFRESH_RETRY_MS = 30_000;

export type TodaysOrdersParts = {
  db: LocalDb;
  localOrders: LocalOrdersStore;
  session: Pick<SessionManager, 'getUser'>;
  client: Pick<ServerClient, 'request'>;
  applyServerOrder: (order: OrderDto) => unknown;
  // From then on this computer hears of every order, or reads it once the line is back.
  hearsAllSince: (nowMs: number) => void;
  now: () => number;
};

// The orders that the screens show, and what makes them whole again after this computer was closed or offline.
export class TodaysOrders {
  readonly #parts: TodaysOrdersParts;
  #retryTimer: NodeJS.Timeout | undefined;

  constructor(parts: TodaysOrdersParts) {
    this.#parts = parts;
  }

  listToday(): LocalOrder[] {
    const now = this.#parts.now();
    const openSince = new Date(now - OPEN_ORDER_CARRY_MS).toISOString();
    return this.#parts.localOrders.listForScreen(istanbulBusinessDate(now), openSince);
  }

  async refreshToday(): Promise<void> {
    const { db, session } = this.#parts;
    if (!db.open || !session.getUser()) return;
    // Whatever keeps it from its end: what it should have brought is missing until it has worked once.
    const retry = this.refreshLater();
    const now = this.#parts.now();
    let isWhole = true;
    for (const day of daysToRead(now, OPEN_ORDER_CARRY_MS)) {
      isWhole = (await this.#refreshDay(day)) && isWhole;
    }
    if (!isWhole || !db.open) return;
    clearTimeout(retry);
    this.#parts.hearsAllSince(now);
  }

  refreshLater(): NodeJS.Timeout {
    clearTimeout(this.#retryTimer);
    const refresh = () =>
      this.refreshToday().catch((error) => console.error('[orders] refresh failed', error));
    this.#retryTimer = setTimeout(refresh, REFRESH_RETRY_MS).unref();
    return this.#retryTimer;
  }

  async getOrder(id: string): Promise<LocalOrder | null> {
    const { db, localOrders, session, client, applyServerOrder } = this.#parts;
    const known = localOrders.get(id);
    if (known || !session.getUser()) return known;
    const { ok, body } = await client.request('GET', `/orders/${encodeURIComponent(id)}`);
    if (!ok || !db.open) return null;
    const { data: order } = orderDtoSchema.safeParse(body);
    if (!order) {
      console.warn('[orders] dropped invalid GET /orders/:id response');
      return null;
    }
    applyServerOrder(order);
    return localOrders.get(id);
  }

  // Answers whether the cloud told that day's orders.
  async #refreshDay(day: string): Promise<boolean> {
    const { ok, body } = await this.#parts.client.request('GET', `/orders?date=${day}`);
    if (!ok || !Array.isArray(body)) return false;
    for (const entry of body) {
      const { data: order } = orderDtoSchema.safeParse(entry);
      if (order) this.#parts.applyServerOrder(order);
      else console.warn('[orders] dropped invalid order in GET /orders response');
    }
    return true;
  }
}
