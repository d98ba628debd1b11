/*
 * Starts a whole practice cloud on this machine and returns one object to drive it with. The core
 * is built first, because each area is opened with it and so works with the same Fastify app, push
 * feed, accounts and order book. Listening comes after that, once the areas are in place. A till
 * then talks to the cloud over HTTP, while a test can reach the same state directly through the
 * returned object. Whoever starts a cloud also has to await its `close`.
 */
import { openAccountRestaurants } from './account-restaurants/account-restaurants';
import { openCashLedger } from './accounting/cash-ledger';
import { openEmployees } from './accounting/employees';
import { openExpenseOverview } from './accounting/expense-overview';
import { openExpenses } from './accounting/expenses';
import { openAnnouncements } from './announcements/announcements';
import { openBills } from './bills/bills';
import { openTablesBoard } from './bills/tables-board';
import { openBranches } from './branches/branches';
import { openCallerIdDevices } from './calls/caller-id-devices';
import { openCalls } from './calls/calls';
import { PRACTICE_BRANCH, PRACTICE_RESTAURANT } from './core/accounts';
import { openCore } from './core/core';
import { openNonsense } from './core/nonsense';
import { openCourierPerformance } from './courier-performance/courier-performance';
import { openCouriers } from './couriers/couriers';
import { openCustomerLists } from './customer-lists/customer-lists';
import { openCustomers } from './customers/customers';
import { openDayClose } from './day-close/day-close';
import { openDispatch } from './dispatch/dispatch';
import { openFloor } from './floor/floor';
import { openKitchen } from './kitchen/kitchen';
import { openKitchenStations } from './kitchen/kitchen-stations';
import { openPickupBoard } from './kitchen/pickup-board';
import { openLoyalty } from './loyalty/loyalty';
import { openManagerPin } from './manager-pin/manager-pin';
import { openMaps } from './maps/maps';
import { openMedia } from './media/media';
import { openMenu } from './menu/menu';
import { openPriceRules } from './menu/price-rules';
import { openOrderLinks } from './order-links/order-links';
import { openOnlineOrders } from './orders/online-orders';
import { openOrderEdits } from './orders/order-edits';
import { openOrderHistory } from './orders/order-history';
import { openOrders } from './orders/orders';
import { openRatings } from './orders/ratings';
import { openPlatformAccounts } from './platforms/accounts';
import { openPlatformEvents } from './platforms/events';
import { openPlatformFeedback } from './platforms/feedback';
import { openPlatformOrders } from './platforms/platform-orders';
import { openPlatformPricing } from './platforms/pricing';
import { openPlatformStores } from './platforms/stores';
import { openPrintRequests } from './printing/print-requests';
import { openRegisterPairing } from './register/pairing';
import { openRegisterSales } from './register/sales';
import { openReports } from './reports/reports';
import { openReservations } from './reservations/reservations';
import { openRestaurantSettings } from './restaurant-settings/restaurant-settings';
import { openStaffShifts } from './staff-shifts/staff-shifts';
import { openRecipes } from './stock/recipes';
import { openStock } from './stock/stock';
import { openTableRequests } from './table-requests/table-requests';
import { openTracks } from './tracks/tracks';
import { openUsers } from './users/users';
import { openWhatsAppAccount } from './whatsapp/account';
import { openBot } from './whatsapp/bot';
import { openConversations } from './whatsapp/conversations';
import { openSimulator } from './whatsapp/simulator';
import { openTemplates } from './whatsapp/templates';
import { openCampaigns } from './winback/campaigns';
import { openContacts } from './winback/contacts';
import { openRuns } from './winback/runs';

// A small cloud that keeps real state, in memory. Each area has a folder with its routes, state and data; what `open…`
// returns stands here under the area's name, for tests and practice runs to make things happen.
export async function startCloud(port = 0) {
  // Each start builds a core of its own, with a new server, new accounts and a new order book.
  // Somebody who signs up at one cloud is therefore unknown to another one running beside it.
  const core = openCore();
  // `cutOff` keeps its state in a closure and not on `this`, so it still works when taken out of
  // the core like this. The areas get `core` as a whole.
  const { app, feed, cutOff, restaurantOf } = core;
  // The areas open one after another in the order written here, and all before the server listens:
  // Fastify takes no new routes once it has started. The order also counts for areas that register
  // with the order book, as it calls its hearers in the order in which they came. A new area needs
  // only its import and a line here to be returned and to appear in `Cloud`.
  const areas = {
    accountRestaurants: openAccountRestaurants(core),
    announcements: openAnnouncements(core),
    bills: openBills(core),
    branches: openBranches(core),
    callerIdDevices: openCallerIdDevices(core),
    calls: openCalls(core),
    cashLedger: openCashLedger(core),
    courierPerformance: openCourierPerformance(core),
    couriers: openCouriers(core),
    customerLists: openCustomerLists(core),
    customers: openCustomers(core),
    dayClose: openDayClose(core),
    dispatch: openDispatch(core),
    employees: openEmployees(core),
    expenseOverview: openExpenseOverview(core),
    expenses: openExpenses(core),
    floor: openFloor(core),
    kitchen: openKitchen(core),
    kitchenStations: openKitchenStations(core),
    loyalty: openLoyalty(core),
    managerPin: openManagerPin(core),
    maps: openMaps(core),
    media: openMedia(core),
    menu: openMenu(core),
    onlineOrders: openOnlineOrders(core),
    orderEdits: openOrderEdits(core),
    orderHistory: openOrderHistory(core),
    orderLinks: openOrderLinks(core),
    orders: openOrders(core),
    pickupBoard: openPickupBoard(core),
    platformAccounts: openPlatformAccounts(core),
    platformEvents: openPlatformEvents(core),
    platformFeedback: openPlatformFeedback(core),
    platformOrders: openPlatformOrders(core),
    platformPricing: openPlatformPricing(core),
    platformStores: openPlatformStores(core),
    priceRules: openPriceRules(core),
    printRequests: openPrintRequests(core),
    pushNonsense: openNonsense(core),
    ratings: openRatings(core),
    recipes: openRecipes(core),
    registerPairing: openRegisterPairing(core),
    registerSales: openRegisterSales(core),
    reports: openReports(core),
    reservations: openReservations(core),
    restaurantSettings: openRestaurantSettings(core),
    staffShifts: openStaffShifts(core),
    stock: openStock(core),
    tableRequests: openTableRequests(core),
    tablesBoard: openTablesBoard(core),
    tracks: openTracks(core),
    users: openUsers(core),
    whatsAppAccount: openWhatsAppAccount(core),
    whatsAppBot: openBot(core),
    whatsAppConversations: openConversations(core),
    whatsAppSimulator: openSimulator(core),
    whatsAppTemplates: openTemplates(core),
    winbackCampaigns: openCampaigns(core),
    winbackContacts: openContacts(core),
    winbackRuns: openRuns(core),
  };

  // With port 0 the system picks a free port, so several clouds can run at once and callers must
  // read the real one from `address`. A fixed port that is already taken makes this reject, and
  // `startCloud` with it. The loopback host means that only programs on this machine can connect.
  const address = await app.listen({ host: '127.0.0.1', port });
  // Later entries win: an area named like something in the core, such as `feed` or `accounts`,
  // would hide it from callers without an error. The names below would in turn hide both.
  return {
    ...core,
    ...areas,
    address,
    // Where the practice user works, and the other restaurant of the same owner.
    get restaurant() {
      // A getter, so the lookup runs at every read and not once at the start. Taking `restaurant`
      // out of the cloud by destructuring runs it a single time and keeps that result.
      return restaurantOf(PRACTICE_RESTAURANT.id);
    },
    get branch() {
      // The owner's account lists this one second, so his login enters the other restaurant first,
      // unless he is shut out there.
      return restaurantOf(PRACTICE_BRANCH.id);
    },
    // This is final: the cut-off isn't lifted again, so no till can connect afterwards and another
    // run needs a new `startCloud`.
    async close() {
      // An answer that a till has stopped reading would hold it open.
      cutOff(true);
      // The feed was opened on the HTTP server of `app`, so it's closed first, while that server
      // is still there. Awaiting both means that the port is free again when `close` resolves.
      await feed.close();
      await app.close();
    },
  };
}

/**
 * Derived from what `startCloud` returns, with the promise unwrapped, so it follows the list of
 * areas without being edited.
 */
export type Cloud = Awaited<ReturnType<typeof startCloud>>;
