import { allTickets, type KitchenTicket, readyChain } from '@core/kitchen/tickets';
import { apiRequest } from '@screens/base/api';
import { bookAsShown, FIGURES_CHANGED } from '@screens/base/book-as-shown';
import { sendCloud } from '@screens/base/cloud-send';
import type { Refusable } from '@screens/base/refusable';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';

// The cloud marks all that waits of an order. What another till has added to it may not have reached this screen yet: nobody
// would cook it.
export async function markReady(ticket: KitchenTicket, showNewest: () => void): Promise<Refusable> {
  const path = `/orders/${encodeURIComponent(ticket.order.id)}`;
  const answer = await bookAsShown({
    read: () => sendCloud('GET', path, undefined, orderDtoSchema),
    isAsShown: (now) => standsOn(ticket, now),
    show: showNewest,
    book: () => mark(ticket, path),
  });
  return answer === FIGURES_CHANGED ? { ...answer, errorKey: 'dispatch.assign_conflict' } : answer;
}

const standsOn = ({ lines }: KitchenTicket, now: OrderDto) =>
  allTickets([now]).every((newest) =>
    newest.lines.every(({ id, qty }) => lines.some((line) => line.id === id && line.qty === qty)),
  );

// Stops at the first refusal and answers it.
async function mark({ order: { status }, isTable }: KitchenTicket, path: string): Promise<Refusable> {
  const calls: { path: string; body?: object }[] = isTable
    ? [{ path: `/kitchen${path}/ready` }]
    : readyChain(status).map((to) => ({ path: `${path}/status`, body: { to } }));
  for (const { path, body } of calls) {
    const answer = await apiRequest('POST', path, body);
    if (!answer.ok) return answer;
  }
  return { ok: true };
}
