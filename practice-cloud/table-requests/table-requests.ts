/*
 * Takes the requests that guests make at a table, holds them by restaurant and lets staff settle
 * them over HTTP. A request starts in ask as PENDING, with its lines already priced, and is
 * announced on the feed. Staff then acknowledge, reject or confirm it; all three go through close,
 * which announces the new status. Only confirming puts the priced items on a bill.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto } from '@shared/domain/orders/order';
import type {
  TableRequestConfirmDto,
  TableRequestDto,
  TableRequestKind,
  TableRequestStatus,
} from '@shared/records/table-qr/table-requests';
import { serveRound } from '../bills/serve-round';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { byStaff } from '../core/order-book';
import { priceItems } from '../core/order-lines';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { dishNamed } from '../menu/menu';

/**
 * Keeps the full priced items beside the request, since the request's own lines are a shortened
 * form that can't be served from.
 */
type Asked = { request: TableRequestDto; items: OrderItemDto[] };

/**
 * Joins the variant and modifier names into one text, so "Large" with "No onion" gives "Large, No
 * onion". Missing names are left out, and with none at all the text is null.
 */
const requestLine = ({ productName, variantName, modifiers, qty, lineTotalKurus, note }: OrderItemDto) => ({
  name: productName,
  optionText:
    [variantName, ...modifiers.map(({ modifierName }) => modifierName)].filter(Boolean).join(', ') || null,
  qty,
  lineTotalKurus,
  note,
});

// What guests send from the page behind their table's code.
export function openTableRequests({ app, feed, enter, book, evening }: Core) {
  type ById = { Params: { id: string } };
  const requests = perRestaurant(() => [] as Asked[]);

  // The event carries no lines and no total, just what tells which request changed and how.
  function tell(restaurant: Restaurant, { id, tableId, tableName, kind, status }: TableRequestDto) {
    feed.push(restaurant.id, 'table.request', { requestId: id, tableId, tableName, kind, status });
  }

  function close(restaurant: Restaurant, id: string, status: TableRequestStatus): Asked {
    const asked = requests(restaurant).find(({ request }) => request.id === id);
    if (!asked) throw new CloudError(404, 'tableQr.request_not_found');
    // A request leaves PENDING once. Whoever comes second gets a 409, and the status set first
    // stands.
    if (asked.request.status !== 'PENDING') throw new CloudError(409, 'tableQr.request_closed');
    asked.request.status = status;
    tell(restaurant, asked.request);
    return asked;
  }

  // Settled requests stay in the store but are filtered out here.
  app.get('/table-qr/requests', async (request) =>
    requests(enter(request).restaurant)
      .map((asked) => asked.request)
      .filter(({ status }) => status === 'PENDING'),
  );

  app.post<ById>(
    '/table-qr/requests/:id/ack',
    async (request) => close(enter(request).restaurant, request.params.id, 'DONE').request,
  );

  app.post<ById>(
    '/table-qr/requests/:id/reject',
    async (request) => close(enter(request).restaurant, request.params.id, 'REJECTED').request,
  );

  app.post<ById>('/table-qr/requests/:id/confirm', async (request): Promise<TableRequestConfirmDto> => {
    const { restaurant, user } = enter(request);
    // Closing comes before serving, so a repeated confirm fails with 409 before it can add the
    // same round to the bill again.
    const { request: confirmed, items } = close(restaurant, request.params.id, 'CONFIRMED');
    const table = restaurant.tables.find(({ id }) => id === confirmed.tableId)!;
    const order = serveRound(book, { restaurant, table, items, actor: byStaff(user) });
    return { request: confirmed, orderId: order.id };
  });

  function ask(
    restaurant: Restaurant,
    tableName: string,
    kind: TableRequestKind,
    basket: OrderItemInput[] = [],
  ): TableRequestDto {
    const table = restaurant.tables.find(({ name }) => name === tableName);
    // A plain error and not a CloudError: the table name comes from calling code, not from an HTTP
    // request.
    if (!table) throw new Error(`there is no table ${tableName}`);
    // Priced at the moment of asking. Confirming serves these same items, so the bill follows what
    // the guest was shown. With an empty basket there are no lines and the total is 0.
    const items = priceItems(basket, { ...restaurant, channel: 'TABLE', at: new Date() });
    const request: TableRequestDto = {
      id: newId(),
      tableId: table.id,
      tableName,
      areaName: restaurant.areas.find(({ id }) => id === table.areaId)?.name ?? '',
      kind,
      status: 'PENDING',
      createdAt: new Date().toISOString(),
      lines: items.map(requestLine),
      totalKurus: items.reduce((sum, { lineTotalKurus }) => sum + lineTotalKurus, 0),
    };
    requests(restaurant).push({ request, items });
    tell(restaurant, request);
    return request;
  }

  evening.begins((restaurant) => {
    const productId = dishNamed(restaurant, 'Çay').id;
    // The evening opens with one request of each of three kinds; the bill and waiter calls have no
    // basket.
    ask(restaurant, 'SALON-3', 'ORDER', [{ productId, qty: 2, modifiers: [] }]);
    ask(restaurant, 'SALON-1', 'BILL');
    ask(restaurant, 'B-4', 'WAITER');
  });

  return { ask };
}
