import { isGatewayAlone } from '@service/app/cloud/cloud-reply';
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
import { CLOSED_STATUSES } from './listed-orders';
import type { LocalOrdersStore } from './local-orders';
import type { MenuCache } from './menu-cache';
import { type KnownCustomer, knownCustomerSchema, synthesizeDto, type TakenOrder } from './offline-order';
import { checkOrder } from './order-check';
import type { OrderDocuments, PrintChoice } from './order-documents';
import { type Outbox, refusalKeyOf } from './outbox';
import { type SentOrder, SentOrders } from './sent-orders';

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
  readonly #sent: SentOrders;
  // From the run before this one.
  readonly #interrupted: SentOrder[];

  constructor(parts: OrderCreationParts) {
    this.#parts = parts;
    this.#sent = new SentOrders(parts.db);
    this.#interrupted = this.#sent.all();
  }

  // `shownCustomer`: as staff see them on screen.
  async create(order: unknown, print: PrintChoice, shownCustomer: unknown): Promise<CreateOrderOutcome> {
    const outcome = await this.#parts.tenant.createOrder(() => this.#create(order, print, shownCustomer));
    return outcome ?? refusal('orders.create_contention');
  }

  async #create(order: unknown, print: PrintChoice, shownCustomer: unknown): Promise<CreateOrderOutcome> {
    const { db, menu, now } = this.#parts;
    const placedAt = new Date(now()).toISOString();
    const own = { clientGeneratedId: newId(), placedAt };
    const parsed = createOrderInputSchema.safeParse({ ...(order as object | null), ...own });
    if (!parsed.success) return refusal('orders.invalid_input', listIssues(parsed.error));
    // The cloud gets this very record, now or from the outbox: the same id makes the same order.
    const input = { ...parsed.data, placedAt };
    const checked = checkOrder(input, menu.getCached());
    if (!checked.ok) return refusal(checked.errorKey);
    const customer = this.#customerOf(input, shownCustomer);
    const taken = { input, order: synthesizeDto(input, checked.items, checked.totals, customer), print };
    if (!this.#mayAskCloud()) return this.#storeOffline(taken);

    this.#note(taken);
    const answer = await this.#askCloud(input);
    if (!db.open) return answer ?? refusal('common.serverError');
    if (answer?.mode === 'online') this.#storeOnline(answer.order, print);
    if (answer?.mode === 'error') this.#forget(taken);
    try {
      return answer ?? this.#pushedMeanwhile(taken) ?? this.#storeOffline(taken);
    } catch (error) {
      // Staff are told that it failed and type it again.
      this.#forget(taken);
      throw error;
    }
  }

  // Who has just been written down, or has called for the first time in weeks, may not be among those that this computer has
  // read.
  #customerOf({ customerId }: TakenOrder, shownCustomer: unknown): KnownCustomer | null {
    if (customerId === undefined) return null;
    const { data: shown } = knownCustomerSchema.safeParse(shownCustomer);
    return shown?.id === customerId ? shown : this.#parts.customers.getById(customerId);
  }

  // Orders whose end the program didn't live to see: staff heard nothing of them, and they have no paper yet.
  async finishInterrupted(): Promise<void> {
    for (const sent of this.#interrupted.splice(0)) {
      const isFinished = await this.#finish(sent).catch((error) => {
        console.error(`[orders] could not finish the order ${sent.order.id}`, error);
        return false;
      });
      if (!isFinished) this.#interrupted.push(sent);
    }
  }

  // False when only a sign-in can tell.
  async #finish(sent: SentOrder): Promise<boolean> {
    const { db, client, session } = this.#parts;
    const { ok, status, body } = await client.request('GET', `/orders/${encodeURIComponent(sent.order.id)}`);
    if (!db.open || status === 401 || (status !== 0 && !session.getUser())) return false;
    const { data: made } = orderDtoSchema.safeParse(ok ? body : null);
    if (made) this.#storeOnline(made, sent.print);
    else if (!this.#pushedMeanwhile(sent)) this.#storeOffline(sent);
    return true;
  }

  // On a full disk the order goes its way without.
  #note(sent: SentOrder): void {
    try {
      this.#sent.note(sent);
    } catch (error) {
      console.error(`[orders] could not note the order ${sent.order.id}`, error);
    }
  }

  #forget({ order }: SentOrder): void {
    this.#storeInTime(order, () => this.#sent.forget(order));
  }

  // Numbers that were given offline come first, so while one waits for the cloud the next orders queue behind it.
  #mayAskCloud(): boolean {
    return this.#parts.session.getUser() !== null && this.#parts.outbox.unresolvedCount() === 0;
  }

  // Null when the cloud has neither taken nor refused the order, as far as we know.
  async #askCloud(input: TakenOrder): Promise<CreateOrderOutcome | null> {
    const timeLimit = { timeoutMs: ONLINE_CREATE_TIMEOUT_MS };
    const answer = await this.#parts.client.request('POST', '/orders', input, timeLimit);
    const { ok, status, body } = answer;
    if (ok) {
      const { data: order } = orderDtoSchema.safeParse(body);
      if (order) return { mode: 'online', order };
      console.warn('[orders] dropped invalid POST /orders response — queuing for sync');
      return null;
    }
    if (status < 400 || status >= 500 || status === 401 || isGatewayAlone(answer)) return null;
    const { issues } = (body ?? {}) as { issues?: Issue[] };
    return refusal(refusalKeyOf(body) ?? 'common.serverError', issues);
  }

  // The cloud has the order, so nothing that fails here may look like a failure to staff. On a full disk the order and its
  // paper follow as soon as there is room.
  #storeOnline(order: OrderDto, print: PrintChoice): void {
    const { localOrders, documents } = this.#parts;
    this.#storeInTime(order, () => {
      localOrders.upsertSynced(order);
      if (!CLOSED_STATUSES.includes(order.status)) documents.printOrderSafely(order, print, false);
      this.#sent.forget(order);
    });
  }

  #storeInTime(order: OrderDto, work: () => void): void {
    const { db, session } = this.#parts;
    if (!db.open) return;
    const restaurantId = session.restaurantId();
    try {
      storeDurably(db, work);
    } catch (error) {
      console.error(`[orders] could not store what became of the order ${order.id}`, error);
      setTimeout(() => {
        if (session.restaurantId() === restaurantId) this.#storeInTime(order, work);
      }, STORE_RETRY_MS).unref();
    }
  }

  // The cloud's push can be here while its answer is late or lost.
  #pushedMeanwhile({ order: { id }, print }: SentOrder): CreateOrderOutcome | null {
    const order = this.#parts.localOrders.get(id)?.order;
    if (!order) return null;
    this.#storeOnline(order, print);
    return { mode: 'online', order };
  }

  // Order, outbox row and paper are stored together: a crash leaves all of them or nothing.
  #storeOffline({ input, order: unnumbered, print }: SentOrder): CreateOrderOutcome {
    const { db, localOrders, outbox, documents } = this.#parts;
    const order = storeDurably(db, () => {
      const dailyNumber = localOrders.nextProvisionalNumber(unnumbered.orderDate);
      const numbered = { ...unnumbered, dailyNumber };
      this.#sent.forget(unnumbered);
      outbox.enqueueMutation('order.create', input);
      localOrders.insertPending(numbered, dailyNumber);
      documents.printOrderSafely(numbered, print, true);
      return numbered;
    });
    return { mode: 'offline', order };
  }
}
