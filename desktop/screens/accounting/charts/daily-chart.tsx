/*
 * Shows a period's days as a chart with revenue and expense bars, a line for the running net and a
 * sentence with the figures of one day. The outer component chooses between the chart, an error
 * and a text for an empty period. The inner one keeps what pointer, keyboard and arrow buttons
 * point at, merges these into one marked day and feeds that to the sentence and the background
 * washes. Geometry comes from drawDays, which gets the days and the measured room. A chosen day
 * goes up through onSelectDay and comes back as selectedDate, so the selection itself is not
 * stored here.
 */
import { hasActivity, readoutDay, rovingDay, stepDay } from '@core/accounting/daily-chart';
import { drawDays, isDayLabelled } from '@core/accounting/daily-drawing';
import { MINUS, minusMoney, shortMoney } from '@core/money/money-texts';
import { readoutDayLabel, weekdayLabel } from '@core/reports/period-titles';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { useElementSize } from '@screens/kit/charts/use-element-size';
import { ErrorBox } from '@screens/kit/error-box';
import { IconButton } from '@screens/kit/icon-button';
import type { ExpenseOverviewDto, OverviewDayDto } from '@shared/records/accounting/expenses';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { type KeyboardEvent, memo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PanelHead } from '../panel-head';
import type { Figures } from '../use-records';

/**
 * The first of each pair ends a translation key under preacc.chart, the second gives the classes
 * of its mark. The three square marks carry the same fills as the bars and the thin one stands for
 * the line, so a colour changed in the drawing has to be changed here too.
 */
const LEGEND = [
  ['revenue', 'size-2.5 bg-accent-fill'],
  ['expense', 'size-2.5 bg-border-strong'],
  ['lossDay', 'size-2.5 bg-err-fill'],
  ['cumulative', 'h-0.5 w-3.5 bg-ink'],
] as const;

type DailyChartProps = {
  overview: Figures<ExpenseOverviewDto>;
  scope: 'week' | 'month';
  rangeLabel: string;
  today: string;
  /**
   * Null while no day is chosen.
   */
  selectedDate: string | null;
  onSelectDay: (date: string) => void;
};

// Each day's revenue above its expenses, and what is left of all days so far. A press on a day opens that day. It isn't
// drawn anew for each letter in the search below it.
export const DailyChart = memo(function DailyChart({
  overview,
  scope,
  rangeLabel,
  ...chosen
}: DailyChartProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Without data this is an empty list, so the check for activity fails and the box with the error
  // or the empty text appears. An error is shown only while there is no data; figures read earlier
  // stay on screen in spite of it.
  const days = overview.data?.days ?? [];
  const emptyText = t(scope === 'week' ? 'preacc.chart.emptyWeek' : 'preacc.chart.emptyMonth');
  return (
    <Card className="min-w-0 gap-1 p-3 xl:p-4 xl:pt-3">
      <PanelHead title={t('preacc.chart.title')} note={rangeLabel}>
        <div aria-hidden className="flex gap-3 text-xs whitespace-nowrap text-dim max-xl:gap-2">
          {LEGEND.map(([key, mark]) => (
            <span key={key} className="flex items-center gap-1.5">
              <span className={mark} />
              {t(`preacc.chart.${key}`)}
            </span>
          ))}
        </div>
      </PanelHead>
      {days.some(hasActivity) ? (
        <Days key={`${days[0]?.date} ${days.length}`} days={days} scope={scope} {...chosen} />
      ) : (
        <div className="grid min-h-52 flex-1 place-items-center text-sm text-dim">
          {overview.errorKey && !overview.data ? (
            <ErrorBox>{errorText(overview.errorKey)}</ErrorBox>
          ) : (
            emptyText
          )}
        </div>
      )}
    </Card>
  );
});

type DaysProps = Pick<DailyChartProps, 'scope' | 'today' | 'selectedDate' | 'onSelectDay'> & {
  days: readonly OverviewDayDto[];
};

/**
 * Needs at least one day, which its caller ensures by asking for activity first. The caller's key
 * is made of the first date and the number of days, so another period mounts this anew and no
 * hovered, focused or browsed date of the former period is left over.
 */
function Days({ days, scope, today, selectedDate: selected, onSelectDay }: DaysProps) {
  const { t, i18n } = useTranslation();
  const locale = i18n.language;
  // The ref sits on the div around the drawing, and the rest is that div's size, from which
  // drawDays works. The svg is positioned absolutely in it, so the drawing can't stretch the box
  // by whose size it is drawn.
  const { ref, ...room } = useElementSize();
  // Pointer and focus are kept apart, so that a pointer leaving the drawing doesn't take the mark
  // from the day that has the keyboard focus.
  const [hovered, setHovered] = useState<string | null>(null);
  const [focused, setFocused] = useState<string | null>(null);
  // Where staff were is forgotten once a day is chosen.
  const [browsing, setBrowsing] = useState({ selected, date: null as string | null });
  // The date counts only under the selection it was noted with, so no effect has to clear it.
  // Noted as the 21st while nothing was selected, it reads as null in the very render in which the
  // 20th becomes selected.
  const browsed = browsing.selected === selected ? browsing.date : null;
  const setBrowsed = (date: string | null) => setBrowsing({ selected, date });
  // The mounted group of each date, so that the arrow keys can move the real focus to another day.
  const targets = useRef(new Map<string, SVGGElement>());

  // The pointer wins over the focus, and the focus over the day browsed last. With the pointer on
  // the 5th and the focus on the 9th the 5th is marked; once the pointer leaves, it is the 9th
  // again.
  const marked = hovered ?? focused ?? browsed;
  const readout = readoutDay(days, { hovered: marked, selected, today });
  // Relies on readoutDay to return a date out of these days; any other date would leave this
  // undefined and break the sentence below.
  const shown = days.find(({ date }) => date === readout)!;
  // The one day that the Tab key reaches. The other days have tabIndex -1 and are reached by arrow
  // keys, so a month doesn't cost some thirty presses of Tab.
  const tabStop = browsed ?? rovingDay(days, { selected, today });
  const drawing = drawDays(days, room);
  const { plot, barTopKurus, netTopKurus } = drawing;
  const dayLabel = (date: string) => readoutDayLabel(date, locale, scope === 'week');

  // A group in an svg gets no click from Enter or Space as a real button does, so both are handled
  // here. Their default is prevented because Space would otherwise scroll the page.
  function onKey(event: KeyboardEvent, date: string) {
    if (event.key === 'Enter' || event.key === ' ') {
      event.preventDefault();
      return onSelectDay(date);
    }
    // At either end the step finds no day and the date itself stands in, so the key is still
    // handled and doesn't scroll. A key that isn't listed gives undefined and returns before
    // preventDefault, which leaves Tab and the rest to the browser.
    const targetOf: Partial<Record<string, string | null | undefined>> = {
      ArrowLeft: stepDay(days, date, -1) ?? date,
      ArrowRight: stepDay(days, date, 1) ?? date,
      Home: days[0]?.date,
      End: days.at(-1)?.date,
    };
    const target = targetOf[event.key];
    if (!target) return;
    event.preventDefault();
    // Moving the focus is enough: the group's onFocus then sets the focused and the browsed date,
    // and the sentence and the tab stop follow from these.
    targets.current.get(target)?.focus();
  }

  // Counts from the day in the sentence, not from the selected one, and only moves the sentence:
  // onSelectDay isn't called. Where there is no further day the target is empty and the button is
  // disabled.
  const stepButton = (key: 'prevDay' | 'nextDay', delta: number) => {
    const target = stepDay(days, readout, delta);
    return (
      <IconButton
        label={t(`preacc.chart.${key}`)}
        size="icon-xs"
        disabled={!target}
        onClick={() => setBrowsed(target)}
      >
        {delta < 0 ? <ChevronLeft /> : <ChevronRight />}
      </IconButton>
    );
  };

  // Up, zero and, where anything hangs below it, down.
  const scale = [
    { y: plot.top, sign: '', barKurus: barTopKurus, netKurus: netTopKurus },
    { y: plot.zero, sign: '', barKurus: 0, netKurus: null },
    ...(drawing.hasDownside
      ? [{ y: plot.bottom, sign: MINUS, barKurus: barTopKurus, netKurus: netTopKurus }]
      : []),
  ];

  // The sentence is a live region, so a screen reader speaks the new figures after a step. Its net
  // belongs to that one day: 120,000 kuruş of revenue and 150,000 of expenses give −30,000,
  // whatever the line in the drawing has reached by then.
  return (
    <>
      <div className="flex items-center gap-2">
        <p aria-live="polite" className="mr-auto text-sm leading-4.5">
          <b className="font-semibold">{dayLabel(shown.date)}</b>
          {' · '}
          {t('preacc.chart.revenue')} {formatMoney(shown.revenueKurus)}
          {' · '}
          {t('preacc.chart.expense')} {formatMoney(shown.expenseKurus)}
          {' · '}
          {t('preacc.chart.net')} {minusMoney(shown.revenueKurus - shown.expenseKurus)}
        </p>
        {stepButton('prevDay', -1)}
        {stepButton('nextDay', 1)}
      </div>
      <div ref={ref} className="relative min-h-52 flex-1">
        {/* biome-ignore lint/a11y/useSemanticElements: a drawing takes no fieldset. */}
        <svg
          viewBox={`0 0 ${drawing.width} ${drawing.height}`}
          role="group"
          aria-label={t('preacc.chart.title')}
          className="absolute inset-0 size-full overflow-visible text-xs max-xl:text-2xs"
          onPointerLeave={() => setHovered(null)}
        >
          <g aria-hidden>
            {scale.map(({ y, sign, barKurus, netKurus }) => (
              <g key={y}>
                <line
                  x1={plot.left}
                  x2={plot.left + plot.width}
                  y1={y}
                  y2={y}
                  className={y === plot.zero ? 'stroke-border-strong' : 'stroke-border'}
                />
                <text x={plot.left - 10} y={y + 4} textAnchor="end" className="fill-dim">
                  {sign + shortMoney(barKurus, locale)}
                </text>
                {netKurus !== null && (
                  <text x={plot.left + plot.width + 10} y={y + 4} className="fill-ink">
                    {sign + shortMoney(netKurus, locale)}
                  </text>
                )}
              </g>
            ))}
          </g>
          {drawing.slots.map((slot, index) => {
            const { date, revenue, expense } = slot;
            // Slots and days are paired by their index, so drawDays has to return one slot for
            // each day in the same order.
            const { revenueKurus, expenseKurus } = days[index]!;
            const wash = washOf(date, { selected, today, marked });
            // A week names each of its days. A month writes the number of each day only if the
            // drawing has room for that, otherwise just of those that isDayLabelled picks. The
            // number comes from the end of the date: "2026-12-05" gives "05" and then 5.
            const hasLabel = scope === 'week' || drawing.labelsEveryDay || isDayLabelled(date);
            return (
              // biome-ignore lint/a11y/useSemanticElements: a drawing takes no button.
              <g
                key={date}
                ref={(element) => {
                  // React calls the returned function when the group goes or the callback is
                  // replaced, so the map holds no element that has left the page. The void keeps
                  // the result of delete from being returned.
                  if (element) targets.current.set(date, element);
                  return () => void targets.current.delete(date);
                }}
                role="button"
                tabIndex={date === tabStop ? 0 : -1}
                aria-label={[
                  dayLabel(date),
                  `${t('preacc.chart.revenue')} ${formatMoney(revenueKurus)}`,
                  `${t('preacc.chart.expense')} ${formatMoney(expenseKurus)}`,
                ].join(' · ')}
                className="cursor-pointer"
                onPointerEnter={() => setHovered(date)}
                onPointerLeave={() => setHovered((now) => (now === date ? null : now))}
                onFocus={() => {
                  // The focused date ends with the blur, the browsed one stays. So whoever tabs
                  // away and back lands on the same day. The blur clears the focus only if it is
                  // still this day's, which leaves alone a date that another day has set since.
                  setFocused(date);
                  setBrowsed(date);
                }}
                onBlur={() => setFocused((now) => (now === date ? null : now))}
                onClick={() => onSelectDay(date)}
                onKeyDown={(event) => onKey(event, date)}
              >
                {wash && (
                  <rect
                    x={slot.washLeft}
                    y={plot.top}
                    width={drawing.washWidth}
                    height={plot.height}
                    rx={6}
                    className={wash}
                  />
                )}
                {revenue && <path d={revenue} className="fill-accent-fill" />}
                {expense && (
                  <path d={expense} className={slot.isLoss ? 'fill-err-fill' : 'fill-border-strong'} />
                )}
                {hasLabel && (
                  <text x={slot.middle} y={drawing.height - 8} textAnchor="middle" className="fill-dim">
                    {scope === 'week' ? weekdayLabel(date, locale) : Number(date.slice(-2))}
                  </text>
                )}
                <rect
                  x={slot.left}
                  y={plot.top}
                  width={drawing.slotWidth}
                  height={plot.height}
                  className="fill-transparent"
                />
              </g>
            );
          })}
          <polyline
            points={drawing.netLine}
            className="pointer-events-none fill-none stroke-ink stroke-2"
            strokeLinejoin="round"
          />
        </svg>
      </div>
    </>
  );
}

type Marks = { selected: string | null; today: string; marked: string | null };

/**
 * The order decides where several apply: a selected day keeps its accent even if it is today and
 * under the pointer, and today isn't changed by being marked. Null draws no background at all.
 */
function washOf(date: string, { selected, today, marked }: Marks): string | null {
  if (date === selected) return 'fill-accent-wash';
  if (date === today) return 'fill-wash-strong';
  return date === marked ? 'fill-wash' : null;
}
