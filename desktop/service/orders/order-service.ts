/*
 * Ties four parts into one order service and passes calls on to them: one creates orders, one
 * prints, one stores what the cloud sends, one lists today's. They share a single documents
 * object. Orders pushed by the live line and those read for today both end in the same sink, whose
 * announcements come out as events of the service itself.
 */
import { EventEmitter } from 'node:events';
import type { LocalOrder } from '@shared/device/local-order';
import type { CreateOrderOutcome } from '@shared/device/order-creation';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PrintDoc } from '@shared/records/printing/print-requests';
import { OrderCreation, type OrderCreationParts } from './order-creation';
import { OrderDocuments, type OrderDocumentsParts, type PrintChoice } from './order-documents';
import {
  type RemoteOrderEvents,
  type ServerOrderApplyResult,
  ServerOrderSink,
  type ServerOrderSinkParts,
} from './server-order-sink';
import { TodaysOrders, type TodaysOrdersParts } from './todays-orders';

/**
 * The four left out are made in the constructor, so a caller can't supply its own.
 */
type Parts = Omit<
  OrderCreationParts & OrderDocumentsParts & ServerOrderSinkParts & TodaysOrdersParts,
  'documents' | 'announce' | 'applyServerOrder' | 'hearsAllSince'
>;

// All that the service does with orders: takes them, gets them from the cloud, lists and prints them.
export class OrderService extends EventEmitter<RemoteOrderEvents> {
  readonly #creation: OrderCreation;
  readonly #documents: OrderDocuments;
  readonly #sink: ServerOrderSink;
  readonly #today: TodaysOrders;

  constructor(parts: Parts) {
    super();
    // Made first because both the sink and the creation are handed this same object.
    const documents = new OrderDocuments(parts);
    this.#documents = documents;
    this.#sink = new ServerOrderSink({
      ...parts,
      documents,
      announce: (event, order) => this.emit(event, order),
    });
    this.#today = new TodaysOrders({
      ...parts,
      // Without the push flag the sink weighs how long ago an order was accepted, so an old one
      // found while reading today's doesn't print here.
      applyServerOrder: (order) => this.applyServerOrder(order),
      hearsAllSince: (nowMs) => this.#sink.hearsAllSince(nowMs),
    });
    this.#creation = new OrderCreation({ ...parts, documents });
  }

  create(order: unknown, print: PrintChoice, shownCustomer?: unknown): Promise<CreateOrderOutcome> {
    return this.#creation.create(order, print, shownCustomer);
  }

  applyServerOrder(order: OrderDto): ServerOrderApplyResult {
    return this.#sink.applyServerOrder(order);
  }

  // Whoever signs in finds orders whose paper came out elsewhere.
  beginAnew(): void {
    this.#sink.beginAnew();
  }

  beat(isStaffed: boolean): void {
    try {
      // The sink may write to the database here, and a failed write is logged so that the caller's
      // regular beat goes on.
      this.#sink.beat(isStaffed);
    } catch (error) {
      console.error('[orders] could not note that the line is down', error);
    }
  }

  // From the live line, which doesn't say it again: an order that can't be stored now is read later.
  takePush(order: OrderDto): void {
    try {
      // True marks the order as of now: the sink then skips its age check, which a wrong clock
      // could upset.
      this.#sink.applyServerOrder(order, true);
    } catch (error) {
      console.error(`[orders] could not store the pushed order ${order.id}`, error);
      this.#today.refreshLater();
    }
  }

  listToday(): LocalOrder[] {
    return this.#today.listToday();
  }

  // Those on their way to the cloud when the program died.
  finishInterrupted(): Promise<void> {
    return this.#creation.finishInterrupted();
  }

  async refreshToday(): Promise<void> {
    // Both run at once. If one rejects, the caller hears of it immediately while the other carries
    // on.
    await Promise.all([this.#creation.finishInterrupted(), this.#today.refreshToday()]);
  }

  getOrder(id: string): Promise<LocalOrder | null> {
    return this.#today.getOrder(id);
  }

  printDocs(orderId: string, docs: readonly PrintDoc[]): Promise<string[]> {
    return this.#documents.printDocs(orderId, docs);
  }

  printKitchen(orderId: string, lineIds?: readonly string[]): Promise<string[]> {
    return this.#documents.printKitchen(orderId, lineIds);
  }
}
