import { openAccountRestaurants } from './account-restaurants';
import { openAccounts, PRACTICE_BRANCH, PRACTICE_RESTAURANT } from './accounts';
import { openAnnouncements } from './announcements';
import { openCallerIdDevices } from './caller-id-devices';
import { openCalls } from './calls';
import { openCloudServer } from './cloud-server';
import { openCustomers } from './customers';
import { openDispatch } from './dispatch';
import { openIntegrations } from './integrations';
import { openKitchen, openPickupBoard } from './kitchen';
import { openKitchenStations } from './kitchen-stations';
import { openLoyalty } from './loyalty';
import { openManagerPin } from './manager-pin';
import { openMaps } from './maps';
import { openMenu } from './menu';
import { openNonsense } from './nonsense';
import { openOnlineOrders } from './online-orders';
import { openOrderBook } from './order-book';
import { openOrderEdits } from './order-edits';
import { openOrderHistory } from './order-history';
import { openOrders } from './orders';
import { openPlatformOrders } from './platform-orders';
import { openPrintRequests } from './print-requests';
import { openRatings } from './ratings';
import { openReportFiles } from './report-files';
import { openReports } from './reports';
import { openRestaurantSettings } from './restaurant-settings';
import { openRestaurants } from './restaurants';
import { openStaffShifts } from './staff-shifts';
import { openTableRequests } from './table-requests';
import { openTables } from './tables';
import { openWhatsApp } from './whatsapp';

// A small cloud that keeps real state, in memory. Each area is a file with its routes and its state; it gets the server and
// the areas that it builds on, and tests read and change its state through what it returns.
export async function startCloud(port = 0) {
  const server = openCloudServer();
  const { app, faults, feed, sessions, cutOff } = server;
  const accounts = openAccounts(server);
  const restaurants = openRestaurants(accounts);
  openAccountRestaurants(server, accounts, restaurants);
  openRestaurantSettings(server, accounts, restaurants);
  openCustomers(server, restaurants);
  openTables(server, restaurants);
  openReports(server, restaurants);
  openCallerIdDevices(server, restaurants);
  openKitchenStations(server, restaurants);
  openPickupBoard(server, restaurants);

  const book = openOrderBook(server, accounts);
  const onlineOrders = openOnlineOrders(server, restaurants, book);
  const orders = openOrders(server, restaurants, book);
  const calls = openCalls(server, restaurants, orders);
  openOrderEdits(server, restaurants, book, onlineOrders);
  openOrderHistory(server, restaurants, book);
  openLoyalty(server, restaurants, book);
  openMaps(server, restaurants, book);
  openReportFiles(server, restaurants, calls);
  openStaffShifts(server, accounts, restaurants);

  const areas = {
    announcements: openAnnouncements(server, restaurants),
    calls,
    dispatch: openDispatch(server, restaurants, book),
    integrations: openIntegrations(server, restaurants),
    kitchen: openKitchen(server, restaurants, book),
    managerPin: openManagerPin(server, restaurants),
    menu: openMenu(server, restaurants),
    onlineOrders,
    orders,
    platformOrders: openPlatformOrders(book),
    printRequests: openPrintRequests(server, restaurants),
    pushNonsense: openNonsense(server),
    ratings: openRatings(server, restaurants, book),
    tableRequests: openTableRequests(server, restaurants, book),
    whatsApp: openWhatsApp(server, restaurants),
  };

  const address = await app.listen({ host: '127.0.0.1', port });
  return {
    address,
    faults,
    feed,
    sessions,
    cutOff,
    accounts,
    ...areas,
    // Where the practice user works, and the other restaurant of the same owner.
    get restaurant() {
      return restaurants.of(PRACTICE_RESTAURANT.id);
    },
    get branch() {
      return restaurants.of(PRACTICE_BRANCH.id);
    },
    book,
    async close() {
      // An answer that a till has stopped reading would hold it open.
      cutOff(true);
      await feed.close();
      await app.close();
    },
  };
}

export type Cloud = Awaited<ReturnType<typeof startCloud>>;
