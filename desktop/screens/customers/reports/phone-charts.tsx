/*
 * Turns a call report into cells for bar charts: answered and missed calls by ring time, calls by
 * hour and, for more than one day, calls by day. Each set of cells goes through CountChart, which
 * adds the card, the unit and the text for an empty chart. A null report gives zero bars for the
 * ring times and no cells for hours and days.
 */
import { dayLabelEvery } from '@core/customers/phone-report';
import { Card } from '@screens/kit/card';
import { type BarCell, BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { CALL_RING_BUCKETS, type CallReport } from '@shared/domain/calls/call-report';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

type CountChartProps = Pick<
  ComponentProps<typeof BarSeriesChart>,
  'title' | 'cells' | 'tone' | 'labelEvery'
> & { isLoading: boolean };

/**
 * isLoading is taken out here because it only chooses the empty text; the remaining props go to
 * the chart as they are.
 */
function CountChart({ isLoading, ...chart }: CountChartProps) {
  const { t } = useTranslation();
  return (
    <Card className="min-w-0 p-3 xl:p-4">
      <BarSeriesChart
        unitLabel={t('customers.reports.phone.dist.unit')}
        emptyText={t(isLoading ? 'common.loading' : 'customers.reports.empty')}
        {...chart}
      />
    </Card>
  );
}

type PhoneChartsProps = { report: CallReport | null; isLoading: boolean; isOneDay: boolean };

export function PhoneCharts({ report, isLoading, isOneDay }: PhoneChartsProps) {
  const { t } = useTranslation();
  // The bars follow CALL_RING_BUCKETS and not the report, so both ring charts have the same bars
  // in the same order. A bucket that the report lacks counts as 0 instead of vanishing.
  const bucketCells = (count: 'answeredCount' | 'missedCount'): BarCell[] =>
    CALL_RING_BUCKETS.map(({ key }) => ({
      key,
      label: t(`customers.reports.phone.bucket.${key}`),
      value: report?.buckets.find((bucket) => bucket.key === key)?.[count] ?? 0,
    }));
  const hours = report?.hourly.map(({ hour, callCount }) => ({ key: hour, label: hour, value: callCount }));
  // The label is what follows the first eight characters of the date, without a leading zero: '07'
  // becomes 7. The key stays the full date, as day numbers repeat once a range passes a month.
  const days =
    report?.daily.map(({ date, callCount }) => ({
      key: date,
      label: String(Number(date.slice(8))),
      value: callCount,
    })) ?? [];
  // Over several days the wrapper uses `contents` and takes no box of its own, so the hourly chart
  // sits in the grid beside the daily one. For one day it spans both columns.
  return (
    <div className="grid grid-cols-2 gap-2 xl:gap-4">
      <CountChart
        title={t('customers.reports.phone.dist.answered')}
        cells={bucketCells('answeredCount')}
        isLoading={isLoading}
      />
      <CountChart
        title={t('customers.reports.phone.dist.missed')}
        cells={bucketCells('missedCount')}
        tone="compare"
        isLoading={isLoading}
      />
      <div className={isOneDay ? 'col-span-2' : 'contents'}>
        <CountChart
          title={t('customers.reports.phone.hourly')}
          cells={hours ?? []}
          labelEvery={3}
          isLoading={isLoading}
        />
      </div>
      {!isOneDay && (
        <CountChart
          title={t('customers.reports.phone.daily')}
          cells={days}
          labelEvery={dayLabelEvery(days.length)}
          isLoading={isLoading}
        />
      )}
    </div>
  );
}
