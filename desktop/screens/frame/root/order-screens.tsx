import type { ShowToast } from '@screens/base/show-toast';
import { Activity, memo, useEffect } from 'react';
import { offerNewOrder } from '../top-bar/app-top-bar';
import { finishOrder, leaveOrder, openParkedList, reportOrder } from './navigation';
import { go, useRoot } from './root';
import { ScreenGuard } from './screen-guard';
import { screens } from './views';

// The order being taken and the parked ones: one list by their numbers, so that each screen keeps its state
// while it changes place. A parked one is no part of the page: neither its keys nor its dialogs reach staff.
export const OrderScreens = memo(function OrderScreens({ showToast }: { showToast: ShowToast }) {
  const { view, orderMountSeq, orderPrefill, editTarget, parkedOrders } = useRoot();
  const onShow = view === 'order' ? orderMountSeq : null;
  const isTakingOrder = onShow !== null;
  useEffect(() => {
    if (isTakingOrder) return offerNewOrder;
  }, [isTakingOrder]);

  const orders = parkedOrders.map(({ seq, prefill }) => ({ seq, prefill }));
  if (onShow !== null) orders.push({ seq: onShow, prefill: orderPrefill });

  return orders
    .toSorted((some, other) => some.seq - other.seq)
    .map(({ seq, prefill }) => (
      <Activity key={seq} mode={seq === onShow ? 'visible' : 'hidden'}>
        <ScreenGuard>
          <screens.order
            prefill={prefill}
            editOrder={seq === onShow ? editTarget : null}
            active={seq === onShow}
            parkedCount={parkedOrders.length}
            onOpenParked={() => go(openParkedList, true)}
            onDirtyChange={(isBegun, customer) => go(reportOrder, seq, isBegun, customer)}
            onBack={() => go(leaveOrder, seq)}
            onCreated={() => go(finishOrder, seq)}
            showToast={showToast}
          />
        </ScreenGuard>
      </Activity>
    ));
});
