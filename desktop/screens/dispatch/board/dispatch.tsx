/*
 * Puts the dispatch screen together: orders above couriers on the left, the map on the right, feed
 * state and refresh in the top bar. One reading of the board goes to both lists and the map, and
 * also to the hook behind the presses, which holds the chosen order, the courier picked out on the
 * map and the toast. The parts report presses through callbacks and get the outcome back as props,
 * so they can't disagree about what is chosen.
 */
import { suggestForBoard } from '@core/dispatch/board-suggestion';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useTickingClock } from '@screens/base/use-now';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Chip } from '@screens/kit/chip';
import { PaneSeparator } from '@screens/kit/drag/pane-separator';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useShopPoint } from '@screens/maps/use-shop-point';
import { useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { DispatchTabs } from '../dispatch-tabs';
import { CourierAlerts } from './courier-alerts';
import { CouriersPanel } from './couriers-panel';
import { ordersShareAt, RAIL, railWidthAt, SHARE } from './dispatch-layout';
import { LiveMap } from './live-map';
import { OrdersPanel } from './orders-panel';
import { useDispatchBoard } from './use-dispatch-board';
import { useDispatchLayout } from './use-dispatch-layout';
import { useDispatchPresses } from './use-dispatch-presses';

export default function Dispatch({ onSelectTab }: ScreenProps['dispatch']) {
  const { t } = useTranslation();
  // Read once here and handed down, so the lists, the map and the suggestion reckon with the same
  // moment.
  const now = useTickingClock();
  const shop = useShopPoint();
  const reading = useDispatchBoard();
  const { board, hasFailed, isLive, isAssigning, load } = reading;
  // Gets the whole reading, not just the board, and must be given the same one that is drawn
  // below; otherwise a press would act on another board than staff see.
  const presses = useDispatchPresses(reading);
  const { selected, isolatedId } = presses;
  const settings = useRestaurantSettings();
  // Stays empty until board, shop point and settings have all come. Since `now` is among the
  // dependencies, it's worked out again with each tick too. A limit per courier that is null is
  // passed on as undefined.
  const suggestion = useMemo(
    () =>
      board &&
      shop &&
      settings &&
      suggestForBoard(board, shop, settings.dispatchRules?.maxPerCourier ?? undefined, now),
    [board, shop, settings, now],
  );
  // The width is in pixels, the share in percent of the rail's height. Half the gap is taken off
  // the upper row: at 50 percent and a gap of 16 pixels it gets 50% less 8 pixels, and the same is
  // left for the lower one. Each separator hands `change` only its own size.
  const { railWidth, ordersShare, change } = useDispatchLayout();
  // Both separators work on this one element, as its width is the first size and its height is
  // what the second one divides.
  const rail = useRef<HTMLDivElement>(null);
  const feed = t(isLive ? 'dispatch.live' : 'dispatch.polling');
  return (
    <>
      <DispatchTabs active="dispatch" onSelectTab={onSelectTab} />
      <TopBarPortal slot="status">
        <Chip role="status" tone={isLive ? 'ok' : 'warn'} title={feed}>
          {feed}
        </Chip>
      </TopBarPortal>
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={load} />
      </TopBarPortal>
      <main
        className="grid min-h-0 flex-1 p-4 [--gap:16px] max-xl:p-2 max-xl:[--gap:8px]"
        style={{ gridTemplateColumns: `minmax(0, ${railWidth}px) var(--gap) minmax(0, 1fr)` }}
      >
        <div
          ref={rail}
          className="grid min-h-0 grid-cols-[minmax(0,1fr)]"
          style={{
            gridTemplateRows: `minmax(120px, calc(${ordersShare}% - var(--gap) / 2)) var(--gap) minmax(120px, 1fr)`,
          }}
        >
          <OrdersPanel
            board={board}
            hasFailed={hasFailed}
            now={now}
            selectedId={selected?.id}
            onSelect={presses.selectOrder}
            suggestion={suggestion}
            isSuggestionBusy={presses.isSuggestionBusy}
            onApplySuggestion={presses.applySuggestion}
          />
          <PaneSeparator
            label={t('dispatch.layout.resizeRows')}
            orientation="horizontal"
            value={ordersShare}
            min={SHARE.min}
            max={SHARE.max}
            step={SHARE.keyStep}
            pane={rail}
            valueAt={ordersShareAt}
            onChange={(share) => change({ ordersShare: share })}
          />
          <CouriersPanel
            board={board}
            hasFailed={hasFailed}
            shop={shop}
            now={now}
            selectedId={selected?.id}
            isolatedId={isolatedId}
            isAssigning={isAssigning}
            isShiftBusy={presses.isShiftBusy}
            onTap={presses.tapCourier}
            onShift={presses.setShift}
          />
        </div>
        <PaneSeparator
          label={t('dispatch.layout.resizeRail')}
          orientation="vertical"
          value={railWidth}
          min={RAIL.min}
          max={RAIL.max}
          step={RAIL.keyStep}
          pane={rail}
          valueAt={railWidthAt}
          onChange={(width) => change({ railWidth: width })}
        />
        <section
          aria-label={t('dispatch.title')}
          className="relative min-h-0 overflow-clip rounded-card border bg-panel shadow-card"
        >
          <LiveMap
            board={board}
            shop={shop}
            now={now}
            selectedId={selected?.id}
            isolatedId={isolatedId}
            onIsolatedChange={presses.setIsolatedId}
          />
        </section>
      </main>
      <CourierAlerts />
      <Toast toast={presses.toast} />
    </>
  );
}
