import type { LocalDb } from '@service/local-db';
import { COOKED_BY_NOW_MS } from '@service/printing/kitchen-tickets';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { isRemoteOrderChannel } from '@shared/domain/vocabulary/order-status';
import { forgetHeardSince, keepHeardSince, keptHeardSince } from './heard-since';
import type { LocalOrdersStore } from './local-orders';
import type { OrderDocuments } from './order-documents';
import type { OrderPricingCache } from './order-pricing-cache';

export type RemoteOrderEvents = { 'platform-incoming': [OrderDto]; 'platform-cancelled': [OrderDto] };

type Changes = { incoming: boolean; platformCancelled: boolean; accepted: boolean };
export type ServerOrderApplyResult = Changes & { applied: boolean };

const SKIPPED_APPLY: ServerOrderApplyResult = {
  applied: false,
  incoming: false,
  platformCancelled: false,
  accepted: false,
};

export type ServerOrderSinkParts = {
  db: LocalDb;
  localOrders: LocalOrdersStore;
  pricing: OrderPricingCache;
  documents: OrderDocuments;
  announce: (event: keyof RemoteOrderEvents, order: OrderDto) => void;
  hearsPushes: () => boolean;
  now: () => number;
};

// For so long another kitchen may be at an order that this computer never saw before it was cancelled.
const MAY_BE_COOKED_MS = 60 * 60_000;

const CLOCK_JUMP_MS = 60_000;
const SHORTEST_NIGHT_MS = 5 * 60 * 60_000;
// Whoever was off for longer wasn't at work: what was cooked meanwhile has its paper.
const LONGEST_RESTART_MS = 60 * 60_000;

const MOVED_ON: readonly OrderStatus[] = ['PREPARING', 'READY', 'ON_THE_WAY'];

// What happened to the order since this computer last saw it.
function changesOf(
  order: OrderDto,
  before: OrderStatus | undefined,
  wasMissed: boolean,
  nowMs: number,
): Changes {
  const { status, channel, cancelledBy, cancelledAt } = order;
  const isRemote = isRemoteOrderChannel(channel);
  const isNow = (wanted: OrderStatus) => status === wanted && before !== wanted;
  // Accepted and begun in one step, as far as this computer could see.
  const wasBegun = status === 'PREPARING' && before === 'NEW';
  const isOver = !before && cancelledAt && nowMs - Date.parse(cancelledAt) > MAY_BE_COOKED_MS;
  return {
    incoming: isRemote && (isNow('NEW') || (!before && wasMissed)),
    platformCancelled: isNow('CANCELLED') && cancelledBy === 'PLATFORM' && !isOver,
    accepted: isRemote && (isNow('ACCEPTED') || wasBegun),
  };
}

// An order counts as printed from the moment its paper is stored, so one that isn't yet when the program dies prints when
// the order is seen again. Who first sees it in the kitchen has not accepted it: its paper came out elsewhere, unless this
// computer would have heard of it in time.
function owesPaper(
  { status, channel }: OrderDto,
  before: OrderStatus | undefined,
  wasMissed: boolean,
): boolean {
  if (!isRemoteOrderChannel(channel)) return false;
  if (status === 'ACCEPTED' || wasMissed) return true;
  return status === 'PREPARING' && (before === 'NEW' || before === 'ACCEPTED');
}

// The one way by which the cloud's orders get in, so that an order is announced once and printed once however often it
// arrives.
export class ServerOrderSink {
  readonly #parts: ServerOrderSinkParts;
  // Null until this computer has once read all orders of whoever is signed in, or has noticed that it has no line.
  #hearsAllSinceMs: number | null = null;
  #awakeSinceMs = 0;
  #lastBeatMs: number;

  constructor(parts: ServerOrderSinkParts) {
    this.#parts = parts;
    this.#lastBeatMs = parts.now();
    this.beginAnew();
  }

  hearsAllSince(nowMs: number): void {
    this.#hearsAllSinceMs ??= nowMs;
    if (this.#parts.hearsPushes()) forgetHeardSince(this.#parts.db);
  }

  // After a restart during an outage it goes on from before that.
  beginAnew(): void {
    const { db, now } = this.#parts;
    const kept = keptHeardSince(db);
    const isRestart = kept && Math.abs(now() - kept.untilMs) < LONGEST_RESTART_MS;
    this.#hearsAllSinceMs = isRestart ? kept.sinceMs : null;
    if (isRestart) this.#awakeSinceMs = kept.awakeSinceMs;
  }

  // To be called every few seconds, and when the line goes down.
  beat(isStaffed: boolean): void {
    this.#noticeSleep();
    const { db, hearsPushes, now } = this.#parts;
    if (hearsPushes()) return;
    // Whoever opens without a line hears of what comes from now on once it is there.
    if (isStaffed) this.#hearsAllSinceMs ??= now();
    const sinceMs = this.#hearsAllSinceMs;
    if (sinceMs === null) return;
    keepHeardSince(db, { sinceMs, awakeSinceMs: this.#awakeSinceMs, untilMs: now() });
  }

  #noticeSleep(): void {
    const nowMs = this.#parts.now();
    const passedMs = nowMs - this.#lastBeatMs;
    this.#lastBeatMs = nowMs;
    if (Math.abs(passedMs) < CLOCK_JUMP_MS) return;
    // The clock was put right, or it is morning, as for a computer that starts. What is under way by then has its paper.
    if (passedMs < 0 || passedMs > SHORTEST_NIGHT_MS) this.beginAnew();
    else this.#awakeSinceMs = nowMs;
  }

  // What is pushed is of now, whatever this computer's clock says.
  applyServerOrder(order: OrderDto, isPushed = false): ServerOrderApplyResult {
    const { db, localOrders, pricing, announce, now } = this.#parts;
    if (!db.open) return SKIPPED_APPLY;
    this.#noticeSleep();
    const before = localOrders.get(order.id)?.order.status;
    // Of last night, for instance: its paper came out elsewhere, or nobody waits for it any more.
    const isCooked = !isPushed && now() - Date.parse(order.acceptedAt ?? '') > COOKED_BY_NOW_MS;
    const wasMissed = !isCooked && this.#wasMissed(order, before);
    const changes = changesOf(order, before, wasMissed, now());
    if (order.channel === 'WHATSAPP') pricing.prefetch(order.id);
    const prints = owesPaper(order, before, wasMissed);
    const awaitsPricing = order.channel === 'WHATSAPP' && !pricing.has(order.id);

    const applied = db.transaction(() => {
      const applied = localOrders.upsertSynced(order);
      if (!before && isCooked && prints) localOrders.markAutoPrinted(order.id);
      if (applied && prints && !awaitsPricing) this.#printOnce(order);
      return applied;
    })();
    if (!applied) return SKIPPED_APPLY;

    if (prints && awaitsPricing) void this.#printWithPricing(order.id);
    if (changes.incoming) announce('platform-incoming', order);
    if (changes.platformCancelled) announce('platform-cancelled', order);
    return { applied, ...changes };
  }

  // Came, or was accepted, while the line was down, and has moved on since. What is ready by the time this computer wakes up
  // was cooked without it.
  #wasMissed({ status, createdAt, acceptedAt }: OrderDto, before: OrderStatus | undefined): boolean {
    const sinceMs = this.#hearsAllSinceMs;
    if (sinceMs === null || !MOVED_ON.includes(status)) return false;
    if (status !== 'PREPARING' && Date.parse(acceptedAt ?? '') < this.#awakeSinceMs) return false;
    return before ? before === 'NEW' : Date.parse(createdAt) >= sinceMs;
  }

  async #printWithPricing(id: string): Promise<void> {
    const { db, localOrders, pricing } = this.#parts;
    await pricing.ensure(id);
    if (!db.open) return;
    // The order may have changed while it waited. It is gone when another restaurant has signed in.
    const latest = localOrders.get(id);
    if (latest) db.transaction(() => this.#printOnce(latest.order))();
  }

  #printOnce(order: OrderDto): void {
    const { localOrders, documents } = this.#parts;
    if (localOrders.markAutoPrinted(order.id)) documents.printOrderSafely(order, { receipt: true }, false);
  }
}
