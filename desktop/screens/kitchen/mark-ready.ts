import { type KitchenTicket, readyChain } from '@core/kitchen/tickets';
import { apiRequest } from '@screens/base/api';
import type { Refusable } from '@screens/base/refusable';

// Stops at the first refusal and answers it.
export async function markReady({ order, isTable }: KitchenTicket): Promise<Refusable> {
  const id = encodeURIComponent(order.id);
  const calls: { path: string; body?: object }[] = isTable
    ? [{ path: `/kitchen/orders/${id}/ready` }]
    : readyChain(order.status).map((to) => ({ path: `/orders/${id}/status`, body: { to } }));
  for (const { path, body } of calls) {
    const answer = await apiRequest('POST', path, body);
    if (!answer.ok) return answer;
  }
  return { ok: true };
}
