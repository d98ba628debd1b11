/*
 * Builds the two tables of the phone report, staff figures and missed calls, on top of PagedCard.
 * Each card supplies columns and a function that draws one row, and leaves slicing, the loading
 * text and the empty text to PagedCard. The staff table shows all its rows at once, while the
 * missed calls are paged and let staff open the customer through NameCell.
 */
import { missedResult, rateText } from '@core/customers/phone-report';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import type { CallReport, CallReportMissedRow } from '@shared/domain/calls/call-report';
import { useTranslation } from 'react-i18next';
import { RingChip } from '../directory/ring-chip';
import { NameCell, type OpenCustomer } from './name-cell';
import { PagedCard } from './paged-card';

type PhoneStaffCardProps = { rows: CallReport['staff']; isLoading: boolean };

// Who turned calls into orders.
export function PhoneStaffCard({ rows, isLoading }: PhoneStaffCardProps) {
  const { t } = useTranslation();
  // The table has a fixed layout, so these widths hold whatever the cells contain: four figures at
  // 17% take 68% and leave 32% for the name.
  const figure = (key: 'calls' | 'converted' | 'rate' | 'avgOrder') => ({
    label: t(`customers.reports.phone.staffTable.col.${key}`),
    className: 'w-[17%] text-right',
  });
  // The page is as long as the list, so 14 staff rows make one page and no pager appears. Math.max
  // keeps the size at 1 for an empty list, which would otherwise ask for pages of 0 rows. A row
  // without a staffId collects what belongs to nobody and gets its own label, whereas a known id
  // without a name shows a dash. The average is compared with null, so an average of 0 still
  // appears as money.
  return (
    <PagedCard
      title={t('customers.reports.phone.staffTable.title')}
      description={t('customers.reports.phone.staffTable.desc')}
      columns={[
        { label: t('customers.reports.phone.staffTable.col.staff') },
        figure('calls'),
        figure('converted'),
        figure('rate'),
        figure('avgOrder'),
      ]}
      rows={rows}
      pageSize={Math.max(1, rows.length)}
      isLoading={isLoading}
      empty={t('customers.reports.phone.staffTable.empty')}
    >
      {({ staffId, name, callCount, convertedCount, conversionRate, avgOrderKurus }) => (
        <tr key={staffId} className="[&>:not(:first-child)]:text-right">
          <td className={classes('truncate', staffId ? 'font-semibold' : 'text-dim italic')}>
            {staffId ? (name ?? '—') : t('customers.reports.phone.staffTable.unassigned')}
          </td>
          <td>{callCount}</td>
          <td>{convertedCount}</td>
          <td>{rateText(conversionRate)}</td>
          <td>{avgOrderKurus === null ? '—' : formatMoney(avgOrderKurus)}</td>
        </tr>
      )}
    </PagedCard>
  );
}

type MissedCallsCardProps = OpenCustomer & { rows: readonly CallReportMissedRow[]; isLoading: boolean };

/**
 * The two customer callbacks are gathered in `open` and spread into each NameCell, which decides
 * whether the cell can be tapped.
 */
export function MissedCallsCard({ rows, isLoading, ...open }: MissedCallsCardProps) {
  const { t, i18n } = useTranslation();
  const column = (key: 'time' | 'caller' | 'ring' | 'result') =>
    t(`customers.reports.phone.missedTable.col.${key}`);
  // With keepsPage, a refreshed list leaves staff on the page they were reading. The customer id
  // is handed on only together with a name: a row without one shows just the phone number in
  // normal size and offers no button, even if it carries an id. With a name, the number moves to a
  // small second line.
  return (
    <PagedCard
      title={t('customers.reports.phone.missedTable.title')}
      description={t('customers.reports.phone.missedTable.desc')}
      columns={[
        { label: column('time'), className: 'w-28 xl:w-40' },
        { label: column('caller') },
        { label: column('ring'), className: 'w-24 xl:w-40', hint: t('customers.ring.hint') },
        { label: column('result'), className: 'w-80 xl:w-[36%]' },
      ]}
      rows={rows}
      keepsPage
      isLoading={isLoading}
      empty={t('customers.reports.phone.missedTable.empty')}
    >
      {(row) => (
        <tr key={row.id}>
          <td className="text-dim">{formatDayTime(row.calledAt, i18n.language)}</td>
          <NameCell
            customerId={row.customerName === null ? null : row.customerId}
            name={row.customerName ?? row.phone}
            {...open}
          >
            {row.customerName !== null && <b className="block truncate font-semibold">{row.customerName}</b>}
            <span className={classes('block truncate', row.customerName !== null && 'text-xs text-dim')}>
              {row.phone}
            </span>
          </NameCell>
          <td>
            <RingChip outcome="MISSED" ringSeconds={row.ringSeconds} />
          </td>
          <td>
            <ResultChip row={row} />
          </td>
        </tr>
      )}
    </PagedCard>
  );
}

function ResultChip({ row }: { row: CallReportMissedRow }) {
  const { t } = useTranslation();
  // `kind` picks the text and `tone` the colour; whatever else missedResult returns goes to the
  // translation as values to fill in. Each kind it can return therefore needs its own text under
  // phone.result.
  const { kind, tone, ...values } = missedResult(row);
  return <Chip tone={tone}>{t(`customers.reports.phone.result.${kind}`, values)}</Chip>;
}
