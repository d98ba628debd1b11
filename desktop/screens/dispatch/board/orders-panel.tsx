/*
 * Lists the board's orders in dispatch order and offers the automatic suggestion above them. While
 * an order is chosen, a hint to pick a courier takes the place of that button, so the two are
 * never offered together. Presses go up through the callbacks; nothing is kept here but the sorted
 * list and the stops, both derived from the board.
 */
import { plannedStops } from '@core/dispatch/dispatch-map';
import { minutesSince, sortDispatchOrders } from '@core/dispatch/dispatch-rules';
import type { DispatchSuggestion } from '@core/dispatch/suggestions';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { ListStates } from '@screens/kit/list-states';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import { WandSparkles } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { OrderRow } from './order-row';
import { Panel } from './panel';

type OrdersPanelProps = {
  /**
   * Null until the first board has come, which is not the same as a board without orders.
   */
  board: DispatchBoard | null;
  hasFailed: boolean;
  now: number;
  selectedId: string | undefined;
  onSelect: (order: DispatchOrder) => void;
  suggestion: DispatchSuggestion | null;
  isSuggestionBusy: boolean;
  onApplySuggestion: (suggestion: DispatchSuggestion) => void;
};

export function OrdersPanel(props: OrdersPanelProps) {
  const { board, hasFailed, now, selectedId, onSelect, suggestion, isSuggestionBusy, onApplySuggestion } =
    props;
  const { t } = useTranslation();
  // Sorted again only for a new board, not at each tick of the clock.
  const orders = useMemo(() => board && sortDispatchOrders(board.orders), [board]);
  // Couriers off shift are left out, so their tours number no stops. An order that isn't in the
  // result has no step, and its row shows no stop chip.
  const stops = useMemo(
    () => plannedStops(board?.couriers.filter(({ onShift }) => onShift) ?? []),
    [board?.couriers],
  );
  // Once there is a board, this goes under the title and the older list stays readable. Before
  // that the title gets none, and the list's own place tells it.
  const failure = hasFailed ? t('dispatch.boardFailed') : null;
  return (
    <Panel
      title={t('dispatch.orders.title')}
      problem={board && failure}
      action={
        selectedId ? (
          <Chip tone="warn">{t('dispatch.selectHint')}</Chip>
        ) : (
          suggestion &&
          suggestion.assignments.length > 0 && (
            <Button
              size="xs"
              title={t('dispatch.autoAssignHint')}
              disabled={isSuggestionBusy}
              onClick={() => onApplySuggestion(suggestion)}
            >
              <WandSparkles />
              {t('dispatch.autoAssign')}
            </Button>
          )
        )
      }
    >
      <ListStates list={orders} error={failure} empty={t('dispatch.orders.empty')}>
        {(sorted) => (
          <ul>
            {sorted.map((order) => (
              <OrderRow
                key={order.id}
                order={order}
                step={stops.get(order.id)?.step}
                readyMinutes={minutesSince(order.readyAt, now)}
                isSelected={order.id === selectedId}
                onSelect={onSelect}
              />
            ))}
          </ul>
        )}
      </ListStates>
    </Panel>
  );
}
