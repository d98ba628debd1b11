import type { ServerClient } from '@service/app/cloud/server-client';
import { type OrderPricingDto, orderPricingDtoSchema } from '@shared/domain/pricing/online-pricing';

const PRICING_CACHE_MAX = 500;
const PRICING_ENSURE_TIMEOUT_MS = 1500;
const NOT_FOUND = 404;

// Null: the cloud has none for this order.
type Pricing = OrderPricingDto | null;

// How the prices of orders from the restaurant's own page came about. Receipts show it when it is here in time.
export class OrderPricingCache {
  readonly #client: Pick<ServerClient, 'request'>;
  // The one that was used longest ago comes first.
  readonly #known = new Map<string, Pricing>();
  readonly #loading = new Map<string, Promise<Pricing>>();

  constructor(client: Pick<ServerClient, 'request'>) {
    this.#client = client;
  }

  has(orderId: string): boolean {
    return this.#known.has(orderId);
  }

  get(orderId: string): Pricing {
    const pricing = this.#known.get(orderId);
    if (pricing === undefined) return null;
    this.#remember(orderId, pricing);
    return pricing;
  }

  prefetch(orderId: string): void {
    if (!this.has(orderId)) void this.#load(orderId);
  }

  // Null also when it takes too long. What arrives later is there for the next caller.
  async ensure(orderId: string): Promise<Pricing> {
    if (this.has(orderId)) return this.get(orderId);
    let timer: NodeJS.Timeout | undefined;
    const tooLate = new Promise<null>((resolve) => {
      timer = setTimeout(resolve, PRICING_ENSURE_TIMEOUT_MS, null);
    });
    return Promise.race([this.#load(orderId), tooLate]).finally(() => clearTimeout(timer));
  }

  #load(orderId: string): Promise<Pricing> {
    const running = this.#loading.get(orderId);
    if (running) return running;
    const loading = this.#fetch(orderId)
      .catch((error) => {
        console.warn(`[orders] pricing fetch failed for ${orderId}`, error);
        return null;
      })
      .finally(() => this.#loading.delete(orderId));
    this.#loading.set(orderId, loading);
    return loading;
  }

  async #fetch(orderId: string): Promise<Pricing> {
    const path = `/orders/${encodeURIComponent(orderId)}/pricing`;
    const { ok, status, body } = await this.#client.request('GET', path);
    // Anything else may go better next time.
    if (!ok && status !== NOT_FOUND) return null;
    const pricing = (ok && orderPricingDtoSchema.safeParse(body).data) || null;
    this.#remember(orderId, pricing);
    return pricing;
  }

  #remember(orderId: string, pricing: Pricing): void {
    this.#known.delete(orderId);
    this.#known.set(orderId, pricing);
    if (this.#known.size <= PRICING_CACHE_MAX) return;
    const [oldest] = this.#known.keys();
    this.#known.delete(oldest!);
  }
}
