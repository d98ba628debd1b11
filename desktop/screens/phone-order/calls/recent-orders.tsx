/*
 * Lists past orders in short form and lets staff repeat one. The rows carry only a summary, so a
 * press first fetches the whole order over the bridge, with the order's id as the busy key, and
 * then hands it to the parent. Nothing is ordered here: what repeating means is up to onRepeat.
 */
import { bridge } from '@screens/base/bridge';
import { formatDayTime, formatMoney } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import { useLatest } from '@screens/kit/use-latest';
import type { OrderDto } from '@shared/domain/orders/order';
import type { RecentOrderSummary } from '@shared/domain/orders/order-changes';
import { Repeat } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type RecentOrdersProps = {
  orders: readonly RecentOrderSummary[];
  /**
   * Blocks the repeat buttons from outside, on top of the block that a running read sets here.
   */
  mustWait: boolean;
  onRepeat: (order: OrderDto) => void;
  showToast: ShowToast;
};

/**
 * A rejected read and an answer without an order both become `{ ok: false }`, so the caller has
 * one kind of failure to deal with and no exception from the bridge.
 */
async function findOrder(orderId: string): Promise<{ ok: true; order: OrderDto } | { ok: false }> {
  const found = await bridge.orders.get(orderId).catch(() => null);
  return found?.order ? { ok: true, order: found.order } : { ok: false };
}

export function RecentOrders({ orders, mustWait, onRepeat, showToast }: RecentOrdersProps) {
  const { t, i18n } = useTranslation();
  const { send, isBusy } = useSend(() => showToast(t('callPopup.repeatUnavailable'), 'err'));
  // The parent may have rendered with another onRepeat while the order was being read. Taking
  // `.current` after the await calls the latest one, not the one from the moment of the press.
  const repeatWith = useLatest(onRepeat);
  // One read blocks all rows: with orders A and B, reading A disables B's button too, though only
  // A's row is dimmed. Two presses therefore can't hand over two orders in turn.
  const isReading = orders.some(({ id }) => isBusy(id));

  async function repeat(orderId: string) {
    const found = await send(orderId, () => findOrder(orderId));
    // Without a found order the parent isn't called, and the list stays as it was.
    if (found) repeatWith.current(found.order);
  }

  if (orders.length === 0) return <Hint>{t('callPopup.noRecentOrders')}</Hint>;
  return (
    <ul className="divide-y">
      {orders.map(({ id, itemsSummary, createdAt, grandTotalKurus }) => (
        <li key={id} aria-busy={isBusy(id)} className="flex items-center gap-3 py-2 aria-busy:opacity-60">
          <span className="min-w-0 flex-1">
            <span className="block wrap-anywhere">{itemsSummary}</span>
            <span className="block text-xs text-dim">{formatDayTime(createdAt, i18n.language)}</span>
          </span>
          <span className="font-semibold">{formatMoney(grandTotalKurus)}</span>
          <IconButton
            label={t('callPopup.repeat')}
            variant="outline"
            size="icon-xs"
            className="relative after:absolute after:-inset-1.25"
            disabled={mustWait || isReading}
            onClick={() => repeat(id)}
          >
            <Repeat />
          </IconButton>
        </li>
      ))}
    </ul>
  );
}
