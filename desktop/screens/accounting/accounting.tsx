/*
 * Waits for the business date, then holds the state that the accounting tabs share: the period,
 * its clock times, the expense filter, the till count and the open dialog. The period goes into
 * useRecords, which gives back the figures and a refresh; useChanges takes that refresh together
 * with the month and the employees. Tabs report what was pressed through callbacks, and one dialog
 * slot below them shows the result. Since this state lives above the tabs, it outlasts a switch
 * between them, although the tab left behind is unmounted. The day close tab takes no part in the
 * period and gets only the business date.
 */
import { cashCountKey } from '@core/accounting/cash-count';
import { EMPTY_RECORD_FILTER, type ExpenseFilter } from '@core/accounting/expense-list';
import { EMPTY_TIMES, rangeProblem } from '@core/clock-window';
import { firstDayOf } from '@core/reports/calendar';
import { jumpToDay, type PeriodSelection, periodRange } from '@core/reports/periods';
import { useBusinessDate } from '@screens/base/business-date';
import { useIsOwner } from '@screens/base/session';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Button } from '@screens/kit/button';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import { Plus, UserPlus } from 'lucide-react';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccountDialogs, type OpenDialog } from './account-dialogs';
import { DayCloseTab } from './day-close/day-close-tab';
import { EmployeesTab } from './employees/employees-tab';
import { payeesOf } from './expense-dialogs/payees';
import { ExpensesTab } from './expenses/expenses-tab';
import { useChanges } from './use-changes';
import { useRecords } from './use-records';

/**
 * The order here is the order of the tabs in the bar. Each value is also the end of a translation
 * key under preacc, so a new tab needs its label there and its own branch in the markup below.
 */
const TABS = ['expenses', 'employees', 'dayClose'] as const;

// What the restaurant spends and earns, whom it pays, and how each day's till is closed.
export default function Accounting() {
  // Accounts mounts only once there is a date, because its first period is built from it and
  // useState reads that starting value a single time.
  const today = useBusinessDate();
  if (today) return <Accounts today={today} />;
  return (
    <ScrollingMain>
      <AwaitedSettings />
    </ScrollingMain>
  );
}

function Accounts({ today }: { today: string }) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  // One press state serves the changes, the employees tab, the day close tab and the toast at the
  // end, so a message from any of them appears in the same place.
  const presses = usePress();

  const [tab, setTab] = useState<(typeof TABS)[number]>('expenses');
  // Starts on the month that holds the business date. If the date moves on while the screen is
  // open, the chosen period stays as it is.
  const [selection, setSelection] = useState<PeriodSelection>({ mode: 'month', anchor: today });
  // Keeps the same identity between renders, so a child can list it as a dependency without
  // running again each time.
  const selectDay = useCallback((anchor: string) => setSelection({ mode: 'day', anchor }), []);
  const [times, setTimes] = useState(EMPTY_TIMES);
  // Clock times are checked only against a custom range. In the other modes the problem is null,
  // even if times typed earlier are still held.
  const problem = selection.mode === 'custom' ? rangeProblem(periodRange(selection), times) : null;
  const [filter, setFilter] = useState<ExpenseFilter>(EMPTY_RECORD_FILTER);
  // A count is stored with the key of the records it was made against. Under another key the panel
  // gets 0, which means nothing counted; going back to the first key brings the amount back,
  // unless a newer count has replaced it.
  const [counted, setCounted] = useState({ key: '', kurus: 0 });
  // Every opening stores a new object, and close compares by identity. That tells two openings of
  // the same kind apart, so a late save from the first leaves the second open. A shared constant
  // object would break this.
  const [dialog, setDialog] = useState<OpenDialog | null>(null);
  // What is saved after its dialog was left closes no other one.
  const close = () => setDialog((now) => (now === dialog ? null : now));

  const { month, records, isOutdated, employees, monthStaff, employeesErrorKey, refresh } = useRecords({
    selection,
    times,
    problem,
  });
  const changes = useChanges({ presses, selection, month, employees, refresh });
  const { isBusy } = changes;

  const addExpense = () => setDialog({ kind: 'addExpense' });

  // Taken from the selection inside the loaded records, not from the one in the picker, so a count
  // stays tied to the figures on screen while another period loads.
  const countKey = records && cashCountKey(records.selection);

  function count(kurus: number) {
    if (!countKey) return;
    // The till may have taken in more since the period was read.
    if (counted.key !== countKey) refresh();
    // Storing the key here means that only the first entry under a key refreshes; further typing
    // finds the same key and changes just the amount.
    setCounted({ key: countKey, kurus });
  }

  return (
    <>
      <BarTabs
        tabs={TABS.map((value) => ({ value, label: t(`preacc.${value}`) }))}
        value={tab}
        onChange={setTab}
      />
      <TopBarPortal slot="actions">
        {tab === 'expenses' && (
          <Button onClick={addExpense}>
            <Plus />
            {t('preacc.addExpense')}
          </Button>
        )}
        {tab === 'employees' && (
          <Button disabled={!isOwner} onClick={() => setDialog({ kind: 'addEmployee' })}>
            <UserPlus />
            {t('preacc.addEmployee')}
          </Button>
        )}
        {tab !== 'dayClose' && <BarRefreshButton onRefresh={refresh} />}
      </TopBarPortal>

      {tab === 'expenses' && !records && (
        <p role="status" className="py-8 text-center text-sm text-dim">
          {t('common.loading')}
        </p>
      )}
      {tab === 'expenses' && records && (
        <ExpensesTab
          records={records}
          isOutdated={isOutdated}
          today={today}
          isOwner={isOwner}
          isBusy={isBusy}
          filter={filter}
          onFilterChange={setFilter}
          countedKurus={counted.key === countKey ? counted.kurus : 0}
          onCount={count}
          onSelectDay={selectDay}
          onAdd={addExpense}
          onPay={(expense) => setDialog({ kind: 'pay', expense })}
          onCorrect={(expense) => setDialog({ kind: 'correct', expense })}
          onRemove={(expense) => setDialog({ kind: 'delete', expense })}
          onEditOpening={() => {
            // An opening that is unset, or a ledger that hasn't loaded, starts the dialog at 0.
            const openingKurus = records.ledger.data?.openingKurus ?? 0;
            // The month is taken from the same records as the amount, so the dialog can't pair one
            // month's opening with another month's name.
            setDialog({ kind: 'opening', month: records.month, openingKurus });
          }}
          onCarryOver={(kurus) => changes.carryOver(records.month, kurus)}
          periodPicker={
            <PeriodPicker
              selection={selection}
              onChange={setSelection}
              today={today}
              clock={{ times, onTimesChange: setTimes, problem, hint: t('preacc.period.clockHint') }}
            />
          }
        />
      )}
      {tab === 'employees' && (
        <EmployeesTab
          employees={monthStaff?.rows ?? null}
          totalKurus={monthStaff?.total ?? null}
          errorKey={employeesErrorKey}
          isOwner={isOwner}
          pending={isBusy}
          month={month}
          periodControl={
            <PeriodPicker
              modes={['month']}
              selection={{ mode: 'month', anchor: firstDayOf(month) }}
              // A range of days is too short to reach another month.
              onChange={(picked) =>
                setSelection(
                  selection.mode === 'custom' ? picked : jumpToDay(selection, picked.anchor, today),
                )
              }
              today={today}
            />
          }
          addOpen={dialog?.kind === 'addEmployee'}
          onOpenAdd={() => setDialog({ kind: 'addEmployee' })}
          onCloseAdd={close}
          onSubmitEmployee={changes.addEmployee}
          wasAdded={changes.wasAdded}
          onOpenShiftCard={changes.openShiftCard}
          onToggleEmployee={changes.toggleEmployee}
          onReload={refresh}
          presses={presses}
        />
      )}
      {tab === 'dayClose' && <DayCloseTab todayDate={today} isOwner={isOwner} presses={presses} />}

      <AccountDialogs
        open={dialog}
        today={today}
        payees={payeesOf(employees ?? [], changes.cardIds)}
        changes={changes}
        onClose={close}
      />
      <Toast toast={presses.toast} />
    </>
  );
}
