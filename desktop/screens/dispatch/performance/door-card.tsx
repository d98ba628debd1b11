/*
 * Shows how long orders took to the door in the chosen period: the late ones as the figure in the
 * foot, the average in minutes above it, and the 90th percentile beside the threshold for being
 * late. A chip compares the average with that of the previous period, if there is one.
 */
import { formatMinutes, NONE } from '@core/dispatch/courier-perf';
import { Chip } from '@screens/kit/chip';
import { useTranslation } from 'react-i18next';
import { BigFigure, type PerfCardProps, SummaryCard } from './perf-card';

export function DoorCard({ detail: { summary, previous, method } }: PerfCardProps) {
  const { t } = useTranslation();
  const { orderToDoor, lateCount } = summary;
  const { avg, p90 } = orderToDoor;
  const before = previous?.orderToDoor.avg ?? null;
  // Below zero is faster: 27.4 after 30 gives -2.6, rounded to -3, and the chip says 3 minutes
  // faster. If either average is missing the result is 0, which hides the chip, as does a change
  // that rounds to 0.
  const diff = avg !== null && before !== null ? Math.round(avg - before) : 0;
  return (
    <SummaryCard
      span="col-span-4"
      tag={t('dispatch.performance.bento.speedTag')}
      name={t('dispatch.performance.bento.orderToDoor')}
      figure={
        <BigFigure
          unit={t('dispatch.performance.bento.late')}
          className={lateCount > 0 ? 'text-warn' : undefined}
        >
          {lateCount}
        </BigFigure>
      }
    >
      {diff !== 0 && (
        <Chip tone={diff < 0 ? 'ok' : 'warn'} className="h-6">
          {t(`dispatch.performance.bento.${diff < 0 ? 'fasterThanBefore' : 'slowerThanBefore'}`, {
            min: Math.abs(diff),
          })}
        </Chip>
      )}
      <BigFigure unit={t('dispatch.performance.bento.minutes')} className="mt-auto text-2xl">
        {avg === null ? NONE : Math.round(avg)}
      </BigFigure>
      <p className="truncate text-sm text-dim">
        {t('dispatch.performance.bento.p90', { min: formatMinutes(p90) })}
        {' · '}
        {t('dispatch.performance.bento.threshold', { min: method.lateThresholdMinutes })}
      </p>
    </SummaryCard>
  );
}
