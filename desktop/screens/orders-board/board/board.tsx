/*
 * Brings the orders of the day and those of the branches together in bands of rows and holds what
 * is open above them. A single `usePress` is shared by the row actions, the tools, the switches
 * and the automatic accepting, so something started in one place is known as busy in the others. A
 * row opens a dialog by setting `dialog`, and the dialog works through the same `actions` as the
 * rows. Orders are read again on opening, after an edit and whenever the bridge reports a change.
 */
import { bridge } from '@screens/base/bridge';
import { readSyncStatus } from '@screens/base/sync-status';
import { useTodayOrders } from '@screens/base/today-orders';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import { Toast } from '@screens/kit/toast';
import { usePress } from '@screens/kit/use-press';
import { useReprint } from '@screens/order-parts/use-reprint';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { BoardDialog } from './board-dialog';
import { OpenBoardDialog } from './dialogs/open-board-dialog';
import { useBranchOrders } from './orders/branch-orders';
import { useCourierNames } from './orders/courier-names';
import { createOrderActions } from './orders/order-actions';
import { refreshOrders } from './orders/order-requests';
import { useAutoAccept } from './orders/use-auto-accept';
import { Bands } from './rows/bands';
import { LateAfter } from './rows/waiting-time';
import { PlatformStoresDialog } from './switches/platform-stores-dialog';
import { QuickSettingsBar } from './switches/quick-settings-bar';
import { useQuickbarHidden } from './switches/quickbar-hidden';
import { useSwitches } from './switches/use-switches';
import { BoardTools } from './tools/board-tools';
import { Drawer } from './tools/drawer';

// The screen on which a restaurant lives: what came in, what has to leave, and what is on the road.
export default function Board(props: ScreenProps['home']) {
  const { onAckIncoming: acknowledge, onEditOrder, drawerOpen, onDrawerOpenChange } = props;
  const { t } = useTranslation();
  // Keeps what is running under a key: an order's id, or a name such as 'restaurantOpen' or 'test
  // print'. Calling `usePress` a second time would split that knowledge, and the same order could
  // be pressed twice.
  const presses = usePress();
  const { toast, showToast, showError, press, isBusy } = presses;
  const local = useTodayOrders();
  const branch = useBranchOrders();
  const courierNames = useCourierNames();
  const switches = useSwitches(presses);
  const [isBarHidden, setIsBarHidden] = useQuickbarHidden();
  // Holds the row as it was when the dialog was opened. The dialog itself looks up how the order
  // stands now.
  const [dialog, setDialog] = useState<BoardDialog | null>(null);
  // What stands above the orders is as high as two of them.
  const rowsToDraw = useRowsToDraw(local && '') - 2;
  const reprint = useReprint(showToast);
  // Drawing the board again does not build new actions. A change of language does, through `t`, so
  // that their messages follow it.
  const actions = useMemo(
    () => createOrderActions({ t, showToast, showError, press, acknowledge, reprint }),
    [t, showToast, showError, press, acknowledge, reprint],
  );

  // `isOn` is false until the settings have been read, so nothing is accepted before it is known
  // whether it should be. `isBusy` and `press` are the ones the buttons use, which keeps this from
  // crossing a press by staff.
  useAutoAccept({
    orders: local,
    isOn: switches.ops?.autoAcceptPlatform ?? false,
    isStillOn: switches.isAutoAcceptOn,
    isBusy,
    press,
    showError,
    acknowledge,
  });

  useEffect(() => {
    refreshOrders();
    readSyncStatus();
    // What `onChanged` returns goes to React as the clean-up, so the listening ends when the board
    // is left.
    return bridge.sync.onChanged(refreshOrders);
  }, []);

  useEffect(() => {
    // Runs when the number changes, not each time the board is drawn: going from 0 to 1 gives one
    // message, and at 0 nothing is said.
    if (branch.incoming > 0) showToast(t('home.branch.newOrder'));
  }, [branch.incoming, showToast, t]);

  // The order has been saved by the time this is called. What is left is to say so and to read the
  // list again, so that the row shows the edit.
  function showEdited(order: OrderDto) {
    showToast(t('home.detail.saved', { number: order.dailyNumber }));
    refreshOrders();
  }

  // The bar and the tools are there at once, while the bands wait for the orders of the day. The
  // stores dialog is keyed by its account ids: with stores a and b the key is "a,b", and when a
  // third joins, React builds the dialog anew instead of keeping choices made for the old set.
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-2 pt-1.5 xl:gap-3 xl:pt-2.5">
      <div className="flex flex-col gap-2 px-2 xl:px-4">
        {!isBarHidden && <QuickSettingsBar switches={switches} onHide={() => setIsBarHidden(true)} />}
        <BoardTools
          {...props}
          press={press}
          isBusy={isBusy}
          showToast={showToast}
          showError={showError}
          onShowQuickBar={isBarHidden ? () => setIsBarHidden(false) : null}
        />
      </div>
      <div className="flex min-h-0 flex-1 flex-col gap-3.5 overflow-y-auto pb-2 pl-2 [scrollbar-gutter:stable] xl:pr-1.5 xl:pb-4 xl:pl-4">
        {local && (
          <LateAfter value={switches.ops?.avgDeliveryMin ?? null}>
            <Bands
              local={local}
              branch={branch}
              courierNames={courierNames}
              rowsToDraw={rowsToDraw}
              isBusy={isBusy}
              actions={actions}
              onOpen={setDialog}
            />
          </LateAfter>
        )}
      </div>
      {dialog && (
        <OpenBoardDialog
          dialog={dialog}
          isBusy={isBusy(dialog.row.order.id)}
          actions={actions}
          showToast={showToast}
          // What the cloud answers may come after staff have opened the next one.
          onClose={() => setDialog((open) => (open === dialog ? null : open))}
          onEditOrder={onEditOrder}
          onEdited={showEdited}
        />
      )}
      {switches.askedOpen !== null && (
        <PlatformStoresDialog
          key={switches.stores.map(({ accountId }) => accountId).join()}
          nextOpen={switches.askedOpen}
          accounts={switches.stores}
          pending={isBusy('restaurantOpen')}
          opensByItself={switches.isAskedLate}
          onConfirm={switches.confirmStores}
          onCancel={switches.cancelStores}
        />
      )}
      {drawerOpen && (
        <Drawer
          {...props}
          onTestPrint={() =>
            press('test print', async () => {
              // When the test print fails, the await throws and the message that it was queued is
              // not shown.
              await bridge.print.test();
              showToast(t('home.printTestQueued'));
            })
          }
          onClose={() => onDrawerOpenChange(false)}
        />
      )}
      <Toast toast={toast} />
    </main>
  );
}
