/*
 * Draws the placed tables of an area on its floor plan and the others as ordinary tiles
 * underneath. Both parts read the same facts, and a tap on the plan reports the table with its
 * area's name through facts.onSelect.
 */
import { tableReservation } from '@core/reservations/table-labels';
import { isPlaced } from '@core/tables/plan-geometry';
import { formatMoney } from '@screens/base/format';
import type { BoardArea, BoardTable } from '@shared/records/tables/tables-board';
import { useTranslation } from 'react-i18next';
import { usePlanImage } from '../plan/plan-image';
import type { PlanTile } from '../plan/plan-tile';
import { TablePlan } from '../plan/table-plan';
import { draftTotalKurus } from '../service/table-drafts';
import { TableTile } from './table-tile';
import { type FloorFacts, tileFacts } from './tile-facts';

/**
 * One shared empty map, so the tiles below the plan show no badges and no new map is made per
 * render.
 */
const NO_BADGES: FloorFacts['badges'] = new Map();

// An area as a floor plan; tables that nobody has placed yet follow below.
export function AreaPlan({ area, facts }: { area: BoardArea; facts: FloorFacts }) {
  const { t } = useTranslation();
  const image = usePlanImage(area.id, area.planVersion);
  // The plan uses the same test the other way round, so a table stands in exactly one of the two
  // places.
  const unplaced = area.tables.filter((table) => !isPlaced(table));

  // The first match wins: open order, closed, draft, then free. A table that is inactive but still
  // has an open order therefore shows its total and not the closed text.
  function look({ id, active, openOrder }: BoardTable): Pick<PlanTile, 'state' | 'line'> {
    if (openOrder) return { state: 'open', line: formatMoney(openOrder.grandTotalKurus) };
    if (!active) return { state: 'closed', line: t('tables.closedTile') };
    const draftKurus = draftTotalKurus(facts.drafts.get(id));
    // Compared with null and not by truth, so a draft with a total of 0 still counts as a draft.
    if (draftKurus !== null) return { state: 'draft', line: formatMoney(draftKurus) };
    const reservation = tableReservation(facts.labels, id, false);
    // A reservation changes just the text; the state stays 'free'.
    const line = reservation
      ? t('tables.reservationShort', { time: reservation.time })
      : t('tables.emptyTile');
    return { state: 'free', line };
  }

  return (
    <>
      <TablePlan
        ariaLabel={t('tablesAdmin.plan.canvasFor', { area: area.name })}
        image={image}
        tables={area.tables.filter(isPlaced).map((table) => ({ ...table, ...look(table) }))}
        onTap={(tableId) => facts.onSelect(tableId, area.name)}
      />
      {unplaced.length > 0 && (
        <div className="grid grid-cols-[repeat(auto-fill,minmax(148px,172px))] gap-3 pt-1">
          {unplaced.map((table) => (
            <TableTile key={table.id} {...tileFacts(table, area.name, { ...facts, badges: NO_BADGES })} />
          ))}
        </div>
      )}
    </>
  );
}
