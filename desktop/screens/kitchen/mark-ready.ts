import { type KitchenTicket, readyChain } from '@core/kitchen/tickets';
import { type ApiResult, apiRequest } from '@screens/base/api';

type Refusal = Extract<ApiResult, { ok: false }>;

// Stops at the first refusal and answers it; null when everything on the ticket is done.
export async function markReady({ order, isTable }: KitchenTicket): Promise<Refusal | null> {
  const id = encodeURIComponent(order.id);
  const calls: { path: string; body?: object }[] = isTable
    ? [{ path: `/kitchen/orders/${id}/ready` }]
    : readyChain(order.status).map((to) => ({ path: `/orders/${id}/status`, body: { to } }));
  for (const { path, body } of calls) {
    const answer = await apiRequest('POST', path, body);
    if (!answer.ok) return answer;
  }
  return null;
}
