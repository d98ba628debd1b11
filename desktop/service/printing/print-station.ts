import { EventEmitter } from 'node:events';
import type { ServerClient } from '@service/app/cloud/server-client';
import type { LocalDb } from '@service/local-db';
import type { PrintJob, StationJob } from '@shared/device/print-jobs';
import type { ServerResult } from '@shared/device/server-result';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { PrintAckInput, PrintDoc, PrintRequestedPush } from '@shared/records/printing/print-requests';
import type { KitchenTickets } from './kitchen-tickets';
import type { PrintQueue } from './print-queue';

// A request lives this long in the cloud; an answer after that would reach nobody.
const STATION_WATCH_MS = 10 * 60_000;

const RETRY_MS = 2000;
// Longer than one call to the cloud. Then the receipt is printed as this till knows the order.
const RECEIPT_WAITS_MS = 10_000;

const REMEMBERED_REQUESTS = 200;

export const PRINT_ERROR_KEYS = { orderNotFound: 'print.not_found', noPrinter: 'print.no_printer' } as const;

// What the station needs of the order service.
type Orders = {
  applyServerOrder(order: OrderDto): unknown;
  printDocs(orderId: string, docs: readonly PrintDoc[]): Promise<string[]>;
  printKitchen(orderId: string, lineIds?: readonly string[]): Promise<string[]>;
};

type Surroundings = {
  isEnabled(): boolean;
  stationId: string;
  db: Pick<LocalDb, 'open'>;
  client: Pick<ServerClient, 'request'>;
  orders: Orders;
  kitchenTickets: Pick<KitchenTickets, 'makeWaiting' | 'roundBegins'>;
  queue: Pick<PrintQueue, 'getJob' | 'on' | 'off'>;
};

// Prints at the till what staff ask for on their phones. Every till hears of a request; the cloud gives it to one.
export class PrintStation extends EventEmitter<{ job: [StationJob] }> {
  readonly #surroundings: Surroundings;
  readonly #seenRequests = new Set<string>();

  constructor(surroundings: Surroundings) {
    super();
    this.#surroundings = surroundings;
  }

  // Answers what the cloud was told, or `null` when this till had nothing to say.
  async handle(push: PrintRequestedPush): Promise<PrintAckInput | null> {
    try {
      if (!this.#surroundings.isEnabled() || !this.#isNew(push.requestId)) return null;
      if (push.roundId) this.#surroundings.kitchenTickets.roundBegins(push.roundId);
      return await this.#serve(push);
    } catch (error) {
      if (this.#isRunning) console.error(`[print-station] ${push.requestId} failed`, error);
      return null;
    }
  }

  async #serve(push: PrintRequestedPush): Promise<PrintAckInput | null> {
    const { requestId, orderId } = push;
    const path = `/print-requests/${encodeURIComponent(requestId)}`;
    const claim = await this.#ask('POST', `${path}/claim`, { stationId: this.#surroundings.stationId });
    if (!claim.ok) {
      console.info(`[print-station] ${requestId} not ours (status ${claim.status})`);
      return null;
    }

    const reading = this.#attempt(() => this.#readOrder(orderId), `${requestId} order could not be stored`);
    const order = await Promise.race([reading, after(RECEIPT_WAITS_MS)]);
    const [receipt, kitchenGotIt] = await Promise.all([
      this.#printReceipt(push, order, reading),
      !push.docs.includes('kitchen') || this.#printKitchen(push, reading),
    ]);
    if (!receipt || kitchenGotIt === null) {
      console.warn(`[print-station] ${requestId} did not settle; no answer sent`);
      return null;
    }

    const outcome: PrintAckInput =
      receipt.status === 'printed' && !kitchenGotIt ? { status: 'failed' } : receipt;
    const { status: phase, ...reason } = outcome;
    this.#announce(push, order, { phase, ...reason });
    const ack = await this.#ask('POST', `${path}/ack`, outcome);
    if (!ack.ok) console.warn(`[print-station] ${requestId} ack failed (status ${ack.status})`);
    return outcome;
  }

  // A push can arrive twice, also while its request is still in hand.
  #isNew(requestId: string): boolean {
    if (this.#seenRequests.has(requestId)) return false;
    this.#seenRequests.add(requestId);
    const [oldest] = this.#seenRequests;
    if (this.#seenRequests.size > REMEMBERED_REQUESTS) this.#seenRequests.delete(oldest!);
    return true;
  }

  // Goes on when a line that was down is back.
  async #ask(method: 'GET' | 'POST', path: string, body?: unknown): Promise<ServerResult> {
    const giveUpMs = Date.now() + STATION_WATCH_MS;
    for (;;) {
      const answer = await this.#surroundings.client.request(method, path, body);
      const mayPass = answer.status === 0 || answer.status >= 500;
      if (!mayPass || Date.now() > giveUpMs || !this.#isRunning) return answer;
      await after(RETRY_MS);
    }
  }

  // The local copy gets the newest version before anything prints, a new round of a table included.
  async #readOrder(orderId: string): Promise<OrderDto | null> {
    const answer = await this.#ask('GET', `/orders/${encodeURIComponent(orderId)}`);
    if (!answer.ok) return null;
    const order = orderDtoSchema.safeParse(answer.body);
    if (!order.success) {
      console.warn('[print-station] dropped invalid GET /orders/:id response');
      return null;
    }
    this.#surroundings.orders.applyServerOrder(order.data);
    return order.data;
  }

  // `null`: the paper isn't out yet and the phone no longer waits. The receipt prints from the local copy, so only an order
  // that this till has never seen must have been read.
  async #printReceipt(
    push: PrintRequestedPush,
    order: OrderDto | null,
    reading: Promise<OrderDto | null>,
  ): Promise<PrintAckInput | null> {
    const { orders } = this.#surroundings;
    const print = () => orders.printDocs(push.orderId, ['receipt']);
    const jobIds = await this.#attempt(async () => {
      const known = await print();
      return known.length === 0 && (await reading) ? print() : known;
    }, `${push.requestId} could not be queued`);
    if (!jobIds) return { status: 'failed' };
    if (jobIds.length > 0) this.#announce(push, order, { phase: 'printing' });
    return this.#verdict(jobIds);
  }

  // Answers whether the kitchen's tickets are in the queue. That no station prints these lines is no failure. `null`: they
  // still wait for its stations or the menu, and the phone no longer does.
  async #printKitchen(push: PrintRequestedPush, reading: Promise<OrderDto | null>): Promise<boolean | null> {
    const order = await reading;
    if (!order) return false;
    const { orders, kitchenTickets } = this.#surroundings;
    const jobIds = await this.#attempt(
      () => orders.printKitchen(order.id, roundOf(order, push.roundId)),
      `${push.requestId} station tickets failed`,
    );
    if (!jobIds) return false;
    let timer: NodeJS.Timeout | undefined;
    const tooLate = new Promise<null>((resolve) => {
      timer = setTimeout(resolve, STATION_WATCH_MS, null);
    });
    const made = kitchenTickets.makeWaiting().then(() => true);
    return Promise.race([made, tooLate]).finally(() => clearTimeout(timer));
  }

  async #verdict(jobIds: readonly string[]): Promise<PrintAckInput | null> {
    const { queue } = this.#surroundings;
    const settled = () => settleJobs(jobIds.map((id) => queue.getJob(id)));
    const atOnce = settled();
    if (atOnce) return atOnce;

    return new Promise((resolve) => {
      const end = (outcome: PrintAckInput | null) => {
        clearTimeout(timer);
        queue.off('changed', check);
        resolve(outcome);
      };
      const check = () => {
        const outcome = settled();
        if (outcome) end(outcome);
      };
      const timer = setTimeout(() => end(null), STATION_WATCH_MS);
      queue.on('changed', check);
    });
  }

  // `null`, and a line in the log, when it failed.
  async #attempt<Result>(work: () => Promise<Result>, failure: string): Promise<Result | null> {
    try {
      return await work();
    } catch (error) {
      if (!this.#isRunning) throw error;
      console.error(`[print-station] ${failure}`, error);
      return null;
    }
  }

  // Quitting closes the database under whatever is still under way.
  get #isRunning(): boolean {
    return this.#surroundings.db.open;
  }

  #announce(
    { requestId, orderId, requestedByName }: PrintRequestedPush,
    order: OrderDto | null,
    progress: Pick<StationJob, 'phase' | 'errorKey'>,
  ): void {
    this.emit('job', {
      requestId,
      orderId,
      dailyNumber: order?.dailyNumber ?? null,
      tableName: order?.tableName ?? null,
      requestedByName,
      ...progress,
    });
  }
}

const after = (ms: number) => new Promise<null>((resolve) => setTimeout(resolve, ms, null).unref());

// A table's round is named by its first line; without one it is the whole order.
function roundOf({ items }: OrderDto, roundId: string | undefined): string[] | undefined {
  if (roundId === undefined) return undefined;
  const first = items.findIndex(({ id }) => id === roundId);
  return first < 0 ? [] : items.slice(first).map(({ id }) => id);
}

// `null` while the paper is still on its way.
function settleJobs(jobs: readonly (PrintJob | null)[]): PrintAckInput | null {
  if (jobs.length === 0) return { status: 'failed', errorKey: PRINT_ERROR_KEYS.orderNotFound };
  if (jobs.some((job) => job?.status === 'failed'))
    return { status: 'failed', errorKey: PRINT_ERROR_KEYS.noPrinter };
  if (jobs.includes(null)) return { status: 'failed' };
  return jobs.every((job) => job?.status === 'done') ? { status: 'printed' } : null;
}
