/*
 * Shows the selected period's name on a button and lets the browser's date, week or month picker
 * choose another. A click opens the picker of a transparent input in the same place; its value is
 * turned into a day, and the selection moved to that day goes to the caller.
 */
import { periodLabel } from '@core/reports/period-titles';
import { jumpToDay, type PeriodSelection } from '@core/reports/periods';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../button';
import { dayFromInput, INPUT_TYPE, inputValueFor } from './period-input';

type BarJumpProps = {
  selection: PeriodSelection;
  /**
   * Also the latest day, week or month that the picker offers.
   */
  today: string;
  min?: string;
  onChange: (selection: PeriodSelection) => void;
};

// The period's name, which opens the browser's own picker. The picker belongs to an input that nobody sees.
export function BarJump({ selection, today, min, onChange }: BarJumpProps) {
  const { t, i18n } = useTranslation();
  const input = useRef<HTMLInputElement>(null);
  const { mode, anchor } = selection;

  function openPicker() {
    // `showPicker` throws when the browser refuses to open it. The input then gets the focus, so
    // that it can still be used by keyboard.
    try {
      input.current?.showPicker();
    } catch {
      input.current?.focus();
    }
  }

  function jump(value: string) {
    // An emptied picker gives null and leaves the selection as it is.
    const day = dayFromInput(mode, value);
    if (day) onChange(jumpToDay(selection, day, today));
  }

  return (
    <span className="relative grow">
      <input
        ref={input}
        type={INPUT_TYPE[mode]}
        value={inputValueFor(mode, anchor)}
        min={min && inputValueFor(mode, min)}
        max={inputValueFor(mode, today)}
        onChange={(event) => jump(event.target.value)}
        aria-hidden
        tabIndex={-1}
        className="pointer-events-none absolute inset-0 size-full opacity-0"
      />
      <Button
        variant="ghost"
        size="sm"
        title={t('preacc.period.jump')}
        onClick={openPicker}
        className="w-full min-w-36 px-2 text-ink"
      >
        {periodLabel(selection, i18n.language)}
      </Button>
    </span>
  );
}
