/*
 * Turns a push about a ready order into a toast, naming the table if there is one and otherwise
 * the daily number; an empty table name counts as none.
 */
import type { Notice } from '@screens/alerts/notice';
import type { KitchenReadyPush } from '@shared/domain/push/payloads';

// "SALON / SALON-4" → "SALON-4"
export const shortTableName = (name: string) => name.split(' / ').at(-1) ?? name;

export const kitchenReadyNotice = ({ tableName, dailyNumber }: KitchenReadyPush): Notice => ({
  ...(tableName
    ? { key: 'kitchen.readyTableToast', values: { table: shortTableName(tableName) } }
    : { key: 'kitchen.readyOrderToast', values: { number: dailyNumber } }),
  variant: 'ok',
});
