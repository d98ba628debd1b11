/*
 * Shows one of three lists under a shared toolbar, with tab picking between everybody, the calls
 * and the archived customers. It keeps no state: search text, page, sort order and call period
 * come in through view, and each change goes back to the parent as a partial update. Opening,
 * archiving and adding customers are handed on as dialog requests, while orders and restoring go
 * straight to their own callbacks.
 */
import type { DirectoryOrder } from '@core/customers/directory-order';
import { istanbulToday } from '@core/day-clock';
import type { PeriodSelection } from '@core/reports/periods';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { IconButton } from '@screens/kit/icon-button';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { SearchInput } from '@screens/kit/search-input';
import { Toolbar } from '@screens/kit/toolbar';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { Eye, ShoppingBag, Trash2, Undo2, UserPlus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { OpenCustomersDialog } from '../dialogs/customers-dialog';
import { CallTable } from './call-table';
import { CustomerTable } from './customer-table';
import { prefillFor } from './order-prefill';
import type { Directory } from './use-directory';

/**
 * Each value picks the table to show and completes a translation key such as
 * customers.tabs.missed, so a new tab needs both a branch in CustomerLists and a text.
 */
export const LIST_TABS = ['all', 'missed', 'deleted'] as const;

// What staff look for. It stays while they read the reports.
export type DirectoryView = {
  /**
   * Its picker appears on the missed tab alone; the two customer tables ignore it.
   */
  callPeriod: PeriodSelection;
  query: string;
  /**
   * Sorts the two customer tables. The calls are not sorted by it.
   */
  order: DirectoryOrder;
  /**
   * One page number serves whichever tab is shown; PagedTable works out the rows from it.
   */
  page: number;
};

type CustomerListsProps = {
  tab: (typeof LIST_TABS)[number];
  directory: Directory;
  view: DirectoryView;
  /**
   * Sends only the fields that changed, such as { page: 2 }, so the parent has to merge them into
   * the view rather than replace it.
   */
  onChange: (changes: Partial<DirectoryView>) => void;
  onOpen: (dialog: OpenCustomersDialog) => void;
  onTakeOrder: (prefill: OrderPrefill) => void;
  // Null: another change is under way.
  onRestore: ((customer: CustomerDto) => void) | null;
};

// Everybody, who has called, or who was taken off the list.
export function CustomerLists({
  tab,
  directory,
  view: { callPeriod, query, order, page },
  onChange,
  onOpen,
  onTakeOrder,
  onRestore,
}: CustomerListsProps) {
  const { t } = useTranslation();
  const openCustomer = (customer: CustomerDto) => onOpen({ kind: 'customer', customer });
  // Shared by the all and deleted tabs. The calls table builds its own button, as a caller may
  // have no record to open.
  const detailsButton = (customer: CustomerDto) => (
    <IconButton label={t('customers.cols.info')} size="icon-xs" onClick={() => openCustomer(customer)}>
      <Eye />
    </IconButton>
  );
  // What all three tables take. CallTable gets just this, without the order and figures that
  // sorted adds for the customer tables.
  const list = {
    label: t(`customers.tabs.${tab}`),
    query,
    page,
    onPage: (to: number) => onChange({ page: to }),
  };
  // statsById may still be empty here; the tables then show a dash for source and spend instead of
  // waiting for the figures.
  const sorted = {
    ...list,
    order,
    onOrder: (next: DirectoryOrder) => onChange({ order: next }),
    statsById: directory.statsById,
  };

  return (
    <ScrollingMain>
      <Toolbar className="flex-nowrap">
        <SearchInput
          label={t('customers.searchPlaceholder')}
          value={query}
          onChange={(text) => onChange({ query: text })}
          className="flex-1 xl:max-w-120"
        />
        <IconButton
          label={t('customers.newUser')}
          withWord
          onClick={() => onOpen({ kind: 'new', phone: '' })}
        >
          <UserPlus />
        </IconButton>
        {tab === 'missed' && (
          <div className="ml-auto">
            <PeriodPicker
              selection={callPeriod}
              today={istanbulToday()}
              onChange={(period) => onChange({ callPeriod: period })}
            />
          </div>
        )}
      </Toolbar>
      {tab === 'all' && (
        <CustomerTable customers={directory.live} empty={t('customers.empty')} {...sorted}>
          {(customer) => (
            <>
              <IconButton
                label={t('customers.quickOrder')}
                withWord
                size="xs"
                onClick={() => onTakeOrder(prefillFor(customer))}
              >
                <ShoppingBag />
              </IconButton>
              {detailsButton(customer)}
              <IconButton
                label={t('customers.cols.delete')}
                title={t('customers.deleteHint')}
                size="icon-xs"
                onClick={() => onOpen({ kind: 'archive', customer })}
              >
                <Trash2 />
              </IconButton>
            </>
          )}
        </CustomerTable>
      )}
      {tab === 'deleted' && (
        <CustomerTable customers={directory.archived} empty={t('customers.noArchived')} {...sorted}>
          {(customer) => (
            <>
              {detailsButton(customer)}
              <IconButton
                label={t('customers.cols.restore')}
                withWord
                size="xs"
                disabled={!onRestore}
                onClick={() => onRestore?.(customer)}
              >
                <Undo2 />
              </IconButton>
            </>
          )}
        </CustomerTable>
      )}
      {tab === 'missed' && (
        <CallTable
          calls={directory.calls}
          customersById={directory.byId}
          onOpen={openCustomer}
          onAddContact={(phone) => onOpen({ kind: 'new', phone })}
          onTakeOrder={onTakeOrder}
          {...list}
        />
      )}
    </ScrollingMain>
  );
}
