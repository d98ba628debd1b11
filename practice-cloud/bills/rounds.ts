/*
 * Registers the routes that fill a table's bill and change what it costs. A request body is parsed
 * by its shared schema, dishes get their table price of that moment, and the order book carries
 * out the change and gives back the order that is answered. Opening and rounds go on to openTable
 * and serveRound, which write their own notes. Adjusting a line and setting a discount work on the
 * bill that serve hands over, and note what they did after the book has changed it.
 */
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import {
  tableLineAdjustInputSchema,
  tableOpenInputSchema,
  tablePriceInputSchema,
  tableRoundInputSchema,
} from '@shared/records/tables/table-bills';
import { manualSurchargeKurus } from '@shared/records/tables/table-charges';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { priceItems } from '../core/order-lines';
import type { Restaurant } from '../core/restaurant';
import { chosenPayment } from '../orders/order-choices';
import { type AtTable, serve, visit } from './at-table';
import { changedLine, withLines } from './bill-lines';
import { openTable, serveRound } from './serve-round';
import { openBill } from './tables-board';

type AtLine = { Params: { id: string; itemId: string } };

/**
 * The time is read anew on each call, so a later round is priced as of its own moment and not as
 * of the opening of the table.
 */
const priced = (restaurant: Restaurant, items: readonly OrderItemInput[]) =>
  priceItems(items, { ...restaurant, channel: 'TABLE', at: new Date() });

// What comes on a bill, and what it costs.
export function openRounds(core: Core) {
  const { app, enter, book, isKnownOrder } = core;

  // Sent twice, a table is opened once, wherever its guests sit by now.
  app.post<AtTable>('/tables/:id/open', async (request) => {
    const visited = visit(core, request);
    const { restaurant, table } = visited;
    const { clientGeneratedId: id, note, guestCount, ...input } = tableOpenInputSchema.parse(request.body);
    // This must come before the check for an occupied table: a repeated request would otherwise
    // meet the bill that it opened itself and get a 409. The order is answered as it stands now,
    // and the rest of the repeated body is ignored.
    const known = restaurant.orders.find((order) => order.id === id);
    if (known) return known;
    // Reached when the id is not among this restaurant's orders but is known to the core all the
    // same.
    if (isKnownOrder(id)) throw new CloudError(409, 'orders.id_conflict');
    if (openBill(restaurant, table)) throw new CloudError(409, 'tables.table_occupied');
    // An empty note becomes null, while a guest count of 0 stays 0 and just a missing one becomes
    // null.
    const opening = { id, note: note || null, guestCount: guestCount ?? null, ...chosenPayment(input) };
    return openTable(book, { ...visited, items: priced(restaurant, input.items) }, opening);
  });

  app.post<AtTable>('/tables/:id/rounds', async (request) => {
    const served = serve(core, request);
    const { items } = tableRoundInputSchema.parse(request.body);
    return serveRound(book, { ...served, items: priced(served.restaurant, items) });
  });

  app.post<AtLine>('/tables/:id/items/:itemId/adjust', async (request) => {
    const { restaurant, bill, note } = serve(core, request);
    const { delta = 0, unitPriceKurus } = tableLineAdjustInputSchema.parse(request.body);
    const line = bill.items.find(({ id }) => id === request.params.itemId);
    if (!line) throw new CloudError(404, 'tables.split_invalid_lines');

    const { productName: name, qty: from } = line;
    // The change is relative: 3 portions with a delta of -1 leave 2. Without a delta the quantity
    // stays, so a request can change the price alone.
    const to = from + delta;
    const changed = changedLine(line, { qty: to, unitPriceKurus: unitPriceKurus ?? line.unitPriceKurus });
    // The line is recognised as the same object, which holds because it was found in this very
    // array. An empty array makes flatMap drop the line once no portion is left; the other lines
    // keep their places.
    const items = bill.items.flatMap((item) => (item !== line ? item : to > 0 ? changed : []));
    const adjusted = book.change(restaurant, bill, withLines(bill, items));
    // One note is written per request. A changed quantity goes before a changed price, so a
    // request with both is noted by its quantity. The last case needs the new total, hence the
    // note after the change.
    if (to === 0) note(bill, 'LINE_REMOVED', { name, qty: from });
    else if (to !== from) note(bill, 'LINE_ADJUSTED', { name, from, to });
    else note(bill, 'ORDER_EDITED', { grandTotalKurus: adjusted.grandTotalKurus });
    return adjusted;
  });

  // The surcharge that staff type comes on top of cover and service.
  app.post<AtTable>('/tables/:id/discount', async (request) => {
    const { restaurant, bill, note } = serve(core, request);
    const price = tablePriceInputSchema.parse(request.body);
    // What staff typed before is taken out first, so a new entry replaces the old one instead of
    // adding to it. With 5000 on the bill, 1500 of it typed, 3500 remain as charges; typing 2000
    // then gives 5500.
    const chargesKurus = bill.surchargeKurus - manualSurchargeKurus(bill.surchargeKurus, bill.tableCharges);
    const repriced = book.change(restaurant, bill, {
      discountKurus: price.discountKurus,
      surchargeKurus: chargesKurus + price.surchargeKurus,
    });
    note(bill, 'DISCOUNT_SET', price);
    return repriced;
  });

  // Found by the order's id, not by a table. Clearing the time takes back the kitchen's ready
  // mark, as a new round does too.
  app.post<{ Params: { id: string } }>('/kitchen/orders/:id/served', async (request) => {
    const { restaurant } = enter(request);
    return book.change(restaurant, book.find(restaurant, request.params.id), { kitchenReadyAt: null });
  });
}
