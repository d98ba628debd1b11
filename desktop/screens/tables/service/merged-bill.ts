import { bridge } from '@screens/base/bridge';
import { rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { orderHistoryDtoSchema } from '@shared/domain/orders/order-history';
import { readOrder } from './table-readings';

const ordersSchema = rowsOf(orderDtoSchema);

// Guests who now pay with another table: the bill that has their lines, or their own while it still has them.
export async function followMerge(bill: OrderDto): Promise<CloudAnswer<OrderDto>> {
  if (bill.status !== 'CANCELLED' || bill.items.length > 0) return { ok: true, data: bill };
  const path = `/orders/${encodeURIComponent(bill.id)}/history`;
  const history = await sendCloud('GET', path, undefined, orderHistoryDtoSchema);
  if (!history.ok) return history;
  const merge = history.data.events.find(({ action }) => action === 'TABLE_MERGED_INTO');
  if (!merge) return { ok: true, data: bill };
  const isOther = ({ channel, dailyNumber }: OrderDto) =>
    channel === 'TABLE' && dailyNumber === merge.meta?.toDailyNumber;
  let other = (await bridge.orders.listToday()).map(({ order }) => order).find(isOther);
  if (!other) {
    // Asked here, since a refresh doesn't tell that it failed: then the lines would look as if they were nowhere.
    const day = await sendCloud('GET', `/orders?date=${bill.orderDate}`, undefined, ordersSchema);
    if (!day.ok) return day;
    other = day.data.find(isOther);
  }
  if (!other) return { ok: true, data: bill };
  const now = await readOrder(other.id);
  return now.ok ? followMerge(now.data) : now;
}
