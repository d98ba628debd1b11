/*
 * Shows today's active orders on the launcher's first tile. The rows come from the shared reading
 * of today's orders, are summed up by `activeOrdersSummary`, and appear as a scene only if there
 * is at least one.
 */
import { formatMoney } from '@screens/base/format';
import { useTodayOrders } from '@screens/base/today-orders';
import { LaunchTile } from '@screens/kit/launch-tile';
import { ReceiptText } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { activeOrdersSummary } from './live-summaries';
import { Scene, SceneEntry } from './scene';

/**
 * Limits the entries, not the figure above them: with 12 active orders the summary says 12 and 8
 * are listed.
 */
const SHOWN_ORDERS = 8;
/**
 * Up to this many entries use the large type; from the fifth on, all of them turn dense.
 */
const ROOMY_UP_TO = 4;

export function OrdersTile({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  const rows = useTodayOrders();
  // Stays empty until the rows are there, which the tile takes as loading. A day without orders
  // still gives an object, with a count of 0, so loading ends and no scene is passed.
  const active =
    rows &&
    activeOrdersSummary(
      rows.map(({ order }) => order),
      SHOWN_ORDERS,
    );
  return (
    <LaunchTile
      tag={t('launcher.tagOrders')}
      title={t('launcher.onlineOrders')}
      icon={ReceiptText}
      loading={!active}
      hint={t('launcher.noOrders')}
      scene={active && active.count > 0 && <OrdersScene {...active} />}
      onClick={onClick}
    />
  );
}

/**
 * An order without a customer name is titled by its way of fulfilment instead.
 */
function OrdersScene({ count, items }: ReturnType<typeof activeOrdersSummary>) {
  const { t } = useTranslation();
  return (
    <Scene summary={t('launcher.liveOrders', { count })}>
      {items.map(({ id, dailyNumber, customerName, fulfilmentType, status, grandTotalKurus }) => (
        <SceneEntry
          key={id}
          isDense={items.length > ROOMY_UP_TO}
          title={
            <>
              <span className="font-normal text-dim">#{dailyNumber}</span>{' '}
              {customerName || t(`fulfilment.${fulfilmentType}`)}
            </>
          }
          detail={t(`orderStatus.${status}`)}
          amount={formatMoney(grandTotalKurus)}
        />
      ))}
    </Scene>
  );
}
