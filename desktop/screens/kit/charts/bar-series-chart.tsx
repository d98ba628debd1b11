/*
 * Turns a list of counts into a bar chart with a heading, or into a short text when there is
 * nothing to draw. ChartFrame owns the scale, the axis, the focus and the pointer; it hands back
 * the places, and the bars are drawn from those. Cells and points share their order, so an index
 * from the frame also finds its cell.
 */
import { niceCountMax } from '@core/reports/chart-geometry';
import { useTranslation } from 'react-i18next';
import { classes } from '../classes';
import { ChartFrame, ReadoutRow, ReadoutTitle } from './chart-frame';
import { ChartHead, EmptyChart } from './chart-head';

export type BarCell = {
  key: string;
  label: string;
  value: number;
  // An amount beside the count.
  detail?: string;
};

// The series itself, or one that is compared with it.
const TONES = {
  current: { bar: 'fill-accent', mark: 'bg-accent' },
  compare: { bar: 'fill-border-strong', mark: 'bg-border-strong' },
};

type BarSeriesChartProps = {
  title: string;
  unitLabel: string;
  cells: readonly BarCell[];
  // In place of the bars when there are none.
  emptyText: string;
  // A label under every so many bars.
  labelEvery?: number;
  tone?: keyof typeof TONES;
  seriesLabel?: string;
  // Each value stands above its bar.
  showsValues?: boolean;
};

const GAP = 3;
const MIN_BAR = 3;
const MAX_BAR = 44;

// Counts, one bar for each cell. It has no ground of its own.
export function BarSeriesChart({
  title,
  unitLabel,
  cells,
  emptyText,
  labelEvery = 1,
  tone = 'current',
  seriesLabel = unitLabel,
  showsValues = false,
}: BarSeriesChartProps) {
  const { t } = useTranslation();
  // The leading 0 covers an empty list, for which Math.max would give -Infinity. No cells and
  // cells that are all zero both end in the empty text.
  const peak = Math.max(0, ...cells.map(({ value }) => value));
  // Only a missing detail is left out of the reading; a count of 0 is still read. With labelEvery
  // at 3, the cells 0, 3 and 6 get a label.
  const points = cells.map(({ key, label, value, detail }, index) => ({
    key,
    reading: [label, value, detail].filter((part) => part !== undefined).join(' · '),
    label: index % labelEvery === 0 ? label : null,
  }));

  // The frame asks only for an index below the number of points, so the cell is there.
  const readout = (index: number) => {
    const { label, value, detail } = cells[index]!;
    return (
      <>
        <ReadoutTitle>{label}</ReadoutTitle>
        <ReadoutRow
          mark={<span className={classes('block size-2.5', TONES[tone].mark)} />}
          name={seriesLabel}
          value={String(value)}
        />
        {detail && <ReadoutRow name={t('reports.chart.amount')} value={detail} />}
      </>
    );
  };

  return (
    <figure aria-label={title} className="flex min-w-0 flex-1 flex-col gap-2">
      <ChartHead title={title} unitLabel={unitLabel} />
      {peak === 0 ? (
        <EmptyChart>{emptyText}</EmptyChart>
      ) : (
        <ChartFrame
          name={`${title}, ${unitLabel}`}
          points={points}
          axisMax={niceCountMax(peak)}
          formatTick={(value) => String(Math.round(value))}
          left={54}
          readout={readout}
        >
          {({ slot, bottom, x, y }) => {
            // A slot of 25 gives a bar of 22, one of 5 is held at 3, and one of 100 at 44.
            const width = Math.min(MAX_BAR, Math.max(MIN_BAR, slot - GAP));
            return cells.map(({ key, value }, index) => {
              // A zero gets no bar, but its place, label and readout remain in the frame.
              if (value <= 0) return null;
              // At least 2 high, so that a small count beside a large peak can still be seen.
              const height = Math.max(2, bottom - y(value));
              return (
                <g key={key}>
                  <rect
                    x={x(index) - width / 2}
                    y={bottom - height}
                    width={width}
                    height={height}
                    rx={Math.min(4, width / 2)}
                    className={TONES[tone].bar}
                  />
                  {showsValues && (
                    <text x={x(index)} y={bottom - height - 4} textAnchor="middle" className="fill-ink">
                      {value}
                    </text>
                  )}
                </g>
              );
            });
          }}
        </ChartFrame>
      )}
    </figure>
  );
}
