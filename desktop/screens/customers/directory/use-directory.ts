/*
 * Loads the live and archived customers, their figures and the calls of a period, and joins them
 * by id for the tables. The four lists are read separately, so each can be missing or fail by
 * itself. Calls are read again on caller id pushes; when new calls name customers that are not
 * loaded, the customer lists are read again too.
 */
import { callsNameUnloadedCustomers } from '@core/customers/call-customers';
import { readyForSearch } from '@core/customers/customer-search';
import { type PeriodSelection, periodRange } from '@core/reports/periods';
import { bridge } from '@screens/base/bridge';
import { readCloudOrNull, useLongCloudList } from '@screens/base/cloud-read';
import { customerPath } from '@screens/base/customer-addresses';
import { useKeepReading } from '@screens/base/keep-reading';
import { callLogRowSchema } from '@shared/domain/calls/calls';
import { customerDtoSchema, customerStatsRowSchema } from '@shared/domain/customers/customer';
import { useEffect, useEffectEvent, useMemo } from 'react';

/**
 * Each customer is prepared for the search as it is parsed, not on every keystroke.
 */
const searchedCustomerSchema = customerDtoSchema.transform(readyForSearch);

// The customers of the restaurant, and the calls of a period.
export function useDirectory(callPeriod: PeriodSelection) {
  const { from, to } = periodRange(callPeriod);
  const live = useLongCloudList('/customers/snapshot', searchedCustomerSchema);
  const archived = useLongCloudList('/customers/archived', searchedCustomerSchema);
  const stats = useLongCloudList('/customers/stats', customerStatsRowSchema);
  const calls = useLongCloudList(`/calls?from=${from}&to=${to}`, callLogRowSchema);

  // Should an id be in both lists, the archived customer wins, since a Map keeps the last entry
  // for a key.
  const byId = useMemo(
    () =>
      new Map([...(live.data ?? []), ...(archived.data ?? [])].map((customer) => [customer.id, customer])),
    [live.data, archived.data],
  );
  const statsById = useMemo(() => new Map(stats.data?.map((row) => [row.customerId, row])), [stats.data]);

  // refresh unpacks the first two answers by position, so live and archived have to stay in front.
  const readCustomers = () => Promise.all([live.refresh(), archived.refresh(), stats.refresh()]);

  // Answers why it failed, null when all went well. Without the figures the lists are still of use.
  async function refresh(): Promise<string | null> {
    const [callFailure, [liveFailure, archivedFailure]] = await Promise.all([
      calls.refresh(),
      readCustomers(),
    ]);
    return liveFailure ?? archivedFailure ?? callFailure;
  }

  // Puts the newest state of one customer into whichever loaded list holds it, without moving it
  // between lists. An id in neither list is added at the end of live, unless live is still unread.
  async function readCustomer(id: string) {
    const newest = await readCloudOrNull(customerPath(id), searchedCustomerSchema);
    if (!newest) return;
    for (const { data, replace } of [live, archived]) {
      if (data?.some((customer) => customer.id === id)) {
        replace(data.map((customer) => (customer.id === id ? newest : customer)));
      }
    }
    if (byId.has(id) || !live.data) return;
    live.replace([...live.data, newest]);
    // The calls of somebody new name them from now on.
    await calls.refresh();
  }

  useKeepReading(calls.refresh, { pushes: [bridge.callerId.onIncomingCall, bridge.callerId.onCallUpdated] });

  // Somebody whom another till has written down since.
  const isOutdated = useEffectEvent(
    () => live.data !== null && archived.data !== null && callsNameUnloadedCustomers(calls.data ?? [], byId),
  );
  const readNewCustomers = useEffectEvent(readCustomers);
  // Runs on new call data alone. Effect events see the latest lists without being dependencies, so
  // the customers read here don't set off the effect again.
  useEffect(() => {
    if (calls.data && isOutdated()) readNewCustomers();
  }, [calls.data]);

  return { live, archived, calls, byId, statsById, refresh, readCustomer };
}

export type Directory = ReturnType<typeof useDirectory>;
