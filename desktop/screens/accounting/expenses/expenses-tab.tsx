/*
 * Lays out the expense page of one period: summary, daily chart beside cash, table beside category
 * breakdown, and the audit log below. The figures and their labels come from the same `records`
 * object, so they agree even while the picker has moved on to another period. The filter is held
 * by the caller and shared here: the summary and the breakdown set it, the table shows the result,
 * and choosing from either panel also scrolls to the table.
 */
import { cashCountKey } from '@core/accounting/cash-count';
import { periodNeedsYear } from '@core/accounting/expense-dates';
import {
  ALL_CATEGORIES,
  EMPTY_RECORD_FILTER,
  type ExpenseFilter,
  overdueCount,
} from '@core/accounting/expense-list';
import { monthOf } from '@core/reports/calendar';
import { monthTitle, periodLabel } from '@core/reports/period-titles';
import { useErrorText } from '@screens/base/error-text';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Toolbar } from '@screens/kit/toolbar';
import type { ExpenseCategory } from '@shared/records/accounting/expenses';
import { ArrowDown } from 'lucide-react';
import { type ReactNode, useRef } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { CashPanel } from '../cash/cash-panel';
import { CategoryBreakdown } from '../charts/category-breakdown';
import { DailyChart } from '../charts/daily-chart';
import { AuditPanel } from '../log/audit-panel';
import type { AccountRecords } from '../use-records';
import type { ExpenseRowActions } from './expense-row';
import { ExpenseTable } from './expense-table';
import { SummaryStrip } from './summary-strip';

// Both pairs of panels share their columns.
const PAIR = 'grid gap-2 xl:grid-cols-[minmax(0,1fr)_380px] xl:gap-3';

/**
 * One text per period mode, used by both the table and the breakdown when they have nothing to
 * show.
 */
const EMPTY_KEY = {
  day: 'preacc.periodEmpty.day',
  week: 'preacc.periodEmpty.week',
  month: 'preacc.periodEmpty.month',
  custom: 'preacc.periodEmpty.custom',
} as const;

type ExpensesTabProps = ExpenseRowActions & {
  // All of one period, which need not be the one that is being chosen.
  records: AccountRecords;
  /**
   * Dims the panels and marks them busy while they still show the earlier figures; the toolbar
   * with the picker stays outside the dimmed part.
   */
  isOutdated: boolean;
  today: string;
  isOwner: boolean;
  isBusy: boolean;
  filter: ExpenseFilter;
  onFilterChange: (filter: ExpenseFilter) => void;
  /**
   * Kept by the caller, because CashPanel is mounted anew whenever the key from cashCountKey
   * changes and would lose any state of its own.
   */
  countedKurus: number;
  onCount: (countedKurus: number) => void;
  onSelectDay: (date: string) => void;
  onAdd: () => void;
  onEditOpening: () => void;
  onCarryOver: (openingKurus: number) => void;
  /**
   * Built by the caller and only placed here, so that choosing a period stays apart from showing
   * one.
   */
  periodPicker: ReactNode;
};

// What a period brought and what it cost.
export function ExpensesTab({
  records,
  today,
  isOwner,
  isBusy,
  filter,
  onFilterChange,
  ...tab
}: ExpensesTabProps) {
  const { t, i18n } = useTranslation();
  const errorText = useErrorText();
  // Handed to the table's card, which is the target of the scrolling below.
  const table = useRef<HTMLElement>(null);
  const { selection, month, expenses, summary, ledger, overview, audit } = records;
  const { mode, anchor } = selection;
  const label = periodLabel(selection, i18n.language);
  // The month is named apart from the period, since the cash panel and the audit log are labelled
  // by month in every mode. The chart uses it too when a single day is selected, as it then draws
  // the whole month with that day marked.
  const monthLabel = monthTitle(month, i18n.language);
  const emptyText = t(EMPTY_KEY[mode]);
  // Stays unfiltered: the overdue count and the audit log must not change with what is chosen in
  // the table.
  const all = expenses.data?.rows ?? [];

  // Asks for the motion preference at each click, so a changed system setting takes effect without
  // a reload. With reduced motion the page jumps instead of gliding.
  function showRecords() {
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    table.current?.scrollIntoView({ block: 'start', behavior: isCalm ? 'auto' : 'smooth' });
  }

  // Their panel may be of another height then.
  function showFiltered(wanted: ExpenseFilter) {
    // The state update has to reach the DOM before the scroll starts. With ordinary batching the
    // scroll would aim at the layout of the old filter and could end in the wrong place once the
    // rows change. It needs an event handler as its caller, since React cannot flush in the middle
    // of rendering.
    flushSync(() => onFilterChange(wanted));
    showRecords();
  }

  // Choosing the active category again lifts only the category and leaves the page where it is.
  // Choosing another one keeps status and search text, then scrolls to the rows.
  function toggleCategory(category: ExpenseCategory) {
    if (filter.category === category) onFilterChange({ ...filter, category: ALL_CATEGORIES });
    else showFiltered({ ...filter, category });
  }

  return (
    <ScrollingMain>
      <Toolbar>
        {tab.periodPicker}
        <div className="ml-auto flex items-center gap-2">
          {overview.errorKey && (
            <p role="alert" className="text-sm text-err">
              {t('preacc.kpi.error')}
            </p>
          )}
          <Button variant="ghost" size="sm" aria-label={t('preacc.jumpToRecordsAria')} onClick={showRecords}>
            <ArrowDown />
            {t('preacc.jumpToRecords', { count: expenses.data?.rows.length ?? '—' })}
          </Button>
        </div>
      </Toolbar>
      <div
        aria-busy={tab.isOutdated}
        className={classes('flex flex-col gap-2 transition-opacity xl:gap-3', tab.isOutdated && 'opacity-50')}
      >
        <SummaryStrip
          mode={mode}
          overview={overview.data}
          overdueCount={overdueCount(all, today)}
          periodLabel={label}
          onShowUnpaid={() => showFiltered({ ...EMPTY_RECORD_FILTER, status: 'unpaid' })}
        />
        <div className={classes(PAIR, 'grid-cols-[minmax(0,1fr)_320px]')}>
          <DailyChart
            overview={records.chart}
            scope={mode === 'week' ? 'week' : 'month'}
            rangeLabel={mode === 'day' ? monthLabel : label}
            today={today}
            selectedDate={mode === 'day' ? anchor : null}
            onSelectDay={tab.onSelectDay}
          />
          <CashPanel
            key={cashCountKey(selection)}
            mode={mode}
            monthLabel={monthLabel}
            isCurrentMonth={month === monthOf(today)}
            ledger={ledger}
            overview={overview.data}
            isOwner={isOwner}
            isBusy={isBusy}
            countedKurus={tab.countedKurus}
            onCount={tab.onCount}
            onEditOpening={tab.onEditOpening}
            onCarryOver={tab.onCarryOver}
          />
        </div>
        <div className={classes(PAIR, 'items-start')}>
          <ExpenseTable
            ref={table}
            expenses={expenses}
            filter={filter}
            onFilterChange={onFilterChange}
            today={today}
            withYear={periodNeedsYear(selection, today)}
            isOwner={isOwner}
            isBusy={isBusy}
            periodLabel={label}
            emptyText={emptyText}
            onAdd={tab.onAdd}
            onPay={tab.onPay}
            onCorrect={tab.onCorrect}
            onRemove={tab.onRemove}
          />
          <CategoryBreakdown
            summary={summary}
            periodLabel={label}
            emptyText={emptyText}
            selected={filter.category}
            onToggle={toggleCategory}
          />
        </div>
        {audit.data ? (
          <AuditPanel rows={audit.data} monthLabel={monthLabel} expenses={all} />
        ) : (
          <ErrorBox>{audit.errorKey && errorText(audit.errorKey)}</ErrorBox>
        )}
      </div>
    </ScrollingMain>
  );
}
