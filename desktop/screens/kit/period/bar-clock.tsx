/*
 * A button that opens a popover with a start and an end time, to narrow a period by the clock. The
 * times and their problem belong to the caller; the only state kept here is whether the popover is
 * open. Each choice goes straight to the caller, and a problem that comes back colours the button
 * and shows as an alert under the fields.
 */
import { type ClockWindow, clockWindowLabel, type rangeProblem, wireTimes } from '@core/clock-window';
import { Clock } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../button';
import { classes } from '../classes';
import { Hint } from '../hint';
import { Popover, PopoverContent, PopoverTrigger } from '../popover';
import { TimeSelect } from './time-select';

export type ClockControl = {
  /**
   * An empty string is an end that isn't set.
   */
  times: ClockWindow;
  /**
   * Gets both ends at every change, the untouched one copied from `times`.
   */
  onTimesChange: (times: ClockWindow) => void;
  /**
   * Falsy while there is nothing to report; otherwise it ends a `reports.range` translation key.
   */
  problem: ReturnType<typeof rangeProblem>;
  // In place of the usual words under the times.
  hint?: string;
};

export function BarClock({ times, onTimesChange, problem, hint }: ClockControl) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  // One end is enough: 18:00 with an empty end puts the label on the button. With both empty only
  // the clock icon stays.
  const isNarrowed = Boolean(times.fromTime || times.toTime);
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger asChild>
        <Button
          variant="outline"
          size="sm"
          title={t('preacc.period.rangeClockGroup')}
          aria-label={t('preacc.period.rangeClockGroup')}
          className={classes('px-2.25', problem && 'border-err text-err')}
        >
          <Clock />
          {isNarrowed && clockWindowLabel(wireTimes(times))}
        </Button>
      </PopoverTrigger>
      {/* Stays while staff look at the figures beside it. */}
      <PopoverContent
        aria-label={t('preacc.period.rangeClockGroup')}
        onInteractOutside={(event) => event.preventDefault()}
        className="flex w-76 flex-col gap-3 p-4"
      >
        {(['fromTime', 'toTime'] as const).map((end) => (
          <div key={end} className="flex items-center justify-between text-sm">
            <span className="text-dim">{t(`reports.range.${end}`)}</span>
            <TimeSelect
              label={t(`reports.range.${end}`)}
              value={times[end]}
              onChange={(time) => onTimesChange({ ...times, [end]: time })}
            />
          </div>
        ))}
        {problem && (
          <p role="alert" className="text-sm text-err">
            {t(`reports.range.${problem}`)}
          </p>
        )}
        <Hint>{hint ?? t('reports.range.timeHint')}</Hint>
      </PopoverContent>
    </Popover>
  );
}
