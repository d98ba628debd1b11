/*
 * Serves the winback lists and figures, and records what staff learn about a customer's wish to be
 * written to. The lists start from the customers who ordered, while the returned ones start from
 * the messages of the last days and look for closed orders after them. It also hooks the practice
 * scene to the start of the evening and hands out a way to stop messages in the customer's own
 * name.
 */
import { customerContactInputSchema } from '@shared/records/winback/customer-contacts';
import {
  WINBACK_LIST_LIMIT,
  type WinbackOverview,
  type WinbackReturnedRow,
  winbackListQuerySchema,
  winbackOverviewQuerySchema,
  winbackSegmentOf,
} from '@shared/records/winback/winback-lists';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import { isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { findCustomer } from '../customers/customers';
import { addContact, contacts, standingOf } from './contact-book';
import { customersWhoOrdered } from './lapsed-customers';
import { setTheWinbackScene } from './practice-winback';

const MS_PER_DAY = 86_400_000;

export function openContacts({ app, enter, evening }: Core) {
  app.get('/customers/winback', async (request) => {
    const { restaurant } = enter(request);
    const { days, includeOptedOut, segment } = winbackListQuerySchema.parse(request.query);
    return customersWhoOrdered(restaurant)
      .filter(({ daysSince, optedOut }) => {
        // This segment ignores both `days` and `includeOptedOut`; the checks below are for the
        // others.
        if (segment === 'optedOut') return optedOut;
        if (daysSince < days || (optedOut && !includeOptedOut)) return false;
        return segment === undefined || winbackSegmentOf(daysSince) === segment;
      })
      .slice(0, WINBACK_LIST_LIMIT);
  });

  app.get('/customers/winback/overview', async (request): Promise<WinbackOverview> => {
    const { restaurant } = enter(request);
    const { days } = winbackOverviewQuerySchema.parse(request.query);
    const rows = customersWhoOrdered(restaurant);
    // Whoever opted out is counted apart and left out of the segments.
    const lapsed = groupBy(
      rows.filter(({ optedOut }) => !optedOut),
      ({ daysSince }) => winbackSegmentOf(daysSince),
    );
    const countOf = (segment: 'risk' | 'lost' | 'dormant') => lapsed.get(segment)?.length ?? 0;
    const messages = messagesSince(restaurant, days);
    // Messages are counted singly but waiting customers once each: three messages to two people,
    // one of whom came back, give sent 3, returned 1 and waiting 1.
    const returned = returnedCustomers(restaurant, days);
    return {
      segments: { risk: countOf('risk'), lost: countOf('lost'), dormant: countOf('dormant') },
      optedOut: rows.filter(({ optedOut }) => optedOut).length,
      sent: messages.length,
      returned: returned.length,
      returnedRevenueKurus: returned.reduce((sum, { spentSinceKurus }) => sum + spentSinceKurus, 0),
      waiting: new Set(messages.map(({ customerId }) => customerId)).size - returned.length,
      windowDays: days,
    };
  });

  app.get('/customers/winback/returned', async (request) => {
    const { days } = winbackOverviewQuerySchema.parse(request.query);
    return returnedCustomers(enter(request).restaurant, days).slice(0, WINBACK_LIST_LIMIT);
  });

  app.post<{ Params: { id: string } }>('/customers/:id/contacts', async (request) => {
    const { restaurant, user } = enter(request);
    const { kind } = customerContactInputSchema.parse(request.body);
    const { id } = findCustomer(restaurant, request.params.id, 'customers.not_found');
    // Staff may lift an opt-out that staff entered, but not one the customer made, which is the
    // kind with a null staffId.
    if (kind === 'OPT_IN' && standingOf(restaurant, id).optedOutByCustomer) {
      throw new CloudError(409, 'winback.customer_opted_out');
    }
    return addContact(restaurant, id, kind, user.id);
  });

  evening.begins(setTheWinbackScene);

  return {
    // The customer has pressed the button, or opened the link, that stops the messages.
    stop: (restaurant: Restaurant, customerId: string) => addContact(restaurant, customerId, 'OPT_OUT', null),
  };
}

function messagesSince(restaurant: Restaurant, days: number) {
  const from = new Date(Date.now() - days * MS_PER_DAY).toISOString();
  return contacts(restaurant).filter(
    ({ kind, createdAt }) => kind === 'WINBACK_MESSAGE' && createdAt >= from,
  );
}

function returnedCustomers(restaurant: Restaurant, days: number): WinbackReturnedRow[] {
  // A customer's group keeps the order in which the contacts were added, so the first message in
  // the window is the one measured from. If messages went out on days 1 and 5, an order on day 3
  // already counts as a return.
  const written = groupBy(messagesSince(restaurant, days), ({ customerId }) => customerId);
  const rows = [...written].flatMap(([customerId, [first]]): WinbackReturnedRow[] => {
    const customer = restaurant.customers.find(({ id }) => id === customerId);
    const messagedAt = first!.createdAt;
    // Relies on the orders standing oldest first, since the first match becomes `returnedAt`. An
    // order made at the very moment of the message does not count.
    const since = restaurant.orders.filter(
      (order) => order.customerId === customerId && isClosed(order) && order.createdAt > messagedAt,
    );
    // A customer who is gone from the records, or has not ordered since, yields no row.
    if (!customer || since.length === 0) return [];
    return [
      {
        customerId,
        name: customer.name,
        phone: customer.phone,
        messagedAt,
        returnedAt: since[0]!.createdAt,
        ordersSince: since.length,
        spentSinceKurus: since.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0),
      },
    ];
  });
  return rows.sort((a, b) => b.returnedAt.localeCompare(a.returnedAt));
}
