/*
 * Builds the tiles of the overview report in three groups: sales, cancellations and operational
 * costs. Each group hands its part of the present and the previous window to tilesComparing and
 * gets back a function that makes one tile from a label key, a field name and a kind. The order of
 * the returned arrays is the order of the tiles. Figures that aren't recorded, or can't be known
 * for the chosen range, take their own path instead of appearing as 0.
 */
import type { TextKey, Translate } from '@core/translate';
import { formatKurus } from '@shared/domain/money/kurus';
import type { OverviewWindow } from '@shared/records/reports/overview';
import type { ReportRange } from '@shared/records/reports/report-period';
import { type Tile, tilesComparing, unrecordedTile } from './tile';

export function salesTiles(
  { sales }: OverviewWindow,
  previous: OverviewWindow,
  translate: Translate,
): Tile[] {
  // Both periods are bound here once, so each tile below names its field a single time and can't
  // mix up the two sides.
  const compare = tilesComparing(sales, previous.sales, translate);
  return [
    compare('reports.genel.metric.orderCount', 'orderCount', 'count', { lead: true }),
    compare('reports.genel.metric.grossRevenue', 'grossKurus', 'money', {
      lead: true,
      sub: translate('reports.genel.sub.gross'),
    }),
    compare('reports.genel.metric.netRevenue', 'netKurus', 'money', {
      lead: true,
      valueTone: 'good',
      sub: netSub(sales.discountKurus, translate),
    }),
    compare('reports.genel.metric.avgBasket', 'avgBasketKurus', 'money', { lead: true }),
  ];
}

/**
 * Called only when tiles are built, so it may stand below its caller. A discount of 0 gets a
 * sentence of its own instead of an amount of 0.
 */
const netSub = (discountKurus: number, translate: Translate) =>
  discountKurus > 0
    ? translate('reports.genel.sub.netDiscount', { amount: formatKurus(discountKurus) })
    : translate('reports.genel.sub.netNoDiscount');

export function cancellationTiles(
  { cancellations }: OverviewWindow,
  previous: OverviewWindow,
  translate: Translate,
): Tile[] {
  const compare = tilesComparing(cancellations, previous.cancellations, translate);
  // Takes only a label and a hint, no field: the window supplies no figure for these tiles.
  const unrecorded = (labelKey: TextKey, hintKey: TextKey) => unrecordedTile(labelKey, hintKey, translate);
  // More cancellations are bad news, so a rise must count against the figure; lowerIsBetter says
  // so for count and amount alike.
  return [
    compare('reports.genel.metric.platformCancelCount', 'platformCount', 'count', { lowerIsBetter: true }),
    compare('reports.genel.metric.platformCancelAmount', 'platformKurus', 'money', {
      lowerIsBetter: true,
      valueTone: 'loss',
    }),
    unrecorded('reports.genel.metric.tableRefundCount', 'reports.genel.hint.refund'),
    unrecorded('reports.genel.metric.tableRefundAmount', 'reports.genel.hint.refund'),
    unrecorded('reports.genel.metric.openCari', 'reports.genel.hint.cari'),
    unrecorded('reports.genel.metric.closedCari', 'reports.genel.hint.cari'),
  ];
}

// Expenses are booked by the day: nobody knows which of them fell into a few hours.
export const isOperationalReportable = (basis: ReportRange['basis']) => basis !== 'clock';

/**
 * The basis comes in separately because the windows alone don't tell whether their costs fit the
 * range. With basis "clock" the same four tiles are still returned, so the group keeps its shape.
 */
export function operationalTiles(
  current: OverviewWindow,
  previous: OverviewWindow,
  translate: Translate,
  basis: ReportRange['basis'],
): Tile[] {
  const isKnown = isOperationalReportable(basis);
  // Both sides become null together, so day-based costs are neither shown for a few hours nor
  // compared with them.
  const compare = tilesComparing(
    isKnown ? current.operational : null,
    isKnown ? previous.operational : null,
    translate,
  );
  // Shared by all four tiles. The hint changes with the basis and explains either the figures or
  // why they are absent.
  const cost = {
    lowerIsBetter: true,
    hint: translate(isKnown ? 'reports.genel.hint.operational' : 'reports.genel.hint.operationalClock'),
    unavailableNote: translate('reports.genel.clockUnavailableNote'),
  };
  // The total spreads the shared options first and adds its tone, so it keeps the same hint and
  // the same sense of good and bad.
  return [
    compare('reports.genel.metric.giveaway', 'giveawayKurus', 'money', cost),
    compare('reports.genel.metric.waste', 'wasteKurus', 'money', cost),
    compare('reports.genel.metric.staffMeal', 'staffMealKurus', 'money', cost),
    compare('reports.genel.metric.operationalTotal', 'totalKurus', 'money', { ...cost, valueTone: 'warn' }),
  ];
}
