import type { HttpMethod } from '@bridge/contract';
import type { ServiceObjects } from '@service/app/service-objects';
import type { CreateOrderOutcome } from '@shared/device/order-creation';
import type { ServerResult } from '@shared/device/server-result';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { coalesce } from './coalesce';

const HTTP_METHODS = ['GET', 'POST', 'PATCH', 'PUT', 'DELETE'] satisfies HttpMethod[];
const RESTAURANT_ID_RE = /^[A-Za-z\d-]{8,64}$/;
const CUSTOMERS_PATH = /^\/customers(?:[/?]|$)/;
const KITCHEN_STATIONS_PATH = /^\/kitchen\/stations(?:\/|$)/;
const NOT_SENT: ServerResult = { ok: false, status: 0, body: null };

// Here the cloud itself waits for a delivery platform, adds up months of orders, takes in a picture or copies a menu.
// Given up too early, what it then does would look like a failure.
const LONG_CALLS = [
  /^\/integrations\/[^?]+\/(?:store|pricing|reconcile)\b/,
  /^\/reports\//,
  /^\/media\b/,
  /^\/tables\/areas\/[^/?]+\/plan\b/,
  /^\/branches\/menu\//,
];
const LONG_CALL_TIMEOUT_MS = 60_000;

const record = (value: unknown) =>
  (typeof value === 'object' && value !== null ? value : {}) as Record<string, unknown>;

// The bills that an answer brings: one by itself, or those that a change has touched. Lists that are only read may go back
// for years.
function tableOrdersIn(method: HttpMethod, { ok, body }: ServerResult): OrderDto[] {
  if (!ok) return [];
  const found = method === 'GET' ? [body] : [body, ...Object.values(record(body))];
  return found
    .filter((entry) => record(entry).channel === 'TABLE')
    .flatMap((entry) => orderDtoSchema.safeParse(entry).data ?? []);
}

// What the screens send to the cloud. Where it changes customers or kitchen stations, our own list of them is read again.
export function pageCloudCalls({
  client,
  customers,
  kitchen,
  orders,
  session,
}: Pick<ServiceObjects, 'client' | 'customers' | 'kitchen' | 'orders' | 'session'>) {
  const refreshCustomers = coalesce(
    () => customers.refresh(),
    (error) => console.warn('[ipc] customer cache refresh failed', error),
  );
  const refreshStations = coalesce(
    () => kitchen.refresh(),
    (error) => console.warn('[ipc] kitchen station cache refresh failed', error),
  );

  return {
    async request(rawMethod: unknown, path: unknown, body: unknown, options: unknown): Promise<ServerResult> {
      const method = HTTP_METHODS.find(
        (known) => typeof rawMethod === 'string' && known === rawMethod.toUpperCase(),
      );
      if (!method || typeof path !== 'string' || !path.startsWith('/')) return NOT_SENT;
      const { restaurantId } = record(options);
      const isScoped = typeof restaurantId === 'string' && RESTAURANT_ID_RE.test(restaurantId);
      const answer = await client.request(method, path, body, {
        restaurantId: isScoped ? restaurantId : undefined,
        timeoutMs: LONG_CALLS.some((call) => call.test(path)) ? LONG_CALL_TIMEOUT_MS : undefined,
      });
      const hasChanged = answer.ok && method !== 'GET';
      if (hasChanged && CUSTOMERS_PATH.test(path)) void refreshCustomers();
      if (hasChanged && KITCHEN_STATIONS_PATH.test(path)) void refreshStations();
      // Tables print their rounds from our own copy as soon as the screen hears the answer, which can overtake the push.
      if (!isScoped || restaurantId === session.restaurantId()) {
        for (const order of tableOrdersIn(method, answer)) orders.takePush(order);
      }
      return answer;
    },

    async createOrder(request: unknown): Promise<CreateOrderOutcome> {
      const { order, print, customer } = record(request);
      const outcome = await orders.create(order, { receipt: record(print).receipt === true }, customer);
      if (outcome.mode === 'online' && record(order).customer !== undefined) void refreshCustomers();
      return outcome;
    },
  };
}
