/*
 * Builds the server, then the accounts on it, then the restaurants and order book from these, and
 * merges everything into one object whose parts share the same state.
 */
import { openAccounts } from './accounts';
import { openCloudServer } from './cloud-server';
import { openEvening } from './evening';
import { openOrderBook } from './order-book';
import { openRestaurants } from './restaurants';

// What every area is opened with.
export function openCore() {
  const server = openCloudServer();
  const accounts = openAccounts(server);
  return {
    ...server,
    accounts,
    ...openRestaurants(accounts),
    book: openOrderBook(server, accounts),
    evening: openEvening(),
  };
}

export type Core = ReturnType<typeof openCore>;
