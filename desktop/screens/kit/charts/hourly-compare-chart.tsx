/*
 * Turns the hourly rows of two periods into one list of hours, and draws that list as two lines
 * over a shared axis. The list feeds the spoken readings, the readout and the drawing alike, so an
 * index means the same hour in all three. ChartFrame is given the axis and calls back for the
 * readout and the lines, while the heading shows totals that come from the caller. Without sales
 * in either period the frame gives way to a text.
 */
import { shortMoney } from '@core/money/money-texts';
import { niceAxisMax, niceCountMax, polylinePoints } from '@core/reports/chart-geometry';
import { type HourlyMetric, hourlyPoints, seriesPeak } from '@core/reports/hours';
import { twoDigits } from '@core/two-digits';
import { formatMoney } from '@screens/base/format';
import type { HourlyRow } from '@shared/records/reports/daily-reports';
import { useTranslation } from 'react-i18next';
import { classes } from '../classes';
import { ChartFrame, type Plot, ReadoutRow, ReadoutTitle } from './chart-frame';
import { ChartHead, EmptyChart } from './chart-head';

type HourlyCompareChartProps = {
  title: string;
  unitLabel: string;
  metric: HourlyMetric;
  current: readonly HourlyRow[];
  previous: readonly HourlyRow[];
  /**
   * Both totals are shown as given, never added up from the rows; for revenue they are in kuruş,
   * like the rows.
   */
  currentTotal: number;
  previousTotal: number;
};

// The marks of both lines, as they are drawn.
const CURRENT_MARK = <span className="block w-4 border-t-2 border-accent" />;
const PREVIOUS_MARK = <span className="block w-4 border-t-2 border-dashed border-dim" />;

// A period hour by hour, before the one that it is compared with. It has no ground of its own.
export function HourlyCompareChart({
  title,
  unitLabel,
  metric,
  current,
  previous,
  currentTotal,
  previousTotal,
}: HourlyCompareChartProps) {
  const { t, i18n } = useTranslation();
  const isMoney = metric === 'revenue';
  const figure = isMoney ? formatMoney : String;
  const hours = hourlyPoints(current, previous, metric);
  // The peak covers both periods, so the higher line still fits when the other one is empty.
  const peak = seriesPeak(hours);
  const currentName = t('reports.genel.compare.currentSeries');
  const previousName = t('reports.genel.compare.previousSeries');

  // Every reading is text complete in itself, since a screen reader hears it without the drawing.
  // Labels stand under each third hour, such as 00, 03 and 06; the others get null.
  const points = hours.map(({ hour, current: now, previous: before }) => ({
    key: String(hour),
    reading: `${twoDigits(hour)}:00 · ${currentName} ${figure(now)} · ${previousName} ${figure(before)}`,
    label: hour % 3 === 0 ? twoDigits(hour) : null,
  }));

  // The index is a position in hours and has to exist there.
  const readout = (index: number) => {
    const { hour, current: now, previous: before } = hours[index]!;
    return (
      <>
        <ReadoutTitle>{twoDigits(hour)}:00</ReadoutTitle>
        <ReadoutRow mark={PREVIOUS_MARK} name={previousName} value={figure(before)} />
        <ReadoutRow mark={CURRENT_MARK} name={currentName} value={figure(now)} />
      </>
    );
  };

  // Both lines share this top, or their heights could not be compared. A peak of 34,500 kuruş
  // gives 50,000, and 7 orders give 8.
  const axisMax = isMoney ? niceAxisMax(peak) : niceCountMax(peak);
  const drawLines = (plot: Plot, shown: number | null) => {
    const line = polylinePoints(
      hours.map((hour) => hour.current),
      axisMax,
      plot,
    );
    const lineBefore = polylinePoints(
      hours.map((hour) => hour.previous),
      axisMax,
      plot,
    );
    // The wash under the current line is closed by going down to the bottom edge at the first and
    // the last hour.
    const [first, last] = [plot.x(0), plot.x(hours.length - 1)];
    // The index 0 is a real hour, so null alone means that none is shown. The circles are placed
    // by hour but the ends of the wash by index, which agree only while hours begins at 0 and has
    // no gaps.
    const at = shown === null ? null : hours[shown]!;
    return (
      <>
        <polygon
          points={`${first},${plot.bottom} ${line} ${last},${plot.bottom}`}
          className="fill-accent-wash"
        />
        <polyline
          points={lineBefore}
          fill="none"
          strokeWidth={2}
          strokeDasharray="5 4"
          className="stroke-dim"
        />
        <polyline
          points={line}
          fill="none"
          strokeWidth={2.5}
          strokeLinejoin="round"
          className="stroke-accent"
        />
        {at && (
          <>
            <circle cx={plot.x(at.hour)} cy={plot.y(at.previous)} r={4} className="fill-dim" />
            <circle cx={plot.x(at.hour)} cy={plot.y(at.current)} r={4} className="fill-accent" />
          </>
        )}
      </>
    );
  };

  return (
    <figure aria-label={title} className="flex min-w-0 flex-1 flex-col gap-2">
      <ChartHead title={title} unitLabel={unitLabel}>
        <dl className="flex gap-5">
          <Total name={previousName} mark={PREVIOUS_MARK} value={figure(previousTotal)} isDim />
          <Total name={currentName} mark={CURRENT_MARK} value={figure(currentTotal)} />
        </dl>
      </ChartHead>
      {peak === 0 ? (
        <EmptyChart>{t('reports.emptyRange')}</EmptyChart>
      ) : (
        <ChartFrame
          name={`${title}, ${unitLabel}`}
          points={points}
          axisMax={axisMax}
          formatTick={(value) => (isMoney ? shortMoney(value, i18n.language) : String(Math.round(value)))}
          left={62}
          readout={readout}
        >
          {drawLines}
        </ChartFrame>
      )}
    </figure>
  );
}

type TotalProps = { name: string; mark: React.ReactNode; value: string; isDim?: boolean };

/**
 * The div keeps a name and its value together, which HTML allows directly inside the dl that holds
 * both totals.
 */
const Total = ({ name, mark, value, isDim = false }: TotalProps) => (
  <div>
    <dt className="flex items-center gap-1.5 text-xs whitespace-nowrap text-dim">
      {mark}
      {name}
    </dt>
    <dd className={classes('text-lg font-semibold', isDim && 'text-dim')}>{value}</dd>
  </div>
);
