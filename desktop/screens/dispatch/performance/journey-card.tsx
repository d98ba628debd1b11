/*
 * Splits an average delivery into three legs, waiting, riding out and riding back, and draws them
 * as one strip with a legend below. Both are made from the same list, so colours and order agree.
 * The sum of the legs is the figure in the foot.
 */
import { formatKm, formatMinutes, NONE } from '@core/dispatch/courier-perf';
import { classes } from '@screens/kit/classes';
import { useTranslation } from 'react-i18next';
import { BigFigure, type PerfCardProps, SummaryCard } from './perf-card';

// An average package: how long it waited for its courier, how long it rode, and the courier's way back.
export function JourneyCard({ detail: { summary } }: PerfCardProps) {
  const { t } = useTranslation();
  const { readyToPickup, outbound, returnToShop, routeMeters, deliveredCount } = summary;
  // Meters for each delivery, so 6000 m over 4 deliveries is given to formatKm as 1500. Without
  // deliveries the label names no distance, which also avoids dividing by 0.
  const road =
    deliveredCount > 0
      ? t('dispatch.performance.bento.leg.roadKm', { km: formatKm(routeMeters / deliveredCount) })
      : t('dispatch.performance.bento.leg.road');
  // The labels serve as React keys in both lists, so they must differ from each other.
  const legs = [
    {
      minutes: readyToPickup.avg,
      label: t('dispatch.performance.bento.leg.wait'),
      color: 'bg-border-strong',
    },
    { minutes: outbound.avg, label: road, color: 'bg-accent-fill' },
    {
      minutes: returnToShop.avg,
      label: t('dispatch.performance.bento.leg.back'),
      color: 'bg-border-strong/50',
    },
  ];
  // A leg without an average adds nothing: 6.4, 12.3 and null make 18.7, shown as 19. In the strip
  // that leg still gets a share of 1 beside 6.4 and 12.3, so it stays visible as a sliver. With a
  // total of 0 all three are equally wide and the figure is NONE.
  const total = legs.reduce((sum, { minutes }) => sum + (minutes ?? 0), 0);
  return (
    <SummaryCard
      span="col-span-6"
      tag={t('dispatch.performance.bento.journeyTag')}
      name={t('dispatch.performance.bento.journey')}
      figure={
        <BigFigure unit={t('dispatch.performance.bento.tourMinutes')}>
          {total > 0 ? Math.round(total) : NONE}
        </BigFigure>
      }
    >
      <div aria-hidden className="my-auto flex h-7 gap-0.5 overflow-clip rounded-control">
        {legs.map(({ minutes, label, color }) => (
          <span key={label} style={{ flexGrow: total > 0 ? (minutes ?? 1) : 1 }} className={color} />
        ))}
      </div>
      <dl className="grid grid-cols-3 gap-3">
        {legs.map(({ minutes, label, color }) => (
          <div key={label} className="flex min-w-0 flex-col-reverse justify-end">
            <dt className="text-xs text-dim">{label}</dt>
            <dd className="flex items-center gap-2 text-lg font-semibold">
              <span aria-hidden className={classes('size-2.5', color)} />
              {formatMinutes(minutes)}
            </dd>
          </div>
        ))}
      </dl>
    </SummaryCard>
  );
}
