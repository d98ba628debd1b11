/*
 * Draws the head of a day's reservations: how many are open and for how many guests, an error if
 * there is one, and the controls for the day. It keeps no state; the button and the picker both
 * report the wanted day through onChange.
 */
import { guestCount, reservationsOfTab } from '@core/reservations/day-list';
import { Button } from '@screens/kit/button';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import { addIsoDays } from '@shared/domain/time/istanbul';
import { useTranslation } from 'react-i18next';

/**
 * Added to the real day before the picker gets it as its today: 2026-03-01 becomes 2027-03-01. The
 * button beside it still goes by the real day.
 */
const DAYS_AHEAD = 365;

type DayHeadProps = {
  day: string;
  today: string;
  onChange: (day: string) => void;
  reservations: readonly ReservationDto[];
  // Why they may have changed without being shown so.
  error: string | null;
};

// Who is still expected on that day, and the way to other days.
export function DayHead({ day, today, onChange, reservations, error }: DayHeadProps) {
  const { t } = useTranslation();
  // Both numbers come from this one list, so they can't disagree. When it is empty the paragraph
  // stays, without text.
  const open = reservationsOfTab(reservations, 'open');
  return (
    <div className="flex items-center gap-2">
      <p className="pl-2 text-lg font-semibold whitespace-nowrap xl:pl-1">
        {open.length > 0 && t('reservations.summary', { count: open.length, guests: guestCount(open) })}
      </p>
      <p role="alert" className="mr-auto truncate text-sm text-err">
        {error}
      </p>
      <Button variant="outline" size="sm" disabled={day === today} onClick={() => onChange(today)}>
        {t('reservations.today')}
      </Button>
      <PeriodPicker
        modes={['day']}
        selection={{ mode: 'day', anchor: day }}
        today={addIsoDays(today, DAYS_AHEAD)}
        onChange={({ anchor }) => onChange(anchor)}
      />
    </div>
  );
}
