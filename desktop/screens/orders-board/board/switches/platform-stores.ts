import type { ConnectedAccount } from '@core/board/platform-accounts';
import { combinedStoreOpen } from '@core/board/platform-stores';
import { apiRequest, fieldOf } from '@screens/base/api';
import { isUnanswered } from '@screens/base/cloud-send';
import { createStore } from 'zustand';
import type { Operations } from './operations';

type Accounts = readonly ConnectedAccount[];

const storePath = ({ accountId }: ConnectedAccount, action: string) =>
  `/integrations/accounts/${encodeURIComponent(accountId)}/store/${action}`;

// Null: nobody knows.
async function readStoreOpen(account: ConnectedAccount): Promise<boolean | null> {
  const answer = await apiRequest('GET', storePath(account, 'info'));
  const isOpen = answer.ok && fieldOf(answer.body, 'open');
  return answer.ok && typeof isOpen === 'boolean' ? isOpen : null;
}

const readStoresOpen = async (accounts: Accounts) =>
  combinedStoreOpen(await Promise.all(accounts.map(readStoreOpen)));

async function setStoreOpen(account: ConnectedAccount, isOpen: boolean): Promise<boolean> {
  const answer = await (isOpen
    ? apiRequest('POST', storePath(account, 'open'))
    : apiRequest('POST', storePath(account, 'close'), {}));
  return answer.ok || (isUnanswered(answer) && (await readStoreOpen(account)) === isOpen);
}

// Answers those that refused.
export async function setStoresOpen(accounts: Accounts, isOpen: boolean): Promise<ConnectedAccount[]> {
  const areSet = await Promise.all(accounts.map((account) => setStoreOpen(account, isOpen)));
  return accounts.filter((_, index) => !areSet[index]);
}

// Lives as long as the window: opening the board again is no news from the platforms.
export const lastStoresOpen = createStore<{ isOpen: boolean | null }>(() => ({ isOpen: null }));

let newestReading = 0;

// A reading that a newer one has overtaken says nothing.
async function readNewest(accounts: Accounts): Promise<boolean | null> {
  newestReading += 1;
  const reading = newestReading;
  const isOpen = await readStoresOpen(accounts);
  return reading === newestReading ? isOpen : null;
}

// After the owner's own choice: only what happens on the platforms from now on counts.
export async function noteStores(accounts: Accounts) {
  const isOpen = await readNewest(accounts);
  if (isOpen !== null) lastStoresOpen.setState({ isOpen });
}

// Whoever opens or closes the stores on a platform opens or closes the restaurant.
export async function followStores(accounts: Accounts, operations: Operations) {
  const isOpen = await readNewest(accounts);
  const last = lastStoresOpen.getState().isOpen;
  const { ops, askedOpen } = operations.store.getState();
  if (isOpen === null || isOpen === last || !ops || askedOpen !== null) return;
  lastStoresOpen.setState({ isOpen });
  // Nobody knows since when they are open: the owner may have closed only the restaurant's own channels.
  if (last === null && isOpen) return;
  if (ops.restaurantOpen !== isOpen) await operations.save('restaurantOpen', isOpen);
}
