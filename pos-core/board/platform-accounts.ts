import type { Platform } from '@shared/domain/vocabulary/enumerations';
import type { AccountHealth, IntegrationHealthDto } from '@shared/records/integrations/integration-events';

export type ConnectedAccount = { accountId: string; platform: Platform; label: string };

// A platform without an account has a row too; `null` while the state of the platforms is not known.
const accountsWhere = (health: IntegrationHealthDto | null, matches: (row: AccountHealth) => boolean) =>
  (health?.accounts ?? []).flatMap((row): ConnectedAccount[] => {
    const { accountId, platform, label } = row;
    return row.configured && accountId && matches(row) ? [{ accountId, platform, label }] : [];
  });

export const connectedAccounts = (health: IntegrationHealthDto | null) => accountsWhere(health, () => true);

// Every account accepts orders by itself exactly when the restaurant does.
export const accountsOutOfSync = (health: IntegrationHealthDto | null, masterAutoAccept: boolean) =>
  accountsWhere(health, ({ autoAccept }) => autoAccept !== masterAutoAccept);

export type Liveness = 'live' | 'paused' | 'off';

export function platformLiveness({
  configured,
  active,
}: Pick<AccountHealth, 'configured' | 'active'>): Liveness {
  if (!configured) return 'off';
  return active ? 'live' : 'paused';
}
