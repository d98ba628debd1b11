/*
 * Lists the couriers of a dispatch board, those on shift in full rows and the others in a shorter
 * section below. The board is sorted once, split by shift and drawn with a mark for each courier
 * that tells what a tap would do. Taps and shift changes go up to the owner, which holds the
 * chosen order and the isolated courier; this panel keeps no state of its own.
 */
import { courierColorMap } from '@core/dispatch/dispatch-map';
import { resolveCourierTap, sortDispatchCouriers } from '@core/dispatch/dispatch-rules';
import { ListStates } from '@screens/kit/list-states';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchBoard, DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { type CourierMark, CourierRow } from './courier-row';
import { OffShiftCourier } from './off-shift-courier';
import { Panel } from './panel';

type CouriersPanelProps = {
  board: DispatchBoard | null;
  hasFailed: boolean;
  shop: MapPoint | null;
  now: number;
  /**
   * The chosen order, whereas isolatedId below is a courier.
   */
  selectedId: string | undefined;
  isolatedId: string | null;
  isAssigning: boolean;
  isShiftBusy: boolean;
  onTap: (courierId: string) => void;
  onShift: (courierId: string, on: boolean) => void;
};

/**
 * Translates the outcome of resolveCourierTap into a row's mark, so that the frame follows the
 * same rule as the tap.
 */
const MARKS = { assign: 'takes', unassign: 'holds', none: null } as const;

export function CouriersPanel(props: CouriersPanelProps) {
  const { board, hasFailed, shop, now, selectedId, isolatedId, isAssigning, isShiftBusy, onTap, onShift } =
    props;
  const { t } = useTranslation();
  // Sorting depends on the board alone, so a mere change of `now` or of the selection doesn't
  // repeat it.
  const sorted = useMemo(() => board && sortDispatchCouriers(board.couriers), [board]);
  // Stays null without a board, which ListStates receives as something other than an empty list of
  // couriers.
  const onShiftNow = sorted?.filter((courier) => courier.onShift) ?? null;
  const offShift = sorted?.filter((courier) => !courier.onShift) ?? [];
  // Built from the very couriers that get a full row; the lookup with `!` below relies on each of
  // them having a colour. Couriers off shift are not in the map.
  const colors = courierColorMap(onShiftNow?.map(({ id }) => id) ?? []);

  // A chosen order takes precedence: while one is selected, the isolated courier loses that mark
  // and each courier shows what a tap means for the order. This also serves couriers off shift,
  // who may still hold the chosen order and can then have it taken back through the same onTap.
  function markOf({ id }: DispatchCourier): CourierMark {
    if (board && selectedId) return MARKS[resolveCourierTap(board, selectedId, id).kind];
    return id === isolatedId ? 'isolated' : null;
  }

  return (
    <Panel title={t('dispatch.couriers.title')}>
      <ListStates
        list={onShiftNow}
        error={hasFailed ? t('dispatch.boardFailed') : null}
        empty={t('dispatch.couriers.empty')}
      >
        {(couriers) => (
          <ul aria-busy={isAssigning}>
            {couriers.map((courier) => (
              <CourierRow
                key={courier.id}
                courier={courier}
                orders={board?.orders ?? []}
                color={colors.get(courier.id)!}
                mark={markOf(courier)}
                shop={shop}
                now={now}
                isShiftBusy={isShiftBusy}
                onTap={onTap}
                onEndShift={(id) => onShift(id, false)}
              />
            ))}
          </ul>
        )}
      </ListStates>
      {offShift.length > 0 && (
        <section aria-label={t('dispatch.courier.offShiftHead')} className="border-t pb-1">
          <h3 className="px-4 pt-3 pb-1 text-xs text-dim max-xl:px-3">
            {t('dispatch.courier.offShiftHead')} · {offShift.length}
          </h3>
          <ul>
            {offShift.map((courier) => (
              <OffShiftCourier
                key={courier.id}
                courier={courier}
                holdsChosen={markOf(courier) === 'holds'}
                now={now}
                isShiftBusy={isShiftBusy}
                onTakeBack={onTap}
                onBeginShift={(id) => onShift(id, true)}
              />
            ))}
          </ul>
        </section>
      )}
    </Panel>
  );
}
