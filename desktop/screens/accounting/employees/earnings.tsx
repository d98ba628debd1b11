/*
 * Shows what an employee costs: MonthCost gives the month's total with the pay it rests on, and
 * Earnings lists the payments of a chosen period. Both display amounts as they were delivered and
 * add nothing up themselves. Changing the period goes through setPeriod, and the new rows, total
 * or error come back through the same Statement.
 */
import { STATEMENT_PERIODS } from '@core/accounting/employee-statement';
import { dayWithYearLabel } from '@core/reports/period-titles';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { ListStates } from '@screens/kit/list-states';
import { Segmented } from '@screens/kit/segmented';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { useTranslation } from 'react-i18next';
import type { Statement } from './use-statement';

// `days` are those of the period chosen below; null while they are not known.
export function MonthCost({ employee, days }: { employee: EmployeeDto; days: number | null }) {
  // The total comes from monthCostKurus and is not worked out from days and wage, so it stands
  // even while days is null and the line below shows a dash. A known 0 is shown as 0, because ??
  // replaces just null and undefined.
  const { t } = useTranslation();
  // payType decides which of the two amounts is meaningful to show: DAILY takes the daily wage
  // along with the days, and anything else the monthly salary.
  const { payType, dailyWageKurus, monthlySalaryKurus } = employee;
  return (
    <div className="text-right text-sm text-dim">
      <p>{t('preacc.monthCost')}</p>
      <p className="text-2xl font-semibold text-ink">{formatMoney(employee.monthCostKurus)}</p>
      <p>
        {payType === 'DAILY'
          ? t('preacc.monthCostDaily', { days: days ?? '—', wage: formatMoney(dailyWageKurus) })
          : t('preacc.monthCostMonthly', { salary: formatMoney(monthlySalaryKurus) })}
      </p>
      {employee.sgk && <p>{t('preacc.sgkNote')}</p>}
    </div>
  );
}

export function Earnings({ period, setPeriod, data, errorKey }: Statement) {
  // While data is missing, the total is left out and the list gets null, which is different from
  // an empty array: an empty period still shows its total line with a count of 0. In a row, an
  // empty note is filtered out, so no dot is left dangling after the category.
  const { t, i18n } = useTranslation();
  const errorText = useErrorText();
  return (
    <div className="flex flex-col gap-3">
      <Segmented
        label={t('preacc.statementHistory')}
        options={STATEMENT_PERIODS.map((value) => ({ value, label: t(`preacc.period.${value}`) }))}
        value={period}
        onChange={setPeriod}
        className="w-fit"
      />
      {data && (
        <p className="flex items-baseline justify-between text-sm text-dim">
          {t('preacc.statementTotal', { count: data.rows.length })}
          <b className="text-xl font-semibold text-ink">{formatMoney(data.totalKurus)}</b>
        </p>
      )}
      <ListStates
        list={data?.rows ?? null}
        error={errorKey && errorText(errorKey)}
        empty={t('preacc.statementEmpty')}
      >
        {(rows) => (
          <ul className="divide-y border-t">
            {rows.map(({ id, category, note, date, paidVia, amountKurus }) => (
              <li key={id} className="flex min-h-14 items-center gap-3 py-2">
                <span className="min-w-0 flex-1">
                  <span className="block truncate">
                    {[t(`expenseCategory.${category}`), note].filter(Boolean).join(' · ')}
                  </span>
                  <span className="text-sm text-dim">{dayWithYearLabel(date, i18n.language)}</span>
                </span>
                <Chip>{t(`paidVia.${paidVia}`)}</Chip>
                <b className="w-28 text-right text-lg font-semibold">{formatMoney(amountKurus)}</b>
              </li>
            ))}
          </ul>
        )}
      </ListStates>
    </div>
  );
}
