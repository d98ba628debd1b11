/*
 * Answers the table board: each area with its tables, and on each table its open bill if there is
 * one. Bills aren't stored on tables but searched for among the restaurant's orders on each
 * request.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { DiningTableDto, TableOpenOrder, TablesBoard } from '@shared/records/tables/tables-board';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './data/restaurant';
import { isCancelled, isClosed } from './order-record';
import type { Restaurants } from './restaurants';

/**
 * Searches from the end of the orders, so the one added last wins if several at the table are
 * open. Undefined means that the table has no open bill.
 */
export const openBill = ({ orders }: Restaurant, { id }: Pick<DiningTableDto, 'id'>): OrderDto | undefined =>
  orders.findLast((order) => order.tableId === id && !isClosed(order) && !isCancelled(order));

// "SALON / SALON-4"
export function fullTableName({ areas }: Restaurant, { areaId, name }: DiningTableDto): string {
  return `${areas.find(({ id }) => id === areaId)?.name} / ${name}`;
}

/**
 * Counts pieces, not lines: two ayran and one kebab make an itemCount of 3.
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
  itemCount: items.reduce((count, { qty }) => count + qty, 0),
  kitchenReadyAt,
});

export function openTables({ app }: CloudServer, { enter }: Restaurants) {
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
