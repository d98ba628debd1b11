/*
 * Draws the buttons in an order's row and sends each press to the order actions or to a dialog. An
 * order for which incomingRowMode gives a reject pair gets reject and accept alone; for the rest,
 * bandRowButtons decides from the order and its sync state whether cancelling is offered and which
 * step comes next. Rejecting, cancelling and choosing a courier go through onOpen, while the plain
 * steps call actions directly. While isBusy is set, the buttons are all disabled.
 */
import { incomingRowMode } from '@core/board/incoming';
import { bandRowButtons, type PrimaryAction } from '@core/board/row-actions';
import type { TextKey } from '@core/translate';
import { Button, type ButtonProps } from '@screens/kit/button';
import { IconButton } from '@screens/kit/icon-button';
import type { LocalOrder } from '@shared/device/local-order';
import { Ban, Bike } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { OpenDialog } from '../board-dialog';
import type { OrderActions } from '../orders/order-actions';

/**
 * The Record type makes the compiler ask for a text as soon as PrimaryAction gains a member. Most
 * keys name the status that the step leads to: MARK_READY reads its text from READY.
 */
const PRIMARY_TEXTS: Readonly<Record<PrimaryAction, TextKey>> = {
  ACCEPT: 'home.incoming.accept',
  PREPARE: 'home.orders.action.PREPARING',
  MARK_READY: 'home.orders.action.READY',
  SEND_OUT: 'home.orders.action.ON_THE_WAY',
  DELIVER: 'home.orders.action.DELIVERED',
  COMPLETE: 'home.orders.action.COMPLETED',
};

export type RowButtonsProps = {
  row: LocalOrder;
  isBusy: boolean;
  actions: OrderActions;
  onOpen: OpenDialog;
};

// What can be done next with an order, and whether it can still be stopped.
export function RowButtons({ row, isBusy, actions, onOpen }: RowButtonsProps) {
  const { t } = useTranslation();
  const { order, syncState } = row;
  const { cancel, primary } = bandRowButtons(order, syncState);

  // Returns before cancel and primary are used, so such an order never shows a second way to
  // accept or cancel.
  if (incomingRowMode(order).rejectPair) {
    return (
      <>
        <RowButton variant="ghost" disabled={isBusy} onClick={() => onOpen({ kind: 'reject', row })}>
          {t('home.incoming.reject')}
        </RowButton>
        <RowButton variant="default" disabled={isBusy} onClick={() => actions.accept(order)}>
          {t('home.incoming.accept')}
        </RowButton>
      </>
    );
  }

  function goOn(action: PrimaryAction) {
    switch (action) {
      case 'ACCEPT':
        return actions.accept(order);
      case 'PREPARE':
        return actions.move(order, 'PREPARING');
      case 'MARK_READY':
        return actions.move(order, 'READY');
      case 'SEND_OUT':
        // With a courier on the order it goes out at once, and null is passed for the courier
        // argument. Without one this press only opens the dialog.
        return order.courierId ? actions.sendOut(order, null) : onOpen({ kind: 'sendOut', row });
      case 'DELIVER':
        return actions.move(order, 'DELIVERED');
      case 'COMPLETE':
        return actions.complete(order);
    }
  }

  // The courier button stands beside SEND_OUT and DELIVER only: an order whose next step is
  // PREPARE has none.
  return (
    <>
      {cancel && <CancelButtons row={row} isBusy={isBusy} actions={actions} onOpen={onOpen} />}
      {(primary === 'SEND_OUT' || primary === 'DELIVER') && (
        <IconButton
          label={t('home.orders.assignCourier')}
          title={t(order.courierId ? 'home.orders.changeCourierHint' : 'home.orders.assignCourierHint')}
          variant="outline"
          size="icon-xs"
          disabled={isBusy}
          className="xl:size-9.5"
          onClick={() => onOpen({ kind: 'courier', row })}
        >
          <Bike />
        </IconButton>
      )}
      {primary && (
        // Another step is another button: a double click takes one.
        <RowButton
          key={primary}
          variant={primary === 'ACCEPT' ? 'default' : 'outline'}
          disabled={isBusy}
          onClick={() => goOn(primary)}
        >
          {t(PRIMARY_TEXTS[primary])}
        </RowButton>
      )}
    </>
  );
}

/**
 * Without a cancel request there is one icon that opens the cancel dialog. With one, declining is
 * sent at once, while approving still passes through that same dialog.
 */
function CancelButtons({ row, isBusy, actions, onOpen }: RowButtonsProps) {
  const { t } = useTranslation();
  if (!row.order.cancelRequestedAt) {
    return (
      <IconButton
        label={t('home.orders.cancelShort')}
        size="icon-xs"
        disabled={isBusy}
        className="xl:size-9.5"
        onClick={() => onOpen({ kind: 'cancel', row })}
      >
        <Ban />
      </IconButton>
    );
  }
  // Handed to the dialog as finished text in the language of the screen, not as a key.
  const reason = t('home.orders.cancelRequest.reason');
  return (
    <>
      <RowButton variant="ghost" disabled={isBusy} onClick={() => actions.declineCancelRequest(row.order)}>
        {t('home.orders.cancelRequest.reject')}
      </RowButton>
      <RowButton
        variant="destructive"
        disabled={isBusy}
        onClick={() => onOpen({ kind: 'cancel', row, reason })}
      >
        {t('home.orders.cancelRequest.approve')}
      </RowButton>
    </>
  );
}

/**
 * The spread comes last: a className or size from a caller replaces these whole and is not merged
 * with them.
 */
const RowButton = (button: ButtonProps) => (
  <Button size="xs" className="max-xl:px-2.5 xl:h-9.5 xl:px-3.5 xl:text-sm" {...button} />
);
