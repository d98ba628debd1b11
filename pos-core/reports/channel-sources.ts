/*
 * Turns the per-channel rows of a report into what a platform chart and its table show.
 * sourceCells joins each channel's present figures with those of the period before, and
 * platformRows takes such cells, drops the idle ones, sorts them and adds share, basket, bar
 * lengths and badge. A null previous figure means that no comparison exists, and it passes through
 * to a null bar and a null badge; a 0 means that the channel sold nothing then.
 */
import { sharePercent } from '@core/percents';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import type { ChannelReport } from '@shared/records/reports/sales-reports';
import { type DeltaBadge, deltaBadge } from './delta-badge';

// What one platform sold. Without a period before it, the previous figures are null.
export type SourceCell = {
  key: OrderChannel;
  label: string;
  totalKurus: number;
  orderCount: number;
  previousTotalKurus: number | null;
  previousOrderCount: number | null;
};

export function sourceCells(
  { bySource, previousBySource }: Pick<ChannelReport, 'bySource' | 'previousBySource'>,
  labelOf: (channel: OrderChannel) => string,
): SourceCell[] {
  const cells = bySource.map(({ channel, orderCount, totalKurus }) => {
    const previous = previousBySource.find((row) => row.channel === channel);
    // Decided for the whole list, not by channel: one earlier row of any channel is enough for a
    // missing channel to count as 0.
    const isCompared = previousBySource.length > 0;
    return {
      key: channel,
      label: labelOf(channel),
      totalKurus,
      orderCount,
      previousTotalKurus: isCompared ? (previous?.totalKurus ?? 0) : null,
      previousOrderCount: isCompared ? (previous?.orderCount ?? 0) : null,
    };
  });
  // A channel stays if it had orders in either period, so one that has just gone quiet is still
  // listed.
  const used = cells.filter(
    ({ orderCount, previousOrderCount }) => orderCount > 0 || (previousOrderCount ?? 0) > 0,
  );
  // When no channel had orders, all of them come back with their zeros instead of an empty list.
  return used.length > 0 ? used : cells;
}

export type PlatformRow = SourceCell & {
  sharePercent: number;
  avgBasketKurus: number;
  // Lengths from 0 to 1; the bars of all rows and of both periods share one scale.
  barRatio: number;
  previousBarRatio: number | null;
  badge: DeltaBadge | null;
};

// Most takings first. Each share is rounded by itself.
export function platformRows(cells: readonly SourceCell[]): PlatformRow[] {
  // Takings before are enough to stay, so that the earlier bar has a row to stand in.
  const active = cells.filter(
    ({ orderCount, totalKurus, previousTotalKurus }) =>
      orderCount > 0 || totalKurus > 0 || (previousTotalKurus ?? 0) > 0,
  );
  // Only present takings are summed. When they are 0 there is no share to work out, and the rows
  // fall back to 0.
  const sumKurus = active.reduce((sum, { totalKurus }) => sum + totalKurus, 0);
  // The 1 keeps the divisor above 0: with no takings in either period, 0 / 0 would make the bar
  // lengths NaN.
  const peakKurus = Math.max(
    1,
    ...active.flatMap(({ totalKurus, previousTotalKurus }) => [totalKurus, previousTotalKurus ?? 0]),
  );
  return active
    .toSorted((a, b) => b.totalKurus - a.totalKurus || b.orderCount - a.orderCount)
    .map((cell) => {
      const { totalKurus, orderCount, previousTotalKurus } = cell;
      return {
        ...cell,
        sharePercent: sharePercent(totalKurus, sumKurus) ?? 0,
        avgBasketKurus: orderCount === 0 ? 0 : Math.round(totalKurus / orderCount),
        barRatio: totalKurus / peakKurus,
        previousBarRatio: previousTotalKurus === null ? null : previousTotalKurus / peakKurus,
        badge: deltaBadge(totalKurus, previousTotalKurus),
      };
    });
}

// "%40", in every language; null without anything to share.
export function shareText(part: number, total: number): string | null {
  const share = sharePercent(part, total);
  return share === null ? null : `%${share}`;
}
