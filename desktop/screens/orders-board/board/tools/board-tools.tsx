/*
 * Draws the row of tools above the orders and decides which sheet is open below it. The sync
 * status and the print queue are read once here and passed both to the signs in the top bar and to
 * the chips, so the two places show the same numbers. Chips open a sheet or call a handler from
 * the props; the sync chip also asks the server to look for missing orders. Messages and the busy
 * state go through the press helpers given by the parent.
 */
import { apiRequest, fieldOf } from '@screens/base/api';
import { useSyncStatus } from '@screens/base/sync-status';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { Badge } from '@screens/kit/badge';
import { Button, type ButtonProps } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Toolbar } from '@screens/kit/toolbar';
import type { Press } from '@screens/kit/use-press';
import {
  Archive,
  Bike,
  type LucideIcon,
  Menu,
  PhoneIncoming,
  Printer,
  RefreshCw,
  SlidersHorizontal,
} from 'lucide-react';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { refreshOrders } from '../orders/order-requests';
import { BarSigns } from './bar-signs';
import { CallsSheet } from './calls-sheet';
import { usePrintQueue } from './print-queue';
import { PrintSheet } from './print-sheet';
import { SyncSheet } from './sync-sheet';

/**
 * The types are picked from the home screen's props, so a change there reaches this component
 * without a second definition.
 */
type BoardToolsProps = Pick<
  ScreenProps['home'],
  | 'nav'
  | 'onDrawerOpenChange'
  | 'parkedCount'
  | 'onOpenParked'
  | 'recentCalls'
  | 'onOpenCall'
  | 'unackedIncoming'
  | 'onAckIncoming'
> &
  Press & {
    isBusy: (key: string) => boolean;
    // Given while the quick bar is hidden.
    onShowQuickBar: (() => void) | null;
  };

// What goes on around the orders: printer, telephone, parked carts and the way to the cloud.
export const BoardTools = memo(function BoardTools(props: BoardToolsProps) {
  const { nav, parkedCount, recentCalls, onShowQuickBar, press, showToast, showError } = props;
  // Bundled once, because the sheets and the sync query take the same three helpers.
  const presses = { press, showToast, showError };
  const { t } = useTranslation();
  const sync = useSyncStatus();
  const queue = usePrintQueue();
  // A single value instead of three flags, so two sheets can't be open together.
  const [sheet, setSheet] = useState<'print' | 'calls' | 'sync' | null>(null);
  const close = () => setSheet(null);
  // The summary is null until the queue has been read; both counts are then 0 and no badge
  // appears.
  const { pending = 0, failed = 0 } = queue.summary ?? {};
  const querySync = useSyncQuery(presses);

  return (
    <>
      <BarSigns {...props} sync={sync} failedPrints={failed} />
      <Toolbar className="shrink-0">
        <IconButton
          label={t('home.menuManagement')}
          withWord
          size="xs"
          className={PANEL}
          onClick={() => props.onDrawerOpenChange(true)}
        >
          <Menu />
        </IconButton>
        {onShowQuickBar && (
          <ToolChip icon={SlidersHorizontal} label={t('home.quickbar.show')} onClick={onShowQuickBar} />
        )}
        <Toolbar role="group" aria-label={t('home.opsStatusLabel')}>
          <ToolChip
            icon={Printer}
            label={t('home.queue.title')}
            title={t('home.queue.hint')}
            waiting={pending}
            failed={failed}
            onClick={() => setSheet('print')}
          />
          <ToolChip
            icon={PhoneIncoming}
            label={t('home.calls.title')}
            title={t('home.calls.hint')}
            count={recentCalls.length}
            onClick={() => setSheet('calls')}
          />
          {parkedCount > 0 && (
            <ToolChip
              icon={Archive}
              label={t('order.parked.title')}
              title={t('order.parked.hint')}
              waiting={parkedCount}
              onClick={props.onOpenParked}
            />
          )}
          <ToolChip
            icon={RefreshCw}
            label={t('home.sync.title')}
            title={t('home.sync.hint')}
            waiting={sync?.pendingCount}
            failed={sync?.failedCount}
            disabled={props.isBusy(SYNC_QUERY)}
            onClick={() => {
              // The sheet opens only when there are refused orders to deal with, but the query
              // goes out on every press. With 2 failed the owner of the press sees the list while
              // the query runs; with 0 just a message follows.
              if (sync && sync.failedCount > 0) setSheet('sync');
              querySync();
            }}
          />
        </Toolbar>
        <ToolChip
          icon={Bike}
          label={t('home.quickbar.courierTracking')}
          className="ml-auto"
          onClick={nav.onOpenDispatch}
        />
      </Toolbar>
      {sheet === 'print' && <PrintSheet queue={queue} onClose={close} {...presses} />}
      {sheet === 'calls' && <CallsSheet calls={recentCalls} onOpenCall={props.onOpenCall} onClose={close} />}
      {sheet === 'sync' && <SyncSheet sync={sync} onClose={close} {...presses} />}
    </>
  );
});

/**
 * The press and the chip's disabled state must use the same key, otherwise the chip would stay
 * enabled during the query.
 */
const SYNC_QUERY = 'sync query';

// Asks Trendyol for orders that have not come by themselves.
function useSyncQuery({ press, showToast, showError }: Press) {
  const { t } = useTranslation();
  // The hook returns the handler, so the request starts on a press and not on rendering.
  return () =>
    press(SYNC_QUERY, async () => {
      const answer = await apiRequest('POST', '/integrations/trendyol/reconcile');
      // A refused query ends here, before the message with counts and before the orders are read
      // again.
      if (!answer.ok) return showError('home.sync.queryFailed');
      // A body of { checked: 5, failed: 1 } gives count 5 and failed 1, hence the warning; a field
      // that is missing counts as 0, so { checked: 5 } gives the plain message.
      const [count, failed] = ['checked', 'failed'].map((name) => Number(fieldOf(answer.body, name) ?? 0));
      if (failed) showToast(t('home.sync.queriedWithFailures', { count, failed }), 'warn');
      else showToast(t('home.sync.queried', { count }));
      // Runs after partial failures too, as the orders that did arrive should reach the board.
      await refreshOrders();
    });
}

/**
 * Shared by the menu button and the chips, so that they keep the same background.
 */
const PANEL = 'bg-panel';

/**
 * Three separate counts, because each gets its own badge colour: plain for count, warn for
 * waiting, err for failed.
 */
type ToolChipProps = ButtonProps & {
  icon: LucideIcon;
  label: string;
  count?: number;
  waiting?: number;
  failed?: number;
};

/**
 * Whatever is not named here, such as title, onClick or disabled, goes on to the button. Counts of
 * 0 and undefined both leave their badge out, so a chip with nothing to tell is just an icon and a
 * label.
 */
function ToolChip({ icon: Icon, label, count, waiting, failed, className, ...button }: ToolChipProps) {
  return (
    <Button variant="outline" size="xs" className={classes(PANEL, className)} {...button}>
      <Icon />
      {label}
      {Boolean(count) && <Badge>{count}</Badge>}
      {Boolean(waiting) && <Badge variant="warn">{waiting}</Badge>}
      {Boolean(failed) && <Badge variant="err">{failed}</Badge>}
    </Button>
  );
}
