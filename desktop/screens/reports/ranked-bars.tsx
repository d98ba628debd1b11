/*
 * Draws horizontal bars, each as long as its value is in relation to a maximum. BarTrack is the
 * bare bar, for callers that bring their own maximum, as the product table does. RankedBars finds
 * the maximum of its rows itself and adds label, note and value text around each bar.
 */
import { shareBarWidth } from '@core/reports/chart-geometry';
import { classes } from '@screens/kit/classes';

// The series itself, or one that is compared with it.
const TONES = { current: 'bg-accent', compare: 'bg-border-strong' };
/**
 * Taken from the keys of TONES, so a new tone needs its class there and nothing else.
 */
export type BarTone = keyof typeof TONES;

type BarTrackProps = { value: number; max: number; tone?: BarTone };

export const BarTrack = ({ value, max, tone = 'current' }: BarTrackProps) => (
  <span className="block h-1.5 flex-1 overflow-clip rounded-full bg-wash-strong">
    <span
      className={classes('block h-full rounded-full', TONES[tone])}
      style={{ width: `${shareBarWidth(value, max)}%` }}
    />
  </span>
);

/**
 * Value only sets the bar length; what is read is valueText, which the caller has already
 * formatted. Keys must be unique within a list.
 */
type RankedRow = { key: string; label: string; value: number; valueText: string; metaText?: string };

type RankedBarsProps = { rows: readonly RankedRow[]; emptyText: string; tone?: BarTone; className?: string };

// In the order in which they are given; a wide list runs down its first column, then down the second.
export function RankedBars({ rows, emptyText, tone, className }: RankedBarsProps) {
  if (rows.length === 0) return <p className="text-center text-sm text-dim">{emptyText}</p>;
  // The largest row sets the scale: with 300 and 150 the maximum is 300. The leading 0 keeps it
  // from going below zero if all values are negative.
  const max = Math.max(0, ...rows.map(({ value }) => value));
  return (
    <ol className={classes('-my-1.5 gap-6 xl:gap-8', className)}>
      {rows.map(({ key, label, value, valueText, metaText }) => (
        <li key={key} className="break-inside-avoid py-1.5">
          <span className="flex items-baseline gap-3 pb-1 text-sm">
            <span className="truncate">{label}</span>
            {metaText && <span className="shrink-0 text-xs text-dim">{metaText}</span>}
            <b className="ml-auto shrink-0 font-semibold">{valueText}</b>
          </span>
          <BarTrack value={value} max={max} tone={tone} />
        </li>
      ))}
    </ol>
  );
}
