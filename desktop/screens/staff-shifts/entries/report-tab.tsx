/*
 * Shows hours and pay per staff member for the chosen days. The filter comes from the parent and
 * goes into useRangeList, which asks the cloud for the report and reads it again when `revision`
 * moves. While the rows belong to another range than the filter above them, the card is dimmed and
 * marked busy instead of being emptied.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ErrorBox } from '@screens/kit/error-box';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Table } from '@screens/kit/table';
import {
  formatShiftMinutes,
  type StaffShiftReportRow,
  staffShiftReportSchema,
} from '@shared/records/shifts/staff-shifts';
import { useTranslation } from 'react-i18next';
import type { ShiftTabProps } from '../shared-props';
import { RangeFilter } from './range-filter';
import { useRangeList } from './use-range-list';

/**
 * Null means there is no amount and gives a dash, while 0 is an amount and is formatted: 600_000
 * kuruş becomes ₺6.000,00.
 */
const moneyOrDash = (kurus: number | null) => (kurus === null ? '—' : formatMoney(kurus));

export function ReportTab({ members, filter, onFilter, revision }: ShiftTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // `isOutdated` is also true for a range that ends before it begins. The hook then stays with the
  // last valid range, and its rows remain dimmed until the days are put right.
  const {
    data: report,
    errorKey,
    isOutdated,
  } = useRangeList('report', filter, staffShiftReportSchema, revision);
  const error = errorKey && errorText(errorKey);
  // With a report in hand, an error stands above the rows that stay. Without one, ListStates gets
  // the error together with a null list. The total row needs at least two rows, and its sums come
  // from the answer rather than being added up here.
  return (
    <ScrollingMain>
      <div className="flex items-center gap-2">
        <h1 className="px-1 text-lg font-semibold">{t('staff_shifts.tab.report')}</h1>
        <RangeFilter members={members} filter={filter} onFilter={onFilter} />
      </div>
      {report && <ErrorBox>{error}</ErrorBox>}
      <ListStates list={report?.rows ?? null} error={error} empty={t('staff_shifts.entries.empty')}>
        {(rows) => (
          <Card aria-busy={isOutdated} className="gap-0 py-0 pt-1 transition-opacity aria-busy:opacity-50">
            <Table className="[&_td]:h-13 [&_th]:text-right [&_th:first-child]:text-left">
              <thead>
                <tr>
                  <th>{t('staff_shifts.col.staff')}</th>
                  <th>{t('staff_shifts.col.days')}</th>
                  <th>{t('staff_shifts.col.entries')}</th>
                  <th>{t('staff_shifts.col.total')}</th>
                  <th>{t('staff_shifts.col.wage')}</th>
                  <th>{t('staff_shifts.col.pay')}</th>
                </tr>
              </thead>
              <tbody>
                {rows.map((row) => (
                  <ReportRow key={row.staffUserId} row={row} />
                ))}
              </tbody>
              {report && rows.length >= 2 && (
                <tfoot>
                  <tr className="text-right text-lg font-semibold">
                    <td colSpan={3} className="text-left">
                      {t('staff_shifts.report.total', { count: rows.length })}
                    </td>
                    <td>{formatShiftMinutes(report.totalMinutes)}</td>
                    <td />
                    <td>{moneyOrDash(report.totalPayKurus)}</td>
                  </tr>
                </tfoot>
              )}
            </Table>
          </Card>
        )}
      </ListStates>
    </ScrollingMain>
  );
}

/**
 * The chip for flagged entries and the one for an open shift don't depend on each other, so a row
 * can carry both. Pay is taken from the row and not worked out here: in the test's row 2400
 * minutes are 40 hours, which at 15_000 kuruş an hour make the 600_000 it brings along.
 */
function ReportRow({ row }: { row: StaffShiftReportRow }) {
  const { t } = useTranslation();
  const { name, flagged, open, days, entries, minutes, hourlyWageKurus, payKurus } = row;
  return (
    <tr className="text-right">
      <td className="text-left">
        <span className="flex items-center gap-2 text-lg font-semibold">
          {name}
          {flagged > 0 && (
            <Chip tone="warn" title={t('staff_shifts.entries.autoClosedHint')}>
              {t('staff_shifts.report.flagged', { count: flagged })}
            </Chip>
          )}
          {open > 0 && <Chip tone="ok">{t('staff_shifts.now.in')}</Chip>}
        </span>
      </td>
      <td>{days}</td>
      <td>{entries}</td>
      <td className="text-lg font-semibold whitespace-nowrap">{formatShiftMinutes(minutes)}</td>
      <td className="text-dim">{moneyOrDash(hourlyWageKurus)}</td>
      <td className="text-lg font-semibold">{moneyOrDash(payKurus)}</td>
    </tr>
  );
}
