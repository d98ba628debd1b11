/*
 * Puts the past orders screen together. usePastOrders owns the view, the reading and the paging;
 * the bar changes that view, and the list, the messages and the pager show what results. The
 * screen itself remembers only which order has its detail or its history open. Edits go through
 * the detail and then cause a new reading.
 */
import { useErrorText } from '@screens/base/error-text';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Card } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { TablePager } from '@screens/kit/table-pager';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useToast } from '@screens/kit/use-toast';
import { useReprint } from '@screens/order-parts/use-reprint';
import type { OrderDto } from '@shared/domain/orders/order';
import { Eye, History } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ListedOrderDetail } from '../detail/listed-order-detail';
import { OrderHistoryModal } from '../history/order-history-modal';
import { DeliveryList } from './delivery-list';
import { PastOrdersBar } from './past-orders-bar';
import { TableList } from './table-list';
import { usePastOrders } from './use-past-orders';

export default function PastOrders({ initialSource, lockSource, onEditOrder }: ScreenProps['pastOrders']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { canOpen } = useStaffAccess();
  const { toast, showToast } = useToast();
  const reprint = useReprint(showToast);
  // The rest holds today, view and change, and is spread into the bar as it is. A field added to
  // the hook lands there too unless it is named here.
  const { orders, slice, problem, errorKey, refresh, ...bar } = usePastOrders(initialSource);
  // Keeps the order itself and not just its id, so the detail has something to show even when a
  // later reading no longer contains that order.
  const [detail, setDetail] = useState<OrderDto | null>(null);
  const [history, setHistory] = useState<OrderDto | null>(null);
  const List = bar.view.source === 'table' ? TableList : DeliveryList;
  const error = errorKey && errorText(errorKey);

  // The detail takes the saved order at once, while the list gets it only through the new reading.
  function showEdited(order: OrderDto) {
    setDetail(order);
    showToast(t('home.detail.saved', { number: order.dailyNumber }));
    refresh();
  }

  // One wrapper around both buttons, because they share the last column of either list. The
  // history button depends on access to the audit log.
  const rowActions = (order: OrderDto) => (
    <div className="flex justify-end xl:gap-1">
      <IconButton label={t('home.bands.detail')} size="icon-xs" onClick={() => setDetail(order)}>
        <Eye />
      </IconButton>
      {canOpen('auditLog') && (
        <IconButton label={t('audit.history')} size="icon-xs" onClick={() => setHistory(order)}>
          <History />
        </IconButton>
      )}
    </div>
  );

  // A problem with the range comes before everything else: it passes an empty list, so the text
  // about the blocked range appears, and hides the pager. Otherwise a null list means not known
  // yet, which is different from empty. An error goes above the list only when there are rows to
  // keep; without them ListStates receives it alone.
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-3 p-2 xl:p-4 xl:pb-2">
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      <PastOrdersBar {...bar} problem={problem} lockSource={lockSource} />
      <Problem>{problem ? t(`reports.range.${problem}`) : slice && error}</Problem>
      <Card className="min-h-0 gap-0 overflow-y-auto py-0">
        <ListStates
          list={problem ? [] : (slice?.rows ?? null)}
          error={error}
          empty={t(problem ? 'pastOrders.rangeBlocked' : 'home.bands.empty')}
        >
          {(orders) => <List orders={orders} actions={rowActions} />}
        </ListStates>
      </Card>
      {!problem && slice && <TablePager slice={slice} onPage={(page) => bar.change({ page })} />}
      {detail && (
        <ListedOrderDetail
          order={detail}
          listed={orders?.find(({ id }) => id === detail.id)}
          onClose={() => setDetail(null)}
          onReprint={reprint}
          onEdit={(order) => {
            // Closed before the order is handed over, so the detail does not stay open on top of
            // the editing.
            setDetail(null);
            onEditOrder(order);
          }}
          onEdited={showEdited}
        />
      )}
      {history && (
        <OrderHistoryModal
          orderId={history.id}
          dailyNumber={history.dailyNumber}
          onClose={() => setHistory(null)}
        />
      )}
      <Toast toast={toast} />
    </main>
  );
}

// Why the list below is not what was asked for.
const Problem = ({ children }: { children: string | null }) =>
  children && (
    <p role="alert" className="text-sm text-err">
      {children}
    </p>
  );
