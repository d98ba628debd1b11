import type { ServerClient } from '@service/app/cloud/server-client';
import type { SessionManager } from '@service/app/session/session-manager';
import type { TenantGuard } from '@service/app/session/tenant-guard';
import { type LocalDb, storeDurably } from '@service/local-db';
import type { CreateOrderOutcome } from '@shared/device/order-creation';
import { newId } from '@shared/domain/ids/new-id';
import { createOrderInputSchema } from '@shared/domain/orders/create-order';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { type Issue, listIssues } from '@shared/fields/issues';
import type { CustomersCache } from './customers-cache';
import type { LocalOrdersStore } from './local-orders';
import type { MenuCache } from './menu-cache';
import { synthesizeDto, type TakenOrder } from './offline-order';
import { type CheckedOrder, checkOrder } from './order-check';
import type { OrderDocuments, PrintChoice } from './order-documents';
import { errorKeyOf, type Outbox } from './outbox';

const ONLINE_CREATE_TIMEOUT_MS = 5000;
const STORE_RETRY_MS = 10_000;

export type OrderCreationParts = {
  db: LocalDb;
  localOrders: LocalOrdersStore;
  outbox: Outbox;
  menu: MenuCache;
  customers: CustomersCache;
  session: Pick<SessionManager, 'getUser' | 'restaurantId'>;
  client: Pick<ServerClient, 'request'>;
  tenant: Pick<TenantGuard, 'createOrder'>;
  documents: OrderDocuments;
  now: () => number;
};

const refusal = (errorKey: string, issues?: Issue[]): CreateOrderOutcome => ({
  mode: 'error',
  errorKey,
  ...(issues && { issues }),
});

// Takes the orders that staff type on this computer. An error means that the order exists nowhere: staff type it again.
export class OrderCreation {
  readonly #parts: OrderCreationParts;

  constructor(parts: OrderCreationParts) {
    this.#parts = parts;
  }

  async create(order: unknown, print: PrintChoice): Promise<CreateOrderOutcome> {
    const outcome = await this.#parts.tenant.createOrder(() => this.#create(order, print));
    return outcome ?? refusal('orders.create_contention');
  }

  async #create(order: unknown, print: PrintChoice): Promise<CreateOrderOutcome> {
    const { db, menu, now } = this.#parts;
    const placedAt = new Date(now()).toISOString();
    const own = { clientGeneratedId: newId(), placedAt };
    const parsed = createOrderInputSchema.safeParse({ ...(order as object | null), ...own });
    if (!parsed.success) return refusal('orders.invalid_input', listIssues(parsed.error));
    // The cloud gets this very record, now or from the outbox: the same id makes the same order.
    const input = { ...parsed.data, placedAt };
    const checked = checkOrder(input, menu.getCached());
    if (!checked.ok) return refusal(checked.errorKey);

    const answer = this.#mayAskCloud() ? await this.#askCloud(input) : null;
    if (answer?.mode === 'error') return answer;
    if (!db.open) return answer ?? refusal('common.serverError');
    if (answer) {
      this.#storeOnline(answer.order, print);
      return answer;
    }
    return this.#pushedMeanwhile(input, print) ?? this.#storeOffline(input, checked, print);
  }

  // Numbers that were given offline come first, so while one waits for the cloud the next orders queue behind it.
  #mayAskCloud(): boolean {
    return this.#parts.session.getUser() !== null && this.#parts.outbox.unresolvedCount() === 0;
  }

  // Null when the cloud has neither taken nor refused the order, as far as we know.
  async #askCloud(input: TakenOrder): Promise<CreateOrderOutcome | null> {
    const timeLimit = { timeoutMs: ONLINE_CREATE_TIMEOUT_MS };
    const { ok, status, body } = await this.#parts.client.request('POST', '/orders', input, timeLimit);
    if (ok) {
      const { data: order } = orderDtoSchema.safeParse(body);
      if (order) return { mode: 'online', order };
      console.warn('[orders] dropped invalid POST /orders response — queuing for sync');
      return null;
    }
    if (status < 400 || status >= 500 || status === 401) return null;
    const { issues } = (body ?? {}) as { issues?: Issue[] };
    return refusal(errorKeyOf(body) ?? 'common.serverError', issues);
  }

  // The cloud has the order, so nothing that fails here may look like a failure to staff. On a full disk the order and its
  // paper follow as soon as there is room.
  #storeOnline(order: OrderDto, print: PrintChoice): void {
    const { db, localOrders, documents, session } = this.#parts;
    if (!db.open) return;
    const restaurantId = session.restaurantId();
    try {
      storeDurably(db, () => {
        localOrders.upsertSynced(order);
        documents.printOrderSafely(order, print, false);
      });
    } catch (error) {
      console.error(`[orders] could not store the cloud's order ${order.id}`, error);
      setTimeout(() => {
        if (session.restaurantId() === restaurantId) this.#storeOnline(order, print);
      }, STORE_RETRY_MS).unref();
    }
  }

  // The cloud's push can be here while its answer is late or lost.
  #pushedMeanwhile({ clientGeneratedId }: TakenOrder, print: PrintChoice): CreateOrderOutcome | null {
    const pushed = this.#parts.localOrders.get(clientGeneratedId);
    if (!pushed) return null;
    this.#parts.documents.printOrderSafely(pushed.order, print, false);
    return { mode: 'online', order: pushed.order };
  }

  // Order, outbox row and paper are stored together: a crash leaves all of them or nothing.
  #storeOffline(input: TakenOrder, { items, totals }: CheckedOrder, print: PrintChoice): CreateOrderOutcome {
    const { db, localOrders, outbox, customers, documents } = this.#parts;
    const customer = input.customerId === undefined ? null : customers.getById(input.customerId);
    const unnumbered = synthesizeDto(input, items, totals, customer);
    const order = storeDurably(db, () => {
      const dailyNumber = localOrders.nextProvisionalNumber(unnumbered.orderDate);
      const numbered = { ...unnumbered, dailyNumber };
      outbox.enqueueMutation('order.create', input);
      localOrders.insertPending(numbered, dailyNumber);
      documents.printOrderSafely(numbered, print, true);
      return numbered;
    });
    return { mode: 'offline', order };
  }
}
