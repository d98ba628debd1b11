/*
 * Draws the customer lists of the report as paged tables: two rankings, the new customers and
 * those who stay away. Rows come ready from the caller and the cards don't sort them; they add
 * titles, columns and formats. All of them draw the customer through CustomerCell, which decides
 * whether the name can be opened.
 */
import { reportedCustomer, silenceOf } from '@core/customers/customer-report';
import { formatBusinessDay, formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import type {
  CustomerReportRow,
  DormantCustomerRow,
  NewCustomerRow,
} from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';
import { NameCell, type OpenCustomer } from './name-cell';
import { PagedCard } from './paged-card';

type CardProps<Row> = OpenCustomer & { rows: readonly Row[]; isLoading: boolean };

const NUMBER = 'text-right whitespace-nowrap';
const COUNT = 'w-18 text-right';
const MONEY = 'w-28 text-right';
const DAY = 'w-26';

/**
 * An erased customer gets a null id, so that there is nothing to open, and a text with the short
 * id in place of the name. A phone that is missing or blank after trimming shows a dash.
 */
function CustomerCell({ row, ...open }: OpenCustomer & { row: CustomerReportRow }) {
  const { t } = useTranslation();
  const customer = reportedCustomer(row);
  const name = customer.isErased ? t('customers.erasedRecord', { id: customer.shortId }) : customer.name;
  return (
    <NameCell customerId={customer.isErased ? null : row.customerId} name={name} {...open}>
      {customer.isErased ? (
        <i className="block truncate text-dim">{name}</i>
      ) : (
        <b className="block truncate font-semibold">{name}</b>
      )}
      <span className="block truncate text-xs text-dim">{row.phone?.trim() || '—'}</span>
    </NameCell>
  );
}

/**
 * The value is part of the translation keys, so a new one needs its title and desc texts too.
 */
type RankCardProps = CardProps<CustomerReportRow> & { by: 'topOrders' | 'topSpend' };

/**
 * One card serves both rankings: by picks the texts, and the rows must already be in that order,
 * since nothing sorts them here. The place comes from PagedCard, not from the row.
 */
export function RankCard({ by, rows, isLoading, ...open }: RankCardProps) {
  const { t, i18n } = useTranslation();
  return (
    <PagedCard
      title={t(`customers.reports.${by}.title`)}
      description={t(`customers.reports.${by}.desc`)}
      columns={[
        { label: '#', className: 'w-11' },
        { label: t('customers.reports.cols.customer') },
        { label: t('customers.reports.cols.orders'), className: COUNT },
        { label: t('customers.reports.cols.amount'), className: MONEY },
        { label: t('customers.reports.cols.lastOrder'), className: 'w-28 text-right' },
      ]}
      rows={rows}
      isLoading={isLoading}
      empty={t('customers.reports.empty')}
    >
      {(row, place) => (
        <tr key={row.customerId}>
          <td className="text-dim">{place}</td>
          <CustomerCell row={row} {...open} />
          <td className="text-right font-semibold">{row.orderCount}</td>
          <td className={NUMBER}>{formatMoney(row.totalKurus)}</td>
          <td className="text-right text-dim">{formatBusinessDay(row.lastOrderOn, i18n.language)}</td>
        </tr>
      )}
    </PagedCard>
  );
}

/**
 * Has no place column, unlike the rankings. The columns and the cells of a row are two separate
 * lists that must keep the same order: customer, first order, orders, amount.
 */
export function NewCustomersCard({ rows, isLoading, ...open }: CardProps<NewCustomerRow>) {
  const { t, i18n } = useTranslation();
  return (
    <PagedCard
      title={t('customers.reports.newCustomers.title')}
      description={t('customers.reports.newCustomers.desc')}
      columns={[
        { label: t('customers.reports.cols.customer') },
        { label: t('customers.reports.cols.firstOrder'), className: DAY },
        { label: t('customers.reports.cols.orders'), className: COUNT },
        { label: t('customers.reports.cols.amount'), className: MONEY },
      ]}
      rows={rows}
      isLoading={isLoading}
      empty={t('customers.reports.empty')}
    >
      {(row) => (
        <tr key={row.customerId}>
          <CustomerCell row={row} {...open} />
          <td className="text-dim">{formatBusinessDay(row.firstOrderOn, i18n.language)}</td>
          <td className={NUMBER}>{row.orderCount}</td>
          <td className={NUMBER}>{formatMoney(row.totalKurus)}</td>
        </tr>
      )}
    </PagedCard>
  );
}

/**
 * The dormant row also fits CustomerReportRow, so it carries orderCount and totalKurus as well;
 * this card shows the lifetime fields instead, under headings of their own.
 */
export function DormantCard({ rows, isLoading, ...open }: CardProps<DormantCustomerRow>) {
  const { t, i18n } = useTranslation();
  return (
    <PagedCard
      title={t('customers.reports.dormant.title')}
      description={t('customers.reports.dormant.desc')}
      columns={[
        { label: t('customers.reports.cols.customer') },
        { label: t('customers.reports.cols.lastOrder'), className: DAY },
        { label: t('customers.reports.cols.silence'), className: 'w-22' },
        { label: t('customers.reports.cols.lifetimeOrders'), className: 'w-30 text-right' },
        { label: t('customers.reports.cols.lifetimeAmount'), className: MONEY },
      ]}
      rows={rows}
      isLoading={isLoading}
      empty={t('customers.reports.empty')}
    >
      {(row) => (
        <tr key={row.customerId}>
          <CustomerCell row={row} {...open} />
          <td className="text-dim">{formatBusinessDay(row.lastOrderOn, i18n.language)}</td>
          <td>
            <SilenceChip days={row.daysSinceLastOrder} />
          </td>
          <td className={NUMBER}>{row.lifetimeOrderCount}</td>
          <td className={NUMBER}>{formatMoney(row.lifetimeTotalKurus)}</td>
        </tr>
      )}
    </PagedCard>
  );
}

/**
 * silenceOf turns the days into a unit, a count and a tone; the unit picks the translation key, so
 * each unit it can return needs a text.
 */
function SilenceChip({ days }: { days: number }) {
  const { t } = useTranslation();
  const { unit, count, tone } = silenceOf(days);
  return <Chip tone={tone}>{t(`customers.reports.silence.${unit}`, { count })}</Chip>;
}
