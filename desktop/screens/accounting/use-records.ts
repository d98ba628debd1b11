import { type ClockWindow, EMPTY_TIMES, type RangeProblem } from '@core/clock-window';
import { monthOf } from '@core/reports/calendar';
import { type PeriodSelection, periodQueryString } from '@core/reports/periods';
import { type CloudRead, rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { useSession } from '@screens/base/session';
import { adminAuditRowSchema } from '@shared/domain/orders/order-history';
import {
  cashLedgerDtoSchema,
  expenseOverviewDtoSchema,
  expenseSummaryDtoSchema,
} from '@shared/records/accounting/expenses';
import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { employeesPath, ledgerPath, monthStaffSchema, periodExpensesSchema } from './cloud-accounts';

const auditSchema = rowsOf(adminAuditRowSchema);

// Whoever comes back to a period waits for what the other tills have booked since.
const FRESH = { forgets: true };

type Asked = { selection: PeriodSelection; times: ClockWindow; problem: RangeProblem | null };

// What the cloud knows of a period and of its month. Another period takes the place of the one on screen as a whole: until
// all its answers are in, the former stays, under its own date.
export function useRecords({ selection, times, problem }: Asked) {
  const restaurantId = useSession().user?.restaurantId;
  const month = monthOf(selection.anchor);
  const period = periodQueryString(selection, problem ? EMPTY_TIMES : times);
  const isDay = selection.mode === 'day';

  const expenses = useCloudRead(`/expenses?${period}`, periodExpensesSchema, FRESH);
  const summary = useCloudRead(`/expenses/summary?${period}`, expenseSummaryDtoSchema, FRESH);
  const ledger = useCloudRead(ledgerPath(month), cashLedgerDtoSchema, FRESH);
  const overview = useCloudRead(`/expenses/overview?${period}`, expenseOverviewDtoSchema, FRESH);
  const audit = useCloudRead(`/expenses/audit?month=${month}`, auditSchema, FRESH);
  // A single day is shown within its month.
  const monthPath = isDay ? `/expenses/overview?month=${month}` : null;
  const monthOverview = useCloudRead(monthPath, expenseOverviewDtoSchema, FRESH);
  // Whoever can be chosen for an expense stays so while another month loads.
  const staff = useCloudRead(employeesPath(month), monthStaffSchema, { ...FRESH, keepsLast: true });

  const shownExpenses = useFigures(expenses, true);
  const shownSummary = useFigures(summary);
  const shownLedger = useFigures(ledger);
  const shownOverview = useFigures(overview);
  const shownAudit = useFigures(audit);
  const shownMonth = useFigures(monthOverview);
  // The month's own figures are read again with each of its periods, so that all on screen are of one moment.
  const monthReads = [ledger, audit, monthOverview];
  const [read, setRead] = useState({ month, period });
  if (read.month !== month) setRead({ month, period });
  const isMonthOld = read.period !== period;
  const readMonth = useEffectEvent(() => Promise.all(monthReads.map(({ refresh }) => refresh())));
  useEffect(() => {
    if (!isMonthOld) return;
    let isAsked = true;
    readMonth().then(() => isAsked && setRead({ month, period }));
    return () => {
      isAsked = false;
    };
  }, [isMonthOld, month, period]);

  const asked = useMemo(
    () => ({
      restaurantId,
      selection,
      month,
      expenses: shownExpenses,
      summary: shownSummary,
      ledger: shownLedger,
      overview: shownOverview,
      // The days that the chart draws.
      chart: isDay ? shownMonth : shownOverview,
      audit: shownAudit,
    }),
    [
      restaurantId,
      selection,
      month,
      isDay,
      shownExpenses,
      shownSummary,
      shownLedger,
      shownOverview,
      shownMonth,
      shownAudit,
    ],
  );
  const isAnswered =
    !isMonthOld && [expenses, summary, overview, ...monthReads].every(({ isLoading }) => !isLoading);
  const [answered, setAnswered] = useState<typeof asked | null>(null);
  if (isAnswered && answered !== asked) setAnswered(asked);
  const last = answered?.restaurantId === restaurantId ? answered : null;

  const reads = [expenses, summary, staff, overview, ...monthReads];
  const refreshes = reads.map(({ refresh }) => refresh);
  const refresh = useCallback(() => Promise.all(refreshes.map((read) => read())), refreshes);

  return {
    month,
    // Null until a period has been read for the first time.
    records: isAnswered ? asked : last,
    isOutdated: !isAnswered,
    employees: staff.data?.rows ?? null,
    monthStaff: staff.dataPath === employeesPath(month) ? staff.data : null,
    employeesErrorKey: staff.errorKey,
    refresh,
  };
}

// What was read, or why it can't be shown. Figures that could not be read again may no longer fit those beside them; the
// rows of a list stay.
function useFigures<Data>({ data, errorKey }: CloudRead<Data>, staysOnError = false): Figures<Data> {
  const shown = errorKey && !staysOnError ? null : data;
  return useMemo(() => ({ data: shown, errorKey }), [shown, errorKey]);
}

export type Figures<Data> = { data: Data | null; errorKey: string | null };
export type AccountRecords = NonNullable<ReturnType<typeof useRecords>['records']>;
