import { FIRST_ORDER } from '@core/customers/directory-order';
import { istanbulToday } from '@core/day-clock';
import type { PeriodSelection } from '@core/reports/periods';
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { IconButton } from '@screens/kit/icon-button';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { SearchInput } from '@screens/kit/search-input';
import { Toast } from '@screens/kit/toast';
import { Toolbar } from '@screens/kit/toolbar';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { Eye, PhoneCall, ShoppingBag, Trash2, Undo2, UserPlus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ChangeCustomers } from './dialogs/change-customers';
import { CustomersDialog, type OpenCustomersDialog } from './dialogs/customers-dialog';
import { archiveCustomer } from './dialogs/write-customer';
import { CallTable } from './directory/call-table';
import { CustomerTable } from './directory/customer-table';
import { prefillFor } from './directory/order-prefill';
import { useDirectory } from './directory/use-directory';
import { CustomerReports } from './reports/customer-reports';

const LIST_TABS = ['all', 'missed', 'deleted'] as const;
const OWNER_TABS = [...LIST_TABS, 'reports'] as const;

// Who orders here, who has called, and who was taken off the list.
export default function Customers({ onOpenCallerIdSettings, onTakeOrder }: ScreenProps['customers']) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const today = istanbulToday();
  const [callPeriod, setCallPeriod] = useState<PeriodSelection>({ mode: 'day', anchor: today });
  const [tab, setTab] = useState<(typeof OWNER_TABS)[number]>('all');
  const [page, setPage] = useState(0);
  const [query, setQuery] = useState('');
  const [order, setOrder] = useState(FIRST_ORDER);
  const [dialog, setDialog] = useState<OpenCustomersDialog | null>(null);
  const presses = usePress();
  const { showToast, showError } = presses;
  const directory = useDirectory(callPeriod);
  const isBusy = presses.isBusy('change');

  // Another filter, order or period begins at its first page.
  const anew =
    <Value,>(set: (value: Value) => void) =>
    (value: Value) => {
      set(value);
      setPage(0);
    };

  async function refresh() {
    const failure = await directory.refresh();
    if (failure) showError(failure);
  }

  const change: ChangeCustomers = (work, onDone) =>
    presses.send(
      'change',
      async () => {
        const answer = await work();
        // Nobody waits for the thousands that are read again.
        if (answer.ok) onDone(answer as Parameters<typeof onDone>[0]);
        return answer;
      },
      refresh,
    );

  const restore = (customer: CustomerDto) =>
    change(
      () => archiveCustomer(customer, 'restore'),
      () => showToast(t('customers.restored')),
    );

  const open = (customer: CustomerDto) => setDialog({ kind: 'customer', customer });

  const detailsButton = (customer: CustomerDto) => (
    <IconButton label={t('customers.cols.info')} size="icon-xs" onClick={() => open(customer)}>
      <Eye />
    </IconButton>
  );

  const list = {
    label: t(`customers.tabs.${tab}`),
    query,
    page,
    onPage: setPage,
    order,
    onOrder: anew(setOrder),
    statsById: directory.statsById,
  };
  return (
    <>
      <BarTabs
        tabs={(isOwner ? OWNER_TABS : LIST_TABS).map((value) => ({
          value,
          label: t(`customers.tabs.${value}`),
        }))}
        value={tab}
        onChange={anew(setTab)}
      />
      {tab === 'reports' ? (
        <CustomerReports
          onRefresh={refresh}
          canOpenCustomer={(id) => directory.byId.has(id)}
          onOpenCustomer={(id) => {
            const customer = directory.byId.get(id);
            if (customer) open(customer);
          }}
          showToast={showToast}
        />
      ) : (
        <>
          <TopBarPortal slot="actions">
            <IconButton label={t('customers.callerIdSettings')} onClick={onOpenCallerIdSettings}>
              <PhoneCall />
            </IconButton>
            <BarRefreshButton onRefresh={refresh} />
          </TopBarPortal>
          <main className="flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto p-2 xl:gap-3 xl:p-4">
            <Toolbar className="flex-nowrap">
              <SearchInput
                label={t('customers.searchPlaceholder')}
                value={query}
                onChange={anew(setQuery)}
                className="flex-1 xl:max-w-120"
              />
              <IconButton
                label={t('customers.newUser')}
                withWord
                onClick={() => setDialog({ kind: 'new', phone: '' })}
              >
                <UserPlus />
              </IconButton>
              {tab === 'missed' && (
                <div className="ml-auto">
                  <PeriodPicker selection={callPeriod} today={today} onChange={anew(setCallPeriod)} />
                </div>
              )}
            </Toolbar>
            {tab === 'all' && (
              <CustomerTable customers={directory.live} empty={t('customers.empty')} {...list}>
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
                      onClick={() => setDialog({ kind: 'archive', customer })}
                    >
                      <Trash2 />
                    </IconButton>
                  </>
                )}
              </CustomerTable>
            )}
            {tab === 'deleted' && (
              <CustomerTable customers={directory.archived} empty={t('customers.noArchived')} {...list}>
                {(customer) => (
                  <>
                    {detailsButton(customer)}
                    <IconButton
                      label={t('customers.cols.restore')}
                      withWord
                      size="xs"
                      disabled={isBusy}
                      onClick={() => restore(customer)}
                    >
                      <Undo2 />
                    </IconButton>
                  </>
                )}
              </CustomerTable>
            )}
            {tab === 'missed' && (
              <CallTable
                label={list.label}
                calls={directory.calls}
                customersById={directory.byId}
                query={query}
                page={page}
                onPage={setPage}
                onOpen={open}
                onAddContact={(phone) => setDialog({ kind: 'new', phone })}
                onTakeOrder={onTakeOrder}
              />
            )}
          </main>
        </>
      )}
      {dialog && (
        <CustomersDialog
          dialog={dialog}
          isBusy={isBusy}
          change={change}
          showToast={showToast}
          showError={showError}
          onTakeOrder={onTakeOrder}
          // Its answer may come when another one is open.
          onClose={() => setDialog((shown) => (shown === dialog ? null : shown))}
        />
      )}
      <Toast toast={presses.toast} />
    </>
  );
}
