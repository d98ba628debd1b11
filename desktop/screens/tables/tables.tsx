/*
 * Shows the board of tables or, while the service's store holds an entry with a table, the order
 * sheet in its place. The requests are read here once and go to both the service and the board, so
 * the two work from one list. The toast sits outside that choice and therefore stays up when the
 * sheet opens or closes.
 */
import { useTableRequests } from '@screens/alerts/table-requests';
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { IconButton } from '@screens/kit/icon-button';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useToast } from '@screens/kit/use-toast';
import { LayoutGrid } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { TablesBoard } from './board/tables-board';
import { useTableService } from './service/use-table-service';
import { OrderSheet } from './sheet/order-sheet';

export default function Tables({ nav, onOpenAdmin }: ScreenProps['tables']) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const { toast, showToast } = useToast();
  const { requests, reload } = useTableRequests(true);
  const service = useTableService({ requests, reloadRequests: reload, showToast });

  // Only the id is selected, so this subscription stays quiet when something else in the entry
  // changes.
  const tableId = useStore(service.store, ({ entry }) => entry?.tableId ?? null);
  useBackToTile(tableId);

  async function readRequestsAndBoard() {
    // The board's load is started but not awaited: the promise returned here settles with the
    // requests alone.
    service.loadBoard();
    await reload();
  }

  return (
    <>
      {tableId ? (
        <OrderSheet service={service} showToast={showToast} />
      ) : (
        <>
          <TopBarPortal slot="actions">
            {isOwner && (
              <IconButton label={t('tablesAdmin.title')} withWord onClick={onOpenAdmin}>
                <LayoutGrid />
              </IconButton>
            )}
            <BarRefreshButton onRefresh={service.loadBoard} />
          </TopBarPortal>
          <TablesBoard
            service={service}
            requests={requests}
            onSelfService={nav.onNewOrder}
            onChanged={readRequestsAndBoard}
            showToast={showToast}
          />
        </>
      )}
      <Toast toast={toast} />
    </>
  );
}

// Whoever works by keyboard goes on at the table whose sheet was left.
function useBackToTile(tableId: string | null) {
  // Holds the id from the previous run of the effect. When the sheet of 't1' closes, tableId is
  // already null, but this still says 't1'.
  const leftId = useRef<string | null>(null);
  useEffect(() => {
    // Focus rests on the body when the element that had it is gone. If something else has taken
    // the focus by now, it is left there.
    if (!tableId && leftId.current && document.activeElement === document.body) {
      const tile = document.querySelector<HTMLElement>(`[data-table="${CSS.escape(leftId.current)}"]`);
      tile?.focus({ preventScroll: true });
    }
    // Has to come after the check above, which needs the old value.
    leftId.current = tableId;
  }, [tableId]);
}
