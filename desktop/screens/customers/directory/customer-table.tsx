/*
 * Lists customers one page at a time with sortable headings, for live and archived customers
 * alike. Data is sorted first, then searched, and PagedTable cuts out the page, so sorting covers
 * the whole list and not just the visible rows. Figures come from a separate map and may be
 * missing for a customer, which leaves dashes in the row without holding it back. The buttons of a
 * row are the caller's, passed as children.
 */
import { districtOf } from '@core/customers/customer-district';
import { findCustomers } from '@core/customers/customer-search';
import {
  type DirectoryColumn,
  type DirectoryOrder,
  inDirectoryOrder,
  nextOrder,
} from '@core/customers/directory-order';
import { lastOrderAge } from '@core/customers/last-order-age';
import type { CloudRead } from '@screens/base/cloud-read';
import { displayPhone, formatMoney } from '@screens/base/format';
import { useNow } from '@screens/base/use-now';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { classes } from '@screens/kit/classes';
import { SortHead } from '@screens/kit/sort-head';
import type { CustomerDto, CustomerStatsRow } from '@shared/domain/customers/customer';
import { ORDER_CHANNELS, type OrderChannel } from '@shared/domain/vocabulary/enumerations';
import { type ReactNode, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { PagedTable } from './paged-table';

type CustomerTableProps = {
  label: string;
  customers: CloudRead<readonly CustomerDto[]>;
  statsById: ReadonlyMap<string, CustomerStatsRow>;
  empty: string;
  query: string;
  order: DirectoryOrder;
  onOrder: (order: DirectoryOrder) => void;
  page: number;
  onPage: (page: number) => void;
  // The buttons of a row.
  children: (customer: CustomerDto) => ReactNode;
};

export function CustomerTable({
  customers: { data, errorKey },
  statsById,
  query,
  order,
  onOrder,
  children,
  ...table
}: CustomerTableProps) {
  const { t } = useTranslation();
  const now = useNow();
  // Reduces each stats row to its spend, the one figure that sorting takes. Memoised because the
  // sorting below depends on this map: a fresh one on each render would sort the list again each
  // time.
  const spendById = useMemo(
    () => new Map([...statsById].map(([id, { spendKurus }]) => [id, spendKurus])),
    [statsById],
  );
  // Kept apart from the search, so typing filters the sorted list without sorting it again. Null
  // data stays null through both steps, which tells PagedTable that nothing was read yet.
  const ordered = useMemo(() => data && inDirectoryOrder(data, order, spendById), [data, order, spendById]);
  const found = useMemo(() => ordered && findCustomers(ordered, query), [ordered, query]);

  // Only the column in use gets a direction; the others get null. With order.column at 'spend',
  // the spend heading gets order.direction, and a click on the name heading passes
  // nextOrder(order, 'name') up.
  const sortHead = (column: DirectoryColumn, label: string, className?: string) => (
    <SortHead
      direction={order.column === column ? order.direction : null}
      arrows="↑↓"
      onPick={() => onOrder(nextOrder(order, column))}
      className={className}
    >
      {label}
    </SortHead>
  );

  return (
    <PagedTable
      rows={found}
      errorKey={errorKey}
      columns={7}
      head={
        <>
          {sortHead('name', t('customers.cols.customer'))}
          <th className="w-[18%]">{t('customers.cols.district')}</th>
          <th className="w-16 xl:w-40">{t('customers.cols.source')}</th>
          {sortHead('recent', t('customers.cols.lastOrder'), 'w-28 xl:w-40')}
          {sortHead('orders', t('customers.cols.orders'), 'w-18 text-right xl:w-28')}
          {sortHead('spend', t('customers.cols.spend'), 'w-30 text-right xl:w-40')}
          <th className="w-34 text-right xl:w-64">{t('customers.cols.actions')}</th>
        </>
      }
      {...table}
    >
      {(customer) => (
        <CustomerRow key={customer.id} customer={customer} stats={statsById.get(customer.id)} now={now}>
          {children(customer)}
        </CustomerRow>
      )}
    </PagedTable>
  );
}

/**
 * Stands for a value that is missing, as opposed to a zero: orderCount is printed even when 0.
 */
const NONE = <span className="text-dim">—</span>;

type CustomerRowProps = {
  customer: CustomerDto;
  stats: CustomerStatsRow | undefined;
  now: number;
  children: ReactNode;
};

function CustomerRow({ customer, stats, now, children }: CustomerRowProps) {
  const { t } = useTranslation();
  // A name of only spaces becomes '' here, which is falsy, so the row shows the dimmed unnamed
  // text instead of a blank line.
  const name = customer.name.trim();
  return (
    <tr>
      <td>
        <b className={classes('block truncate text-lg font-semibold', !name && 'text-dim')}>
          {name || t('customers.unnamed')}
        </b>
        <span className="block truncate text-dim">{displayPhone(customer.phone)}</span>
      </td>
      <td className="truncate">{districtOf(customer) ?? NONE}</td>
      <td>{stats ? <Source channel={stats.source} /> : NONE}</td>
      <td>{lastOrderAge(customer.lastOrderAt, now, t) ?? NONE}</td>
      <td className="text-right">{customer.orderCount}</td>
      <td className="text-right text-lg font-semibold">{stats ? formatMoney(stats.spendKurus) : NONE}</td>
      <td>
        <span className="flex items-center justify-end xl:gap-1">{children}</span>
      </td>
    </tr>
  );
}

/**
 * The cast is needed because includes on an array of OrderChannel would refuse a plain string.
 */
const isKnownChannel = (channel: string): channel is OrderChannel =>
  (ORDER_CHANNELS as readonly string[]).includes(channel);

function Source({ channel }: { channel: string }) {
  const { t } = useTranslation();
  // A channel outside ORDER_CHANNELS is shown as its raw text, without badge or translation.
  if (!isKnownChannel(channel)) return channel;
  return (
    <span className="flex items-center gap-2">
      <ChannelBadge channel={channel} size={24} />
      <span className="truncate max-xl:hidden">{t(`channel.${channel}`)}</span>
    </span>
  );
}
