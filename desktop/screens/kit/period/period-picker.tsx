import {
  canStepForward,
  PERIOD_MODES,
  type PeriodMode,
  type PeriodSelection,
  periodRange,
  shiftPeriod,
  switchMode,
  timesForMode,
} from '@core/reports/periods';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { classes } from '../classes';
import { IconButton } from '../icon-button';
import { Segmented } from '../segmented';
import { Toolbar } from '../toolbar';
import { BarClock, type ClockControl } from './bar-clock';
import { BarJump } from './bar-jump';
import { BarRange } from './bar-range';

type PeriodPickerProps = {
  selection: PeriodSelection;
  onChange: (selection: PeriodSelection) => void;
  // The last day that may be chosen, and the first one.
  today: string;
  min?: string;
  // Lets a custom range be narrowed to hours of the day.
  clock?: ClockControl;
  modes?: readonly PeriodMode[];
};

export function PeriodPicker({ clock, modes = PERIOD_MODES, ...period }: PeriodPickerProps) {
  const { t } = useTranslation();
  const { selection, onChange, today } = period;

  function pickMode(mode: PeriodMode) {
    // First the hours, so that no screen asks for a day, week or month with hours left over.
    clock?.onTimesChange(timesForMode(mode, clock.times));
    onChange(switchMode(selection, mode, today));
  }

  return (
    <Toolbar role="group" aria-label={t('preacc.period.group')} className="print:hidden">
      {/* As wide as its widest kind, so that whatever stands beside it keeps its place. */}
      <div
        className={classes(
          'flex items-center gap-2',
          modes.includes('custom') && (clock ? 'min-w-89' : 'min-w-77'),
        )}
      >
        {selection.mode === 'custom' ? (
          <>
            <BarRange selection={selection} today={today} onChange={onChange} />
            {clock && <BarClock {...clock} />}
          </>
        ) : (
          <PeriodSteps {...period} />
        )}
      </div>
      {modes.length > 1 && (
        <Segmented
          options={modes.map((value) => ({ value, label: t(`preacc.period.${value}`) }))}
          value={selection.mode}
          onChange={pickMode}
        />
      )}
    </Toolbar>
  );
}

function PeriodSteps({ selection, onChange, today, min }: Omit<PeriodPickerProps, 'clock' | 'modes'>) {
  const { t } = useTranslation();
  const isFirst = min !== undefined && periodRange(selection).from <= min;
  return (
    <div className="flex grow items-center">
      <IconButton
        label={t('preacc.period.prev', { unit: '' })}
        disabled={isFirst}
        onClick={() => onChange(shiftPeriod(selection, -1))}
      >
        <ChevronLeft />
      </IconButton>
      <BarJump selection={selection} today={today} min={min} onChange={onChange} />
      <IconButton
        label={t('preacc.period.next', { unit: '' })}
        disabled={!canStepForward(selection, today)}
        onClick={() => onChange(shiftPeriod(selection, 1))}
      >
        <ChevronRight />
      </IconButton>
    </div>
  );
}
