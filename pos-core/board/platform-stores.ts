import type { IntegrationHealthDto } from '@shared/records/integrations/integration-events';
import { supportsStoreControl } from '@shared/records/integrations/store-controls';
import { connectedAccounts } from './platform-accounts';

// The stores on delivery platforms that can be opened and closed from here.
export const storeSwitchAccounts = (health: IntegrationHealthDto | null) =>
  connectedAccounts(health).filter(({ platform }) => supportsStoreControl(platform));

// One open store is enough for an open restaurant; a store that could not be read (null) says nothing.
export function combinedStoreOpen(stores: readonly (boolean | null)[]): boolean | null {
  if (stores.includes(true)) return true;
  return stores.includes(false) ? false : null;
}
