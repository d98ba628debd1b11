import type { Pushes, Requests } from '@bridge/contract';
import { createRowSender } from '@bridge/known-rows';
import type { Answer, OrdersAlong, Push, ToPage } from '@bridge/wire';

const LIST_ORDERS = 'orders:list-today' satisfies keyof Requests;
const ORDERS_CHANGED = 'orders:changed' satisfies keyof Pushes;

// No page reads these when it starts: that the kitchen hasn't heard yet of a cancelled order, and that a call is ringing.
const KEPT: readonly string[] = [
  'platform:cancelled',
  'callerid:incoming',
  'callerid:updated',
] satisfies (keyof Pushes)[];

// Everything that the page is told. A whole evening's orders would take a tenth of a second each time one of them changes:
// so the page gets them whole once, and from then on every change brings along what the page hasn't got.
export class PageMessages {
  readonly #tell: (message: ToPage) => void;
  readonly #listOrders: () => unknown;
  #pushes: Push[] = [];
  // What came while there was no page that listens.
  #kept: Push[] = [];
  // The page on show, the one that another is taking the place of, and the one that has asked for the orders.
  #page: string | null = null;
  #leaving: string | null = null;
  #load: string | null = null;
  #sendOrders = createRowSender();

  constructor(tell: (message: ToPage) => void, listOrders: () => unknown) {
    this.#tell = tell;
    this.#listOrders = listOrders;
  }

  // The page is about to be loaded anew.
  pageLeaves() {
    this.#leaving = this.#page;
    this.#page = null;
  }

  // Whoever asks for the orders listens by now.
  get #isHeard() {
    return this.#load !== null && this.#load === this.#page;
  }

  push(push: string, payload: unknown) {
    if (KEPT.includes(push) && !this.#isHeard) return void this.#kept.push({ push, payload });
    if (this.#pushes.length === 0) queueMicrotask(() => this.#tellPushes());
    // A day that is read again changes many orders in one go, of which the page needs to hear only once.
    const isTold = payload === undefined && this.#pushes.some((other) => other.push === push);
    if (!isTold) this.#pushes.push({ push, payload });
  }

  #tellPushes() {
    for (const message of this.#pushes.splice(0)) {
      this.#tell(message.push === ORDERS_CHANGED ? { ...message, orders: this.#ordersAlong() } : message);
    }
  }

  #ordersAlong(): OrdersAlong | undefined {
    if (this.#load === null) return undefined;
    try {
      const rows = this.#listOrders();
      return Array.isArray(rows) ? { load: this.#load, rows: this.#sendOrders(rows) } : undefined;
    } catch {
      // The page asks for them itself then, and hears that they can't be read.
      return undefined;
    }
  }

  answer(channel: string, answer: Answer) {
    if (answer.load !== this.#leaving) this.#page = answer.load;
    this.#tellAnswer(channel, answer);
    if (this.#isHeard) for (const { push, payload } of this.#kept.splice(0)) this.push(push, payload);
  }

  #tellAnswer(channel: string, answer: Answer) {
    if (channel !== LIST_ORDERS) return this.#tell(answer);
    if (answer.load !== this.#load) {
      this.#load = answer.load;
      this.#sendOrders = createRowSender();
    }
    if ('failed' in answer) return this.#tell(answer);
    this.#tell({ ...answer, answer: this.#sendOrders(answer.answer as object[]) });
  }
}
