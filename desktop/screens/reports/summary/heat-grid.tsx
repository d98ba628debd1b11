/*
 * Draws a week as a grid of coloured cells, seven days by 24 hours, with a line of text below that
 * tells of one cell. Pointer and focus each remember their own cell, and the line takes the
 * pointed one first, then the focused one, then the peak. Arrow keys move the real browser focus,
 * and the focus event then updates the state, so the key handler needs no state of its own.
 */
import { type HeatCell, heatLevel, peakCell } from '@core/reports/heatmap';
import { eachHour, HOURS_IN_DAY } from '@core/reports/hours';
import { twoDigits } from '@core/two-digits';
import { classes } from '@screens/kit/classes';
import { type KeyboardEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * heatLevel's result is the index here, so it has to stay within 0 to 5. The class names are
 * written out whole because Tailwind finds them by reading the source.
 */
const LEVELS = ['bg-wash', 'bg-accent/18', 'bg-accent/36', 'bg-accent/56', 'bg-accent/78', 'bg-accent'];

type HeatGridProps = {
  // Seven rows of 24 hours, Monday first.
  grid: readonly (readonly number[])[];
  // A cell's figure with its unit.
  valueText: (value: number) => { value: string; unit: string };
};

// The week hour by hour. Tab reaches one cell, the arrow keys the others; the line below tells of it, else of the busiest.
export function HeatGrid({ grid, valueText }: HeatGridProps) {
  const { t } = useTranslation();
  // The names are looked up by row number, so the translated list has to start with Monday as the
  // grid does.
  const days = t('reports.heatmap.days', { returnObjects: true });
  const [pointed, setPointed] = useState<HeatCell | null>(null);
  const [focused, setFocused] = useState<HeatCell | null>(null);
  const peak = peakCell(grid);
  // The one cell that Tab can reach. It isn't cleared on blur, so Tab comes back to the cell that
  // was left last.
  const [stop, setStop] = useState({ day: 0, hour: 0 });

  const told = pointed ?? focused ?? peak;
  // The hour after 23 wraps round: (23 + 1) % 24 is 0, which gives 23:00–00:00.
  const line = (key: 'readout' | 'peak', { day, hour, value }: HeatCell) =>
    t(`reports.heatmap.${key}`, {
      day: days[day],
      from: twoDigits(hour),
      to: twoDigits((hour + 1) % HOURS_IN_DAY),
      ...valueText(value),
    });

  return (
    <>
      {/* biome-ignore lint/a11y/useSemanticElements: a drawing takes no fieldset. */}
      <div
        role="group"
        aria-label={t('reports.heatmap.title')}
        onPointerLeave={() => setPointed(null)}
        className="grid grid-cols-[32px_repeat(24,minmax(0,1fr))] items-center gap-0.5 text-xs text-dim"
      >
        <span />
        {eachHour((hour, label) => (
          <span key={label} aria-hidden className="text-center">
            {hour % 3 === 0 && label}
          </span>
        ))}
        {grid.map((row, day) => [
          <span key={days[day]} aria-hidden>
            {days[day]}
          </span>,
          ...row.map((value, hour) => {
            const cell = { day, hour, value };
            // The unit may be empty, as it is for money, and the trim below then drops the space
            // left at the label's end.
            const { value: text, unit } = valueText(value);
            return (
              <span
                key={`${day} ${hour}`}
                role="img"
                aria-label={`${days[day]} ${twoDigits(hour)}:00 · ${text} ${unit}`.trim()}
                tabIndex={day === stop.day && hour === stop.hour ? 0 : -1}
                onPointerEnter={() => setPointed(cell)}
                onFocus={() => {
                  setFocused(cell);
                  setStop(cell);
                }}
                onBlur={() => setFocused(null)}
                onKeyDown={focusNeighbour}
                className={classes('h-5 rounded-[3px]', LEVELS[heatLevel(value, peak?.value ?? 0)])}
              />
            );
          }),
        ])}
      </div>
      <p className="text-sm text-dim">{told && line(pointed || focused ? 'readout' : 'peak', told)}</p>
    </>
  );
}

/**
 * Steps through the cells as one flat list, row after row: a day up or down is 24 cells away.
 */
const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -HOURS_IN_DAY,
  ArrowDown: HOURS_IN_DAY,
};

/**
 * Saturday 23:00 is cell 5 × 24 + 23 = 143, so ArrowRight leads to 144, which is Sunday 00:00.
 */
function focusNeighbour(event: KeyboardEvent<HTMLElement>) {
  const step = STEPS[event.key];
  if (step === undefined) return;
  // Keeps the arrow keys from scrolling the page as well.
  event.preventDefault();
  // Finds the cells by their role in document order, so nothing else in the grid may bear the role
  // "img".
  const cells = [...(event.currentTarget.parentElement?.querySelectorAll<HTMLElement>('[role="img"]') ?? [])];
  // A step past either end finds no cell, and the focus stays where it is.
  cells[cells.indexOf(event.currentTarget) + step]?.focus();
}
