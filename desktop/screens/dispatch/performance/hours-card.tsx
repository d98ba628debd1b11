/*
 * Draws the deliveries of a period as one bar for each hour, with their total in the foot.
 * hourBars turns the hourly rows into bars with a count, a ratio for the height and a mark for the
 * peak, which also feeds the chip above. If there is a previous period, its total and the change
 * in percent stand beside the figure.
 */
import { hourBars } from '@core/dispatch/performance-figures';
import { percentDelta } from '@core/percents';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { useTranslation } from 'react-i18next';
import { BigFigure, type PerfCardProps, SummaryCard } from './perf-card';

// So that an hour without deliveries still shows a stub.
const SHORTEST_BAR_PCT = 3;

export function HoursCard({ detail: { hourly, summary, previous } }: PerfCardProps) {
  const { t } = useTranslation();
  // The ratio becomes a height in percent of the room in the column: 0.5 gives 50%, while 0 is
  // raised to the 3% of the stub. The stub has no number above it, as counts of 0 are left out.
  const bars = hourBars(hourly);
  // Undefined if no bar is marked, and then there is no chip.
  const peak = bars.find((bar) => bar.peak);
  // Delta puts the sign before the absolute value, so 20 reads +20% and -20 reads −20%. It shows
  // nothing for null or 0.
  const { deliveredCount } = summary;
  return (
    <SummaryCard
      span="col-span-8"
      tag={t('dispatch.performance.bento.deliveriesTag')}
      name={t('dispatch.performance.bento.byHour')}
      figure={
        <>
          {previous && (
            <span className="text-sm text-dim">
              {t('dispatch.performance.bento.previous', { count: previous.deliveredCount })}{' '}
              <Delta pct={percentDelta(deliveredCount, previous.deliveredCount)} />
            </span>
          )}
          <BigFigure>{deliveredCount}</BigFigure>
        </>
      }
    >
      {peak && (
        <Chip className="mb-1 h-6">
          {t('dispatch.performance.bento.peak', { hour: `${peak.hour}:00`, count: peak.count })}
        </Chip>
      )}
      <ol className="flex min-h-0 flex-1 gap-1 xl:gap-1.5">
        {bars.map(({ hour, count, ratio, peak }) => (
          <li key={hour} className="flex flex-1 flex-col items-center justify-end gap-0.5 text-2xs text-dim">
            {/* Above the highest bar, too, there is room for its count. */}
            <span className="flex min-h-0 w-full flex-1 flex-col items-center justify-end pt-4">
              {count > 0 && <b className="font-semibold text-ink">{count}</b>}
              <span
                style={{ height: `${Math.max(SHORTEST_BAR_PCT, Math.round(ratio * 100))}%` }}
                className={classes(
                  'w-full shrink-0 rounded-t-[4px]',
                  peak ? 'bg-accent-fill' : 'bg-accent/30',
                )}
              />
            </span>
            {hour}
          </li>
        ))}
      </ol>
    </SummaryCard>
  );
}

// More deliveries than before are good news.
const Delta = ({ pct }: { pct: number | null }) =>
  pct ? (
    <b className={classes('font-semibold', pct > 0 ? 'text-ok' : 'text-err')}>
      {pct > 0 ? '+' : '−'}
      {Math.abs(pct)}%
    </b>
  ) : null;
