/*
 * Keeps a log of calls per restaurant and tells tills about a call while it rings. The log starts
 * with calls made up from past phone orders, and gets some from strangers when an evening begins.
 * Routes read it and record who took a call; the returned ring and end add a call and finish it,
 * each with a push on the feed. Customers are looked up by number when a call is read, so the
 * log's own customer fields do not decide what is shown.
 */
import {
  type CallListQuery,
  type CallLogRow,
  type CallOutcome,
  callListQuerySchema,
  type IncomingCallPush,
} from '@shared/domain/calls/calls';
import { newId } from '@shared/domain/ids/new-id';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { PRACTICE_TEAM } from '../core/accounts';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { recentOrders } from '../customers/customers';
import { orderOfCall } from '../orders/orders';

const RECENT_ORDERS = 5;
const STRANGERS_MINUTES_AGO = [4, 37, 95, 170, 2000, 4500];
const MS_PER_DAY = 86_400_000;

/**
 * A number that cannot be normalised has a null e164. Without the check for null it would match a
 * customer who has no phone.
 */
const customerOf = ({ customers }: Restaurant, phone: string) => {
  const { e164 } = normalizeTurkishPhone(phone);
  return customers.find((customer) => e164 !== null && customer.phone === e164);
};

function incomingCall(restaurant: Restaurant, { id, phone, calledAt }: CallLogRow): IncomingCallPush {
  const customer = customerOf(restaurant, phone);
  return {
    id,
    phone: normalizeTurkishPhone(phone),
    calledAt,
    customer: customer
      ? {
          id: customer.id,
          name: customer.name,
          note: customer.note,
          addresses: customer.addresses,
          recentOrders: recentOrders(restaurant, customer.id, RECENT_ORDERS),
        }
      : null,
  };
}

/**
 * pastCalls stands at the end of the file and can be used here because function declarations are
 * hoisted; as a const it would fail while the module loads.
 */
const callLog = perRestaurant(pastCalls);

type Taker = { id: string; name: string };

// Who opened an order for a call, by the call's id.
export const callTakers = perRestaurant((restaurant) => {
  const ordered = callLog(restaurant).filter(({ resultedInOrderId }) => resultedInOrderId);
  // Nobody remembers every tenth.
  const remembered = ordered.filter((_, index) => index % 10 > 0);
  // The index counts the remembered calls anew: numbers 0, 3 and 6 go to the second member of the
  // team, the others to the first.
  return new Map<string, Taker>(
    remembered.map(({ id }, index) => [id, PRACTICE_TEAM[index % 3 === 0 ? 1 : 0]!]),
  );
});

// Oldest first. A number that was saved after the ring has a name from then on.
export function callsOf(restaurant: Restaurant): CallLogRow[] {
  // Where customers share a number, the last of them wins here, whereas customerOf takes the
  // first.
  const byPhone = new Map(restaurant.customers.map((customer) => [customer.phone, customer]));
  return callLog(restaurant).map((call) => {
    const customer = byPhone.get(normalizeTurkishPhone(call.phone).e164 ?? '');
    // A copy, so the log keeps what was stored. The order stored with the call goes first, and
    // orderOfCall is asked when there is none.
    return {
      ...call,
      customerId: customer?.id ?? null,
      customerName: customer?.name ?? null,
      resultedInOrderId: call.resultedInOrderId ?? orderOfCall(restaurant, call.id),
    };
  });
}

export function openCalls({ app, feed, enter, evening }: Core) {
  type ById = { Params: { id: string } };

  // Gives the log's own entry, not a copy, and end relies on that to write the outcome into it.
  function find(restaurant: Restaurant, id: string): CallLogRow {
    const call = callLog(restaurant).find((each) => each.id === id);
    if (!call) throw new CloudError(404, 'calls.not_found');
    return call;
  }

  app.get('/calls', async (request) => {
    const { restaurant } = enter(request);
    const isAskedFor = inRange(callListQuerySchema.parse(request.query));
    // Newest first for the reader. The reversal works in place, but on the array that filter made,
    // so the log keeps its order.
    return callsOf(restaurant)
      .filter(({ calledAt }) => isAskedFor(calledAt))
      .reverse();
  });

  app.get<ById>('/calls/:id/caller', async (request) => {
    const { restaurant } = enter(request);
    return incomingCall(restaurant, find(restaurant, request.params.id));
  });

  app.post<ById>('/calls/:id/handled', async (request, reply) => {
    const { restaurant, user } = enter(request);
    const { id } = find(restaurant, request.params.id);
    // A second till that handles the same call replaces the first taker. The lookup before it
    // answers 404 for an unknown call.
    callTakers(restaurant).set(id, user);
    return reply.code(204).send();
  });

  // Strangers have called too: some hung up, some only asked for the opening hours.
  evening.begins((restaurant) => {
    const log = callLog(restaurant);
    for (const [index, minutesAgo] of STRANGERS_MINUTES_AGO.entries()) {
      // Of the six, the third and the last were answered. The third, for example, called 95
      // minutes ago and rang for 6 + 2 * 7 = 20 seconds.
      log.push({
        id: newId(),
        phone: `0216 555 01 ${10 + index}`,
        calledAt: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
        customerId: null,
        customerName: null,
        resultedInOrderId: null,
        outcome: index % 3 === 2 ? 'ANSWERED' : 'MISSED',
        ringSeconds: 6 + index * 7,
      });
    }
    // The strangers reach back several days and so fall between the calls that are there already.
    // ISO times in UTC sort as text in the order of time.
    log.sort((a, b) => a.calledAt.localeCompare(b.calledAt));
  });

  return {
    // In any form that a phone reports: also masked, foreign or withheld numbers.
    ring(restaurant: Restaurant, phone: string): CallLogRow {
      // A null outcome marks a call that has not ended yet; end fills it in together with the ring
      // time.
      const call: CallLogRow = {
        id: newId(),
        phone,
        calledAt: new Date().toISOString(),
        customerId: null,
        customerName: null,
        resultedInOrderId: null,
        outcome: null,
        ringSeconds: null,
      };
      // Logged before the push, so that a till which asks for the caller as soon as it hears of
      // the call finds the entry.
      callLog(restaurant).push(call);
      feed.push(restaurant.id, 'call.incoming', incomingCall(restaurant, call));
      return call;
    },

    end(restaurant: Restaurant, { id }: Pick<CallLogRow, 'id'>, outcome: CallOutcome) {
      const call = find(restaurant, id);
      // Rounded to tenths of a second: 12340 ms become 123.4, then 123, then 12.3.
      const ringSeconds = Math.round((Date.now() - Date.parse(call.calledAt)) / 100) / 10;
      Object.assign(call, { outcome, ringSeconds });
      feed.push(restaurant.id, 'call.updated', { id, outcome });
    },
  };
}

function inRange({ days, from, to }: CallListQuery): (calledAt: string) => boolean {
  // The dates count just as a pair; with one of them missing the days apply. They reach back in
  // full 24 hours from now and not from midnight, and the limit is fixed once for the whole
  // filter.
  if (!from || !to) {
    const since = new Date(Date.now() - days * MS_PER_DAY).toISOString();
    return (calledAt) => calledAt >= since;
  }
  return (calledAt) => {
    // Compared by the business date in Istanbul, with both ends included: the same date as from
    // and to gives that one day.
    const date = istanbulBusinessDate(new Date(calledAt));
    return date >= from && date <= to;
  };
}

// Every phone order began with a call; every fifth caller had to try twice.
function pastCalls({ orders }: Restaurant): CallLogRow[] {
  const phoneOrders = orders.filter(({ channel }) => channel === 'PHONE');
  return phoneOrders.flatMap((order, index) => {
    const call = (minutesBefore: number, outcome: CallOutcome): CallLogRow => ({
      id: newId(),
      phone: order.customerPhone ?? '',
      calledAt: new Date(Date.parse(order.createdAt) - minutesBefore * 60_000).toISOString(),
      customerId: order.customerId,
      customerName: order.customerName,
      resultedInOrderId: outcome === 'ANSWERED' ? order.id : null,
      outcome,
      ringSeconds: outcome === 'ANSWERED' ? 3 + (index % 9) : 22 + (index % 14),
    });
    // Orders 0, 5, 10 and so on get a missed call six minutes before the order and an answered one
    // two minutes before. Just the answered one carries the order's id.
    return index % 5 === 0 ? [call(6, 'MISSED'), call(2, 'ANSWERED')] : [call(2, 'ANSWERED')];
  });
}
