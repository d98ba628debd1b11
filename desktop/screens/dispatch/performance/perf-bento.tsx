/*
 * Lays out the report of a period: a headline in words, then a grid with the summary cards and
 * after them one card for each courier in ranked order. The summary cards get the whole detail and
 * pick what they need. A courier card only reports that it was opened, and the caller gets the
 * courier's id.
 */
import { rankCouriers } from '@core/dispatch/performance-figures';
import type { CourierPerformanceDetail } from '@shared/records/couriers/courier-performance';
import { useTranslation } from 'react-i18next';
import { CashCard } from './cash-card';
import { CourierCard } from './courier-card';
import { DoorCard } from './door-card';
import { HoursCard } from './hours-card';
import { JourneyCard } from './journey-card';

type PerfBentoProps = { detail: CourierPerformanceDetail; onOpenCourier: (courierId: string) => void };

export function PerfBento({ detail, onOpenCourier }: PerfBentoProps) {
  const { t } = useTranslation();
  const { deliveredCount, lateCount, orderToDoor, onShiftCourierCount } = detail.summary;

  // The missing average is handled first, since there are no minutes to name then. An average of
  // 27.4 with no late orders gives the on-time text with 27; with 2 late ones, the other text with
  // 27 and 2.
  function subline() {
    if (orderToDoor.avg === null) return t('dispatch.performance.bento.subNone');
    const min = Math.round(orderToDoor.avg);
    return lateCount === 0
      ? t('dispatch.performance.bento.subOnTime', { min })
      : t('dispatch.performance.bento.sub', { min, count: lateCount });
  }

  // The order of the cards matters in the twelve columns: hours take 8 and door 4, which fills the
  // first row. Ranks are places in the sorted list, counted from 1.
  return (
    <>
      <header>
        <p className="text-sm text-dim">
          {t('dispatch.performance.bento.onShift', { count: onShiftCourierCount })}
        </p>
        <h1 className="text-xl font-semibold xl:text-2xl">
          {t('dispatch.performance.bento.headline', { count: deliveredCount })}
          <span className="block text-dim">{subline()}</span>
        </h1>
      </header>
      {/* Three rows and the export menus fill a window of 860. */}
      <div className="grid auto-rows-[184px] grid-cols-12 gap-2 xl:gap-3">
        <HoursCard detail={detail} />
        <DoorCard detail={detail} />
        <JourneyCard detail={detail} />
        <CashCard detail={detail} />
        {rankCouriers(detail.couriers).map((courier, index) => (
          <CourierCard
            key={courier.courierId}
            courier={courier}
            rank={index + 1}
            onOpen={() => onOpenCourier(courier.courierId)}
          />
        ))}
      </div>
    </>
  );
}
