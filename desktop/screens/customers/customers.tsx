/*
 * Shows the customers, the calls and, to an owner, the reports, each on its tab, with a dialog
 * above them when one is open. Tab, list view and open dialog are kept here, while `useDirectory`
 * reads the data for the chosen call period. Writes from the dialogs and the lists pass through
 * `change`, which sends the work, reads the written customer again, tells the caller and then has
 * the whole directory read anew.
 */
import { FIRST_ORDER } from '@core/customers/directory-order';
import { istanbulToday } from '@core/day-clock';
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { IconButton } from '@screens/kit/icon-button';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { PhoneCall } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ChangeCustomers } from './dialogs/change-customers';
import { CustomersDialog, type OpenCustomersDialog } from './dialogs/customers-dialog';
import { archiveCustomer } from './dialogs/write-customer';
import { CustomerLists, type DirectoryView, LIST_TABS } from './directory/customer-lists';
import { useDirectory } from './directory/use-directory';
import { CustomerReports } from './reports/customer-reports';

const OWNER_TABS = [...LIST_TABS, 'reports'] as const;

// Who orders here, who has called, and who was taken off the list.
export default function Customers({ onOpenCallerIdSettings, onTakeOrder }: ScreenProps['customers']) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const [tab, setTab] = useState<(typeof OWNER_TABS)[number]>('all');
  const [view, setView] = useState<DirectoryView>(() => ({
    callPeriod: { mode: 'day', anchor: istanbulToday() },
    query: '',
    order: FIRST_ORDER,
    page: 0,
  }));
  const [dialog, setDialog] = useState<OpenCustomersDialog | null>(null);
  const presses = usePress();
  const { showToast, showError } = presses;
  const directory = useDirectory(view.callPeriod);
  // While a write is under way, the dialog is told so and the lists get no way to restore anyone.
  const isBusy = presses.isBusy('change');

  // Another filter, order or period begins at its first page.
  const changeView = (changes: Partial<DirectoryView>) =>
    setView((last) => ({ ...last, page: 0, ...changes }));

  // A failed read comes back as a value, not as an exception, and is shown in the toast.
  async function refresh() {
    const failure = await directory.refresh();
    if (failure) showError(failure);
  }

  const change: ChangeCustomers = async (work, onDone) => {
    const done = await presses.send('change', async () => {
      const answer = await work();
      // Read within the press, so the directory has the new state before `onDone` runs: an order
      // begun right after the save carries the new name or address.
      if (answer.writtenId) await directory.readCustomer(answer.writtenId);
      return answer;
    });
    // Thousands are read again: nobody waits for them, neither with the next customer nor to hear of a refusal.
    if (!done) return void directory.refresh();
    onDone(done);
    // Not awaited. A failure here reaches the toast, whereas after an unsuccessful write the
    // outcome of the reading is dropped.
    refresh();
  };

  const restore = (customer: CustomerDto) =>
    change(
      () => archiveCustomer(customer, 'restore'),
      () => showToast(t('customers.restored')),
    );

  return (
    <>
      <BarTabs
        tabs={(isOwner ? OWNER_TABS : LIST_TABS).map((value) => ({
          value,
          label: t(`customers.tabs.${value}`),
        }))}
        value={tab}
        onChange={(next) => {
          setTab(next);
          // Even without changes this goes back to page 0: from page 3 of one tab the next begins
          // at its first page, with the same query, order and period.
          changeView({});
        }}
      />
      {tab === 'reports' ? (
        <CustomerReports
          onRefresh={refresh}
          canOpenCustomer={(id) => directory.byId.has(id)}
          onOpenCustomer={(id) => {
            // The reports know only an id. A customer whom the directory does not hold opens
            // nothing.
            const customer = directory.byId.get(id);
            if (customer) setDialog({ kind: 'customer', customer });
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
          <CustomerLists
            tab={tab}
            directory={directory}
            view={view}
            onChange={changeView}
            onOpen={setDialog}
            onTakeOrder={onTakeOrder}
            onRestore={isBusy ? null : restore}
          />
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
