/*
 * Shows the dialog that the board has open, chosen by its `kind`, and watches the order behind it.
 * `dialog.row` keeps the order as it was on opening, while `latestOrder` tells how it stands now.
 * When the two have moved so far apart that the request makes no sense, a message says how the
 * order stands and the dialog closes. Otherwise the actions are handed `onClose` and close it
 * themselves, so a refused request can leave it open for another try.
 */
import { classifyBand } from '@core/board/bands';
import type { ShowToast } from '@screens/base/show-toast';
import { ReasonModal } from '@screens/kit/reason-modal';
import { AddressDistanceModal } from '@screens/maps/distance/address-distance';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { ListedOrderDetail } from '../../detail/listed-order-detail';
import type { BoardDialog } from '../board-dialog';
import type { OrderActions } from '../orders/order-actions';
import { branchOf, latestOrder, listedOrder } from '../orders/order-requests';
import { standingText } from '../orders/standing-text';
import { CourierPickModal } from './courier-pick';

type OpenDialogProps = {
  dialog: BoardDialog;
  isBusy: boolean;
  actions: OrderActions;
  showToast: ShowToast;
  onClose: () => void;
  onEditOrder: (order: OrderDto) => void;
  onEdited: (order: OrderDto) => void;
};

/**
 * The kinds that give the order to a courier. They lose their sense once it is on the road.
 */
const PICKS: readonly BoardDialog['kind'][] = ['courier', 'sendOut'];
/**
 * The kinds that a closed order puts an end to. 'detail' and 'distance' are not among them, as
 * they can still be read for an order that is over.
 */
const CHANGES: readonly BoardDialog['kind'][] = ['cancel', 'reject', ...PICKS];

export function OpenBoardDialog({
  dialog,
  isBusy,
  actions,
  showToast,
  onClose,
  onEditOrder,
  onEdited,
}: OpenDialogProps) {
  const { t } = useTranslation();
  const { kind, row, reason } = dialog;
  const order = row.order;
  const number = order.dailyNumber;
  // Set for an order of another restaurant of the account. Requests then have to name that
  // restaurant, and the order can't be edited from here.
  const restaurantId = branchOf(order.id)?.restaurantId;

  // Another till has ended the order, or its courier has left: what the dialog asks for can't be done any more.
  const now = latestOrder(order);
  const band = classifyBand(now.status);
  // Compares with the band on opening. Opened at READY and now ON_THE_WAY, the order has left in
  // the meantime; opened when it was already ON_THE_WAY, it has not, and its courier may still be
  // changed.
  const hasLeft = PICKS.includes(kind) && band === 'enRoute' && band !== classifyBand(order.status);
  // Holds back while a press on this order is running. Sending an order out moves it to the road
  // itself, and that would otherwise look like the work of another till.
  const isOver = !isBusy && ((CHANGES.includes(kind) && band === 'closed') || hasLeft);
  // As an effect event it sees the latest `now`, `t` and `onClose` without the effect having to
  // depend on them.
  const leave = useEffectEvent(() => {
    showToast(standingText(now, t), 'warn');
    onClose();
  });
  // Depends on `isOver` alone. With `onClose` in the list, which the board makes anew each time it
  // is drawn, the message could come more than once.
  useEffect(() => {
    if (isOver) leave();
  }, [isOver]);

  switch (kind) {
    case 'cancel':
      return (
        <ReasonModal
          title={t('home.orders.cancelTitle', { number })}
          label={t('home.orders.cancelReason')}
          confirmLabel={t('home.orders.cancelConfirm')}
          firstReason={reason}
          isBusy={isBusy}
          onConfirm={(given) => actions.cancel(order, given, onClose)}
          onClose={onClose}
        />
      );
    case 'reject':
      return (
        <ReasonModal
          title={t('home.incoming.rejectTitle', { number })}
          label={t('home.incoming.rejectReason')}
          confirmLabel={t('home.incoming.rejectConfirm')}
          isBusy={isBusy}
          onConfirm={(given) => actions.reject(order, given, onClose)}
          onClose={onClose}
        />
      );
    // Whether there is a courier to take away goes by `now`, not by the order as opened. If
    // another till has already removed him, the button goes.
    case 'courier':
      return (
        <CourierPickModal
          orderNumber={number}
          busy={isBusy}
          restaurantId={restaurantId}
          onPick={(courierId) => actions.assignCourier(order, courierId, onClose)}
          onUnassign={now.courierId ? () => actions.unassignCourier(order, onClose) : undefined}
          onClose={onClose}
        />
      );
    // Null in place of a courier's id sends the order out without one. There is no unassigning in
    // this dialog.
    case 'sendOut':
      return (
        <CourierPickModal
          orderNumber={number}
          busy={isBusy}
          restaurantId={restaurantId}
          onPick={(courierId) => actions.sendOut(order, courierId, onClose)}
          onSkip={() => actions.sendOut(order, null, onClose)}
          onClose={onClose}
        />
      );
    case 'distance':
      return (
        <AddressDistanceModal
          // The cloud does not know a provisional order yet.
          address={{
            ...(!row.provisional && { orderId: order.id }),
            fullText: order.addressText ?? '',
            lat: null,
            lng: null,
          }}
          restaurantId={restaurantId}
          onClose={onClose}
        />
      );
    case 'detail':
      return (
        <ListedOrderDetail
          order={order}
          listed={listedOrder(order.id)}
          restaurantId={restaurantId}
          onClose={onClose}
          onReprint={actions.printReceipt}
          onEdit={restaurantId ? undefined : onEditOrder}
          onEdited={onEdited}
        />
      );
  }
}
