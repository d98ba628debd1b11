import { accountsOutOfSync, type ConnectedAccount } from '@core/board/platform-accounts';
import { HEALTH_POLL_MS } from '@core/board/refresh-times';
import { apiRequest } from '@screens/base/api';
import { readRestaurantSettings } from '@screens/base/restaurant-settings';
import type { IntegrationHealthDto } from '@shared/records/integrations/integration-events';
import { useEffect, useRef } from 'react';
import { refreshHealth } from './platform-health';

// Answers those that refused.
export async function setAutoAccept(accounts: readonly ConnectedAccount[], autoAccept: boolean) {
  const answers = await Promise.all(
    accounts.map(async ({ accountId }) => {
      const path = `/integrations/accounts/${encodeURIComponent(accountId)}`;
      const { ok, status } = await apiRequest('PATCH', path, { autoAccept });
      return { accountId, ok, status };
    }),
  );
  return answers.filter(({ ok }) => !ok);
}

// Accounts that were connected or changed elsewhere accept orders by themselves exactly when the restaurant does.
export function useAccountAlignment(health: IntegrationHealthDto | null, isOn: boolean | null) {
  const refused = useRef(new Set<string>());

  // Turning the switch gives every account another chance.
  useEffect(() => refused.current.clear(), [isOn]);

  useEffect(() => {
    if (isOn === null) return;
    let isCurrent = true;

    async function align(autoAccept: boolean) {
      // Two boards that differ would change the accounts back and forth: only the restaurant's own word counts.
      // Read in any case: another till may have turned a switch.
      const restaurant = await readRestaurantSettings();
      if (restaurant?.autoAcceptOrders !== autoAccept || !isCurrent) return;
      const accounts = accountsOutOfSync(health, autoAccept).filter(
        ({ accountId }) => !refused.current.has(accountId),
      );
      if (accounts.length === 0) return;
      for (const { accountId } of await setAutoAccept(accounts, autoAccept)) refused.current.add(accountId);
      if (isCurrent) await refreshHealth();
    }

    align(isOn);
    const again = setInterval(() => align(isOn), HEALTH_POLL_MS);
    return () => {
      isCurrent = false;
      clearInterval(again);
    };
  }, [health, isOn]);
}
