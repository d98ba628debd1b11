/*
 * Compares the sales platforms of a period in a table, one row for each platform. The cells are
 * first turned into rows that already hold the ratios, shares, basket averages and change badges,
 * so the components here only lay them out and format them. Figures of the earlier period may be
 * null, and both the rows and the legend look at that before they show a comparison.
 */
import { type PlatformRow, platformRows, type SourceCell } from '@core/reports/channel-sources';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { classes } from '@screens/kit/classes';
import { DeltaText } from '@screens/kit/figures/delta-text';
import { Table, tableEdges } from '@screens/kit/table';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { BarTrack } from '../ranked-bars';

type PlatformScorecardProps = { cells: readonly SourceCell[]; emptyText: string };

export function PlatformScorecard({ cells, emptyText }: PlatformScorecardProps) {
  const { t } = useTranslation();
  const rows = platformRows(cells);
  // This returns before the card is built, so that no header and no legend stand over an empty
  // table.
  if (rows.length === 0) return <p className="text-center text-sm text-dim">{emptyText}</p>;
  // One row with an earlier ratio is enough to need the second legend mark. Rows without one
  // simply lack the lower bar, so the mark is there exactly when at least one such bar is drawn.
  const isCompared = rows.some(({ previousBarRatio }) => previousBarRatio !== null);
  // Two headings are written out and four come from the list. Their order has to stay that of the
  // cells in ScorecardRow, and the names in the list are also the ends of translation keys, so
  // renaming one needs a matching text.
  return (
    <Card className="gap-0 overflow-clip py-0">
      <Table className={classes(tableEdges, 'text-right [&_td]:h-14 [&_th]:text-right')}>
        <thead>
          <tr>
            <th className="text-left!">{t('reports.channel.scorecard.platform')}</th>
            <th className="w-2/5 text-left!">{t('reports.channel.scorecard.revenue')}</th>
            {(['orders', 'share', 'basket', 'change'] as const).map((column) => (
              <th key={column}>{t(`reports.channel.scorecard.${column}`)}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row) => (
            <ScorecardRow key={row.key} row={row} />
          ))}
        </tbody>
      </Table>
      <p className="flex justify-end gap-4 border-t px-3 py-2 text-xs text-dim xl:px-4">
        <LegendMark className="bg-accent">{t('reports.channel.scorecard.legendNow')}</LegendMark>
        {isCompared && (
          <LegendMark className="bg-border-strong">{t('reports.channel.scorecard.legendPrev')}</LegendMark>
        )}
      </p>
    </Card>
  );
}

/**
 * Both bars share a max of 1, so equal ratios give equal values in either. The earlier bar and the
 * earlier order count are checked separately, and against null, not zero: 12 orders after 9 read
 * "12 / 9", after 0 they read "12 / 0", and with null just "12".
 */
function ScorecardRow({ row }: { row: PlatformRow }) {
  const { t } = useTranslation();
  const { key, label, totalKurus, orderCount, previousTotalKurus, previousOrderCount, badge } = row;
  return (
    <tr>
      <th scope="row" className="border-t text-left! text-base! font-semibold! text-ink!">
        <span className="flex items-center gap-3">
          <ChannelBadge channel={key} size={28} />
          {label}
        </span>
      </th>
      <td className="text-left">
        <span className="flex items-center gap-3">
          <span className="flex flex-1 flex-col gap-1">
            <span className="flex">
              <BarTrack value={row.barRatio} max={1} />
            </span>
            {row.previousBarRatio !== null && (
              <span
                className="flex"
                title={t('reports.channel.scorecard.previous', {
                  value: formatMoney(previousTotalKurus ?? 0),
                })}
              >
                <BarTrack value={row.previousBarRatio} max={1} tone="compare" />
              </span>
            )}
          </span>
          <b className="w-24 text-right font-semibold">{formatMoney(totalKurus)}</b>
        </span>
      </td>
      <td className="whitespace-nowrap">
        {orderCount}
        {previousOrderCount !== null && <span className="text-xs text-dim"> / {previousOrderCount}</span>}
      </td>
      <td>%{row.sharePercent}</td>
      <td className="whitespace-nowrap">{formatMoney(row.avgBasketKurus)}</td>
      <td className="text-xs whitespace-nowrap">{badge ? <DeltaText badge={badge} /> : '—'}</td>
    </tr>
  );
}

/**
 * The class name brings in the colour of the mark, so a bar that changes its tone needs the same
 * change where its mark is used.
 */
const LegendMark = ({ className, children }: { className: string; children: ReactNode }) => (
  <span className="flex items-center gap-1.5">
    <span className={classes('h-1.5 w-4 rounded-full', className)} />
    {children}
  </span>
);
