/*
 * Shows the orders that couriers brought in a chosen period, as a paged list and as sums per
 * courier, with a foot that totals them. The outer component waits for the business date, and the
 * inner one runs the hooks that depend on it. `useDayEnd` supplies one filtered list for the
 * tables and the foot, and choices made on screen go back to it through `change`. That list is
 * null while the orders are unknown or a read has failed, which is different from an empty one.
 */
import { totalKurusOf } from '@core/dispatch/day-end';
import { averageRoadMs, formatDuration } from '@core/dispatch/delivery-time';
import { useBusinessDate } from '@screens/base/business-date';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Card } from '@screens/kit/card';
import { ListStates } from '@screens/kit/list-states';
import { pageSlice } from '@screens/kit/page-slice';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import { TablePager } from '@screens/kit/table-pager';
import { Tabs, TabsContent } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useToast } from '@screens/kit/use-toast';
import { useReprint } from '@screens/order-parts/use-reprint';
import { ListedOrderDetail } from '@screens/orders-board/detail/listed-order-detail';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DayEndBar } from './day-end-bar';
import { DayEndOrders } from './day-end-orders';
import { Handovers } from './handovers';
import { type DayEndTab, useDayEnd } from './use-day-end';

/**
 * With 23 orders the third page holds 3. Up to 10 fit on one page, and the pager is left out.
 */
const PAGE_SIZE = 10;

// What couriers brought on a business day, how long it took them, and the money that each of them hands in.
export default function CourierDayEnd() {
  // `useDayEnd` needs a real date and hooks can't be called conditionally, so the check has to
  // happen in a component above the one that uses it.
  const today = useBusinessDate();
  if (today) return <DayEnd today={today} />;
  return (
    <ScrollingMain>
      <AwaitedSettings />
    </ScrollingMain>
  );
}

function DayEnd({ today }: { today: string }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { toast, showToast } = useToast();
  const reprint = useReprint(showToast);
  // What remains in `bar` is `view`, `change` and `problem`, exactly the props that DayEndBar
  // takes besides `today`. A new field returned by the hook ends up in `bar` too unless it is
  // named here.
  const { orders, read, unreadable, errorKey, refresh, hands, ...bar } = useDayEnd(today);
  const { view, change } = bar;
  // Keeps the order as it was when it was opened. The detail also gets the entry with the same id
  // from the current list, which is undefined once a refresh or a filter has dropped that order.
  const [detail, setDetail] = useState<OrderDto | null>(null);
  // Shared by the list and the summary, so both tabs tell the same error or the same empty text.
  const states = { list: orders, error: errorKey && errorText(errorKey), empty: t('home.bands.empty') };

  // Runs again when one of the counts changes, not at each render. One readable and one broken
  // order give a `read` of 2 and an `unreadable` of 1.
  useEffect(() => {
    if (unreadable > 0)
      showToast(t('home.sync.queriedWithFailures', { count: read, failed: unreadable }), 'err');
  }, [read, unreadable, showToast, t]);

  return (
    <Tabs
      {...hands}
      value={view.tab}
      onValueChange={(tab) => change({ tab: tab as DayEndTab })}
      className="flex-1 gap-2 px-2 pt-2 xl:gap-3 xl:px-4 xl:pt-4"
    >
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      <DayEndBar today={today} {...bar} />
      <TabsContent value="all" className="flex flex-col">
        <Card className="min-h-0 gap-0 py-0">
          <ListStates {...states}>
            {(shown) => {
              // Only this tab is cut into pages. The summary gets the whole list, since a
              // courier's cash would otherwise lack the orders on other pages.
              const slice = pageSlice(shown, view.page, PAGE_SIZE);
              return (
                <>
                  <div className="min-h-0 overflow-y-auto rounded-card">
                    <DayEndOrders orders={slice.rows} onOpen={setDetail} />
                  </div>
                  {slice.pageCount > 1 && (
                    <div className="border-t px-2 py-1">
                      <TablePager slice={slice} onPage={(page) => change({ page })} />
                    </div>
                  )}
                </>
              );
            }}
          </ListStates>
        </Card>
      </TabsContent>
      <TabsContent value="summary" className="overflow-y-auto">
        <ListStates {...states}>{(shown) => <Handovers orders={shown} />}</ListStates>
      </TabsContent>
      <TabsContent value="unsent" className="grid place-items-center text-sm text-dim">
        {t('dayend.unsentHint')}
      </TabsContent>
      <DayEndFoot orders={orders} />
      {detail && (
        <ListedOrderDetail
          order={detail}
          listed={orders?.find(({ id }) => id === detail.id)}
          onClose={() => setDetail(null)}
          onReprint={reprint}
          onEdited={() => {
            // The order held in `detail` dates from before the edit, so the dialog is closed and
            // the list is read again.
            setDetail(null);
            refresh();
          }}
        />
      )}
      <Toast toast={toast} />
    </Tabs>
  );
}

// Covers all pages. While the orders are not known there are no sums.
function DayEndFoot({ orders }: { orders: readonly OrderDto[] | null }) {
  const { t } = useTranslation();
  // An empty list is truthy and goes on to be averaged and summed. Only null skips the sums: the
  // row count and the average disappear, and the total becomes a dash.
  const roadMs = orders && averageRoadMs(orders);
  return (
    <footer className="-mx-2 flex h-11 shrink-0 items-center gap-4 border-t bg-panel px-3 text-sm text-dim xl:-mx-4 xl:h-13 xl:px-4">
      {orders && <span>{t('dayend.rowCount', { count: orders.length })}</span>}
      {roadMs !== null && (
        <span>
          {t('dayend.avgDelivery')}: {formatDuration(roadMs)}
        </span>
      )}
      <span className="ml-auto">
        {t('dayend.grandTotal')}:{' '}
        <b className="ml-1 text-lg font-semibold text-ink xl:text-xl">
          {orders ? formatMoney(totalKurusOf(orders)) : '—'}
        </b>
      </span>
    </footer>
  );
}
