/*
 * Finds the bill that is open at a table and serves the board of areas, tables and open bills.
 * Whether a table is taken is stored nowhere here: it follows from the orders on each request, so
 * closing or cancelling a bill frees its table without another step.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { DiningTableDto, TableOpenOrder, TablesBoard } from '@shared/records/tables/tables-board';
import type { Core } from '../core/core';
import { isCancelled, isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';

/**
 * Searches from the end, so of several open orders at one table the one added last is taken.
 * Undefined means that the table is free.
 */
export const openBill = ({ orders }: Restaurant, { id }: Pick<DiningTableDto, 'id'>): OrderDto | undefined =>
  orders.findLast((order) => order.tableId === id && !isClosed(order) && !isCancelled(order));

// "SALON / SALON-4"
export function fullTableName({ areas }: Restaurant, { areaId, name }: DiningTableDto): string {
  return `${areas.find(({ id }) => id === areaId)?.name} / ${name}`;
}

/**
 * The count is of lines, not portions: one line with a quantity of 3 counts as 1.
 */
const onTile = ({
  id,
  dailyNumber,
  grandTotalKurus,
  createdAt,
  items,
  kitchenReadyAt,
}: OrderDto): TableOpenOrder => ({
  id,
  dailyNumber,
  grandTotalKurus,
  openedAt: createdAt,
  itemCount: items.length,
  kitchenReadyAt,
});

export function openTablesBoard({ app, enter }: Core) {
  app.get('/tables/board', async (request): Promise<TablesBoard> => {
    const { restaurant } = enter(request);
    return {
      areas: restaurant.areas.map((area) => ({
        ...area,
        tables: restaurant.tables
          .filter(({ areaId }) => areaId === area.id)
          .map((table) => {
            const bill = openBill(restaurant, table);
            return { ...table, openOrder: bill ? onTile(bill) : null };
          }),
      })),
    };
  });
}
