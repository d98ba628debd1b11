/*
 * Builds the tiles of the table report: totals of closed bills, bills still open, and figures that
 * are not recorded. Totals and open bills go through tilesComparing with null as the previous
 * record, so they carry no comparison. The average stay is built by hand because its text needs a
 * unit.
 */
import type { Translate } from '@core/translate';
import type { TableReport } from '@shared/records/reports/sales-reports';
import { type Tile, tile, tilesComparing, unrecordedTile } from './tile';

// The table report has no previous period.

export function tableSummaryTiles(totals: TableReport['totals'], translate: Translate): Tile[] {
  const total = tilesComparing(totals, null, translate);
  return [
    total('reports.masa.metric.orderCount', 'orderCount', 'count', { lead: true }),
    total('reports.masa.metric.netRevenue', 'netKurus', 'money', { lead: true, valueTone: 'good' }),
    total('reports.masa.metric.avgBasket', 'avgBasketKurus', 'money', { lead: true }),
    avgMinutesTile(totals.avgMinutes, translate),
  ];
}

function avgMinutesTile(minutes: number | null, translate: Translate): Tile {
  const minutesTile = tile(
    {
      label: translate('reports.masa.metric.avgMinutes'),
      current: minutes,
      previous: null,
      kind: 'count',
      lead: true,
      hint: translate('reports.masa.hint.avgMinutes'),
      unavailableNote: translate('reports.masa.noAvgMinutesNote'),
    },
    translate,
  );
  // Only the text is replaced: the tile would show 42 as a bare count, and here it gains the unit.
  // A null average still keeps the dash, the unavailable flag and the note that tile() gave it.
  return { ...minutesTile, value: avgMinutesLabel(minutes, translate('reports.masa.minuteUnit')) };
}

export const avgMinutesLabel = (minutes: number | null, unit: string) =>
  minutes === null ? '—' : `${minutes} ${unit}`;

export function openAdisyonTiles(open: TableReport['open'], translate: Translate): Tile[] {
  const running = tilesComparing(open, null, translate);
  const hint = translate('reports.masa.hint.open');
  return [
    running('reports.masa.metric.openCount', 'orderCount', 'count', { hint }),
    running('reports.masa.metric.openAmount', 'runningKurus', 'money', { hint, valueTone: 'warn' }),
  ];
}

/**
 * These pass no figure at all, so they show a dash with the general note, and the hint explains
 * each one.
 */
export const unrecordedTableTiles = (translate: Translate): Tile[] => [
  unrecordedTile('reports.masa.metric.covers', 'reports.masa.hint.covers', translate),
  unrecordedTile('reports.masa.metric.extraFee', 'reports.masa.hint.extraFee', translate),
  unrecordedTile('reports.masa.metric.refund', 'reports.masa.hint.refund', translate),
];
