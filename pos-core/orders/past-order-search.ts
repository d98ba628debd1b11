/*
 * Lists closed orders that pass the chosen filters, newest first. pastOutcome sorts out open
 * orders and splits the rest into done and cancelled; the source then limits the channels, and the
 * search comes last. The search looks at an order's texts as typed and, separately, at the bare
 * digits of its phone.
 */
import { belongsToOrderScreen, classifyBand } from '@core/board/bands';
import type { OrderDto } from '@shared/domain/orders/order';
import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import {
  ORDER_CHANNELS,
  type OrderChannel,
  type OrderStatus,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';
import { newestFirst } from './by-creation';

export type PastOrderSource = 'delivery' | 'table';
export type PastOutcome = 'done' | 'cancelled';

export type PastOrderFilters = {
  source: PastOrderSource;
  search: string;
  payment: PaymentMethod | 'all';
  // Only asked for deliveries: tables have one channel.
  channel: OrderChannel | 'all';
  status?: PastOutcome | 'all';
};

/**
 * Deliveries are whichever channels the order screen shows, so the two lists can't drift apart.
 */
export const SOURCE_CHANNELS: Readonly<Record<PastOrderSource, readonly OrderChannel[]>> = {
  delivery: ORDER_CHANNELS.filter(belongsToOrderScreen),
  table: ['TABLE'],
};

/**
 * Null means that the order is still open, which keeps it out of the past list whatever the status
 * filter says.
 */
export function pastOutcome(status: OrderStatus): PastOutcome | null {
  if (classifyBand(status) !== 'closed') return null;
  return status === 'CANCELLED' || status === 'REJECTED' ? 'cancelled' : 'done';
}

// Two digits stand in nearly every number.
const MIN_PHONE_DIGITS = 3;

// Without the country code or the leading zero.
function phoneDigits(phone: string): string {
  const digits = digitsOf(phone);
  // "+90 590 000 11 22" has twelve digits and becomes 5900001122. Ten digits or fewer stay whole,
  // since a leading 90 may belong to the number itself.
  return digits.length > 10 ? digits.replace(/^(?:90|0)/, '') : digits;
}

// A number is found however it was stored and typed: "0590…", "590…" or "+90 590…".
function phoneMatches(phone: string | null, query: string): boolean {
  const typed = digitsOf(query);
  if (!phone || typed.length < MIN_PHONE_DIGITS) return false;
  const stored = phoneDigits(phone);
  // The typed digits may be a mere part of the number, so they are sought in each form: "90590" is
  // found only with the country code in front.
  return [stored, `90${stored}`, `0${stored}`].some((form) => form.includes(typed));
}

type SearchedOrder = Pick<
  OrderDto,
  'customerName' | 'customerPhone' | 'dailyNumber' | 'addressText' | 'tableName'
>;

export function matchesPastSearch(order: SearchedOrder, search: string): boolean {
  const { customerName, customerPhone, dailyNumber, addressText, tableName } = order;
  // Joined into one text, so a search may run from one field into the next, as a name followed by
  // "+90". Null fields add nothing but a space.
  const texts = [customerName, customerPhone, dailyNumber, addressText, tableName].join(' ');
  // An empty search matches here, as each text contains the empty one.
  return lowerTr(texts).includes(lowerTr(search.trim())) || phoneMatches(customerPhone, search);
}

export function filterPastOrders(orders: readonly OrderDto[], filters: PastOrderFilters): OrderDto[] {
  const { source, search, payment, channel, status = 'all' } = filters;
  // Tables ignore the channel filter: a choice left over from deliveries would otherwise empty the
  // list.
  const chosenChannel = source === 'table' ? 'all' : channel;
  const passes = <Value>(choice: Value | 'all', value: Value) => choice === 'all' || choice === value;
  // filter returns a new array, so the sort doesn't reorder the caller's list.
  return orders
    .filter((order) => {
      const outcome = pastOutcome(order.status);
      return (
        outcome !== null &&
        passes(status, outcome) &&
        SOURCE_CHANNELS[source].includes(order.channel) &&
        passes(payment, order.paymentMethod) &&
        passes(chosenChannel, order.channel) &&
        matchesPastSearch(order, search)
      );
    })
    .sort(newestFirst);
}
