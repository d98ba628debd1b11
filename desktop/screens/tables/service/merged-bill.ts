import { bridge } from '@screens/base/bridge';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import type { OrderDto } from '@shared/domain/orders/order';
import { orderHistoryDtoSchema } from '@shared/domain/orders/order-history';
import { readOrder } from './table-readings';

const billNumbered = async (dailyNumber: unknown) =>
  (await bridge.orders.listToday()).find(
    ({ order }) => order.channel === 'TABLE' && order.dailyNumber === dailyNumber,
  );

// Guests who now pay with another table: the bill that has their lines, or their own while it still has them.
export async function followMerge(bill: OrderDto): Promise<CloudAnswer<OrderDto>> {
  if (bill.status !== 'CANCELLED' || bill.items.length > 0) return { ok: true, data: bill };
  const path = `/orders/${encodeURIComponent(bill.id)}/history`;
  const history = await sendCloud('GET', path, undefined, orderHistoryDtoSchema);
  if (!history.ok) return history;
  const merge = history.data.events.find(({ action }) => action === 'TABLE_MERGED_INTO');
  if (!merge) return { ok: true, data: bill };
  const number = merge.meta?.toDailyNumber;
  let other = await billNumbered(number);
  if (!other) {
    await bridge.orders.refresh();
    other = await billNumbered(number);
  }
  if (!other) return { ok: true, data: bill };
  const now = await readOrder(other.order.id);
  return now.ok ? followMerge(now.data) : now;
}
