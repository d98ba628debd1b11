/*
 * Shows one courier's figures as a card that is a single button: name and time on duty at the top,
 * three key figures in the middle, rank and number of packages at the foot. The card works out no
 * figure itself; it formats what the row holds, and a click anywhere on it calls onOpen.
 */
import { formatDuty, formatMinutes, formatRate } from '@core/dispatch/courier-perf';
import { courierColor } from '@core/dispatch/dispatch-map';
import { firstLetter } from '@core/name-initials';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import type { CourierPerfRow } from '@shared/records/couriers/courier-performance';
import { ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { CourierDisc } from '../courier-disc';
import { CARD, CardFoot } from './perf-card';

type CourierCardProps = { courier: CourierPerfRow; rank: number; onOpen: () => void };

/**
 * The rank comes from the caller, since one row cannot tell how it compares with the others.
 */
export function CourierCard({ courier, rank, onOpen }: CourierCardProps) {
  const { t } = useTranslation();
  // A lateRate of 0 is falsy and keeps the plain colour, while a rate above zero turns the figure
  // to text-warn. A name that yields no letter gets a question mark on its disc.
  const { courierId, courierName, onDutyMinutes, orderToDoor, lateRate, money, deliveredCount } = courier;
  // Inside are spans and b elements rather than divs, because HTML allows only phrasing content in
  // a button.
  return (
    <button
      type="button"
      onClick={onOpen}
      className={classes(
        CARD,
        // On paper it is no button.
        'col-span-6 transition hover:border-border-strong min-[1361px]:col-span-3 print:flex!',
      )}
    >
      <span className="flex w-full items-center gap-3">
        <CourierDisc color={courierColor(courierId)} letter={firstLetter(courierName) || '?'} />
        <span className="min-w-0 flex-1">
          <b className="block truncate text-lg font-semibold">{courierName}</b>
          <span className="block text-sm text-dim">
            {t('dispatch.performance.bento.onDuty', { time: formatDuty(onDutyMinutes) })}
          </span>
        </span>
        <ChevronRight aria-hidden className="-mr-1.5 self-start text-dim print:hidden" />
      </span>
      <span className="my-auto grid w-full grid-cols-[1fr_auto_1fr] gap-3">
        <Figure label={t('dispatch.performance.bento.toDoor')}>{formatMinutes(orderToDoor.avg)}</Figure>
        <Figure label={t('dispatch.performance.bento.late')} className={lateRate ? 'text-warn' : undefined}>
          {formatRate(lateRate)}
        </Figure>
        <Figure label={t('dispatch.performance.bento.cashShort')} end>
          {formatMoney(money.cashKurus)}
        </Figure>
      </span>
      <CardFoot
        tag={t('dispatch.performance.bento.rank', { rank })}
        name={t('dispatch.performance.bento.packages', { count: deliveredCount })}
      />
    </button>
  );
}

/**
 * The children are a string, so a value has to be formatted before it gets here.
 */
type FigureProps = { label: string; end?: boolean; className?: string; children: string };

/**
 * className colours the figure alone and leaves its label dim; end moves both to the right, for
 * the last of three columns.
 */
const Figure = ({ label, end = false, className, children }: FigureProps) => (
  <span className={classes(end && 'text-right')}>
    <b className={classes('block text-lg font-semibold', className)}>{children}</b>
    <span className="block text-xs text-dim">{label}</span>
  </span>
);
