/*
 * Tests a practice cloud from outside: each test gets a newly started cloud and a till signed in
 * to it, asks routes through the till and compares the answers with schemas, fixed values or the
 * state the cloud holds. Some tests first act on the cloud directly, letting an order arrive or a
 * phone ring, because a route needs an id to ask for. beforeEach replaces both cloud and till, so
 * tests hand neither on to each other.
 */
import { kitchenStationsDtoSchema } from '@shared/device/kitchen-stations';
import { callLogRowSchema, incomingCallPushSchema } from '@shared/domain/calls/calls';
import { customerDtoSchema, customerStatsSchema } from '@shared/domain/customers/customer';
import { loyaltySummaryDtoSchema, orderLoyaltyDtoSchema } from '@shared/domain/customers/loyalty';
import { customerSuggestionListSchema } from '@shared/domain/customers/suggestions';
import { menuSnapshotSchema } from '@shared/domain/menu/menu-snapshot';
import { orderDtoSchema } from '@shared/domain/orders/order';
import { auditLogEntryDtoSchema, orderHistoryDtoSchema } from '@shared/domain/orders/order-history';
import { orderPricingDtoSchema } from '@shared/domain/pricing/online-pricing';
import { priceRuleListSchema } from '@shared/domain/pricing/price-rules';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { accountRestaurantDtoSchema } from '@shared/records/accounts/account-restaurants';
import { restaurantProfileSchema } from '@shared/records/accounts/restaurant-profile';
import { courierListRowSchema } from '@shared/records/dispatch/couriers';
import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { integrationHealthDtoSchema } from '@shared/records/integrations/integration-events';
import { platformStoreInfoSchema } from '@shared/records/integrations/store-details';
import {
  mapsConfigDtoSchema,
  mapsPlaceDtoSchema,
  mapsReverseDtoSchema,
  mapsSuggestionDtoSchema,
} from '@shared/records/maps/map-search';
import { reportOverviewSchema } from '@shared/records/reports/overview';
import { orderRatingResponseSchema } from '@shared/records/reports/ratings';
import { staffShiftMemberDtoSchema } from '@shared/records/shifts/staff-shifts';
import { tableRequestListDtoSchema } from '@shared/records/table-qr/table-requests';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { whatsAppAccountDtoSchema, whatsAppSummaryDtoSchema } from '@shared/records/whatsapp/account';
import { whatsAppSettingsDtoSchema } from '@shared/records/whatsapp/assistant';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as z from 'zod';
import { PRACTICE_STAFF } from './accounts';
import { type Cloud, startCloud } from './cloud';
import { REGULAR } from './data/customers';
import { startPracticeRun } from './practice-run';
import { signInAt } from './till';

let cloud: Cloud;
let till: Awaited<ReturnType<typeof signInAt>>;
// The till signs in to the cloud just started, so startCloud has to be awaited first.
beforeEach(async () => {
  cloud = await startCloud();
  till = await signInAt(cloud);
});
afterEach(() => cloud.close());

// A body passes when its schema finds no error in it. The bounds on lists matter as much as the
// shapes, since an empty array would satisfy a plain z.array: /orders has to hold at least 8
// orders, and /customers/snapshot exactly 200 customers.
test('everything that a lively restaurant answers is what the program reads', async () => {
  startPracticeRun(cloud);
  const { restaurant } = cloud;
  // The non-null assertion relies on the practice data holding a phone order; without one,
  // order.id below throws before anything is asked.
  const order = restaurant.orders.findLast(({ channel }) => channel === 'PHONE')!;
  // The paths below carry the ids of this order and of the call, so both have to exist before the
  // table of paths is built.
  const online = cloud.onlineOrders.arrive(restaurant, REGULAR.id);
  const call = cloud.calls.ring(restaurant, REGULAR.phone);
  const reads: Record<string, z.ZodType> = {
    '/menu': menuSnapshotSchema,
    '/menu/price-rules': priceRuleListSchema,
    '/customers/snapshot': z.array(customerDtoSchema).length(200),
    '/customers/stats': customerStatsSchema.min(50),
    [`/customers/${REGULAR.id}`]: customerDtoSchema,
    [`/customers/${REGULAR.id}/suggestions`]: customerSuggestionListSchema.min(1),
    '/orders': z.array(orderDtoSchema).min(8),
    [`/orders/${order.id}/history`]: orderHistoryDtoSchema,
    [`/orders/${order.id}/loyalty`]: orderLoyaltyDtoSchema,
    [`/orders/${order.id}/rating`]: orderRatingResponseSchema,
    [`/orders/${online.id}/pricing`]: orderPricingDtoSchema,
    '/orders/audit-log?days=30&kind=cancelled': z.array(auditLogEntryDtoSchema).min(1),
    '/loyalty/summary': loyaltySummaryDtoSchema,
    '/restaurant/settings': restaurantSettingsDtoSchema,
    '/restaurant/profile': restaurantProfileSchema,
    '/kitchen/stations': kitchenStationsDtoSchema,
    '/calls?days=7': z.array(callLogRowSchema).min(10),
    [`/calls/${call.id}/caller`]: incomingCallPushSchema,
    '/dispatch/board': dispatchBoardSchema,
    '/dispatch/couriers': z.array(courierListRowSchema).length(5),
    '/maps/config': mapsConfigDtoSchema,
    '/maps/autocomplete?q=moda%20cad%2012': z.array(mapsSuggestionDtoSchema).min(1),
    '/maps/place/0-12': mapsPlaceDtoSchema,
    '/maps/reverse?lat=40.99&lng=29.03': mapsReverseDtoSchema,
    '/tables/board': tablesBoardSchema,
    '/table-qr/requests': tableRequestListDtoSchema.min(1),
    '/integrations/health': integrationHealthDtoSchema,
    [`/integrations/accounts/${restaurant.platformAccounts[0]!.id}/store/info`]: platformStoreInfoSchema,
    '/reports/overview': reportOverviewSchema,
    '/staff-shifts/members': z.array(staffShiftMemberDtoSchema).length(2),
    '/auth/restaurants': z.array(accountRestaurantDtoSchema).length(2),
    '/whatsapp/account': whatsAppAccountDtoSchema,
    '/whatsapp/summary': whatsAppSummaryDtoSchema,
    '/whatsapp/settings': whatsAppSettingsDtoSchema,
  };
  // The path is handed to expect as its message, so a failure names the route whose body did not
  // fit.
  for (const [path, record] of Object.entries(reads)) {
    const { body } = await till.ask('GET', path);
    expect(record.safeParse(body).error, path).toBeUndefined();
  }
});

test('a change of one setting answers all of them; staff may not make it, and the branch keeps its own', async () => {
  const { body } = await till.ask('PATCH', '/restaurant/settings', { isOpen: false });
  expect(body).toEqual({ ...cloud.restaurant.settings, isOpen: false });
  // The fourth argument picks the restaurant that is asked. The branch still answers isOpen: true,
  // so the change stayed with the first restaurant.
  const ofBranch = await till.ask('GET', '/restaurant/settings', undefined, cloud.branch.id);
  expect(ofBranch.body).toMatchObject({ isOpen: true });

  const staff = await signInAt(cloud, PRACTICE_STAFF);
  // Staff ask for true while the value is false, so a change that slipped through in spite of the
  // 403 would show in the last check.
  expect(await staff.ask('PATCH', '/restaurant/settings', { isOpen: true })).toMatchObject({ status: 403 });
  expect(await staff.ask('GET', '/menu', undefined, cloud.branch.id)).toMatchObject({ status: 403 });
  expect(cloud.restaurant.settings.isOpen).toBe(false);
});

test('ten stamps make a reward, which an order can use once and give back', async () => {
  const { restaurant, book } = cloud;
  const order = cloud.onlineOrders.arrive(restaurant, REGULAR.id, 'İskender');
  const path = `/orders/${order.id}/loyalty`;

  const redeemed = await till.ask('POST', `${path}/redeem`);
  // order still holds the total it arrived with, since redeeming does not alter this object. The
  // reward of 20 000 kuruş is measured against it here, and so is the restored total after the
  // DELETE.
  expect(redeemed.body).toMatchObject({ grandTotalKurus: order.grandTotalKurus - 20_000 });
  // A second redeem answers with a message in place of an order, and the card read next still
  // shows 20 000 kuruş, not 40 000.
  expect((await till.ask('POST', `${path}/redeem`)).body).toEqual({ message: 'loyalty.already_redeemed' });
  const card = orderLoyaltyDtoSchema.parse((await till.ask('GET', path)).body);
  expect(card).toMatchObject({ customerName: REGULAR.name, redeemedKurus: 20_000 });
  await till.ask('DELETE', `${path}/redeem`);
  expect(book.find(restaurant, order.id).grandTotalKurus).toBe(order.grandTotalKurus);
});

test('a table that ordered by its code has a bill, and its kitchen is done once for each round', async () => {
  const { restaurant, tableRequests } = cloud;
  const ayran = { productId: restaurant.categories.at(-1)!.products[0]!.id, qty: 2, modifiers: [] };
  const ready = (orderId: string) => till.ask('POST', `/kitchen/orders/${orderId}/ready`);
  // Each call makes a new request for two ayran and confirms it at the till, which answers with
  // the order that the round went to.
  const confirm = async () => {
    const { id } = tableRequests.ask(restaurant, 'B-2', 'ORDER', [ayran]);
    return (await till.ask('POST', `/table-qr/requests/${id}/confirm`)).body as { orderId: string };
  };

  const { orderId } = await confirm();
  expect(await ready(orderId)).toMatchObject({ status: 200, body: { tableName: 'BAHÇE / B-2' } });
  // The first call used up the round, so there is nothing left to report as ready. The next
  // confirmed round lands on the same order and makes ready possible again, with four ayran on a
  // bill of 18 000 kuruş.
  expect(await ready(orderId)).toEqual({ status: 409, body: { message: 'kitchen.nothing_pending' } });
  expect(await confirm()).toMatchObject({ orderId });
  expect(await ready(orderId)).toMatchObject({ status: 200, body: { grandTotalKurus: 18_000 } });
});

test('the manager PIN locks a device after five wrong tries', async () => {
  cloud.managerPin.setPin(cloud.restaurant, '4821');
  const verify = (pin: string, deviceId = 'device-1') =>
    till.ask('POST', '/restaurant/manager-pin/verify', { pin, deviceId });

  const wrong = [];
  // The tries run one after another, as each answer depends on how many came before: the first
  // leaves 4 of 5, and the sixth meets the lock of 300 seconds.
  for (let count = 0; count < 6; count++) wrong.push(await verify('0000'));
  expect(wrong[0]).toEqual({ status: 403, body: { message: 'manager_pin.invalid', attemptsLeft: 4 } });
  expect(wrong[5]).toMatchObject({ status: 429, body: { retryAfterSec: 300 } });
  // While the lock lasts, even the right PIN is refused. The count belongs to the device, so
  // device-2 gets in with the same PIN.
  expect(await verify('4821')).toMatchObject({ status: 429 });
  expect(await verify('4821', 'device-2')).toMatchObject({ status: 200 });
});

test('a practice run lets the phone ring and a platform order come in within a minute', async () => {
  // The clock has to be faked before the run starts, or its timers would be real ones that
  // advanceTimersByTime cannot move.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  startPracticeRun(cloud);
  // push is replaced so that it only records its calls, and connections reports one listener
  // whatever is really connected.
  const push = vi.spyOn(cloud.feed, 'push').mockReturnValue();
  vi.spyOn(cloud.feed, 'connections').mockReturnValue(1);
  vi.advanceTimersByTime(60_000);
  // Real timers return before the checks, so that afterEach closes the cloud under a clock that
  // moves.
  vi.useRealTimers();

  const events = push.mock.calls.map(([, event]) => event);
  expect(events).toContain('call.incoming');
  expect(events).toContain('order.created');
});

test('report files hold the sales of the period', async () => {
  const yesterday = cloud.restaurant.orders.at(-1)!.orderDate;
  const sold = cloud.restaurant.orders.filter(
    ({ orderDate, status }) => orderDate === yesterday && status === 'COMPLETED',
  );
  // Uses send and keeps the raw bytes: reading the response with text() would drop the byte order
  // mark that the CSV check looks for.
  const read = async (file: string) => {
    const response = await till.send('GET', `/reports/${file}?from=${yesterday}&to=${yesterday}`);
    return Buffer.from(await response.arrayBuffer());
  };
  const kurus = sold.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0);
  // Sums are in kuruş, while the file shows lira with a decimal comma and no padding: 1 234 550
  // becomes 12345.5 and then 12345,5.
  const row = `${yesterday};${sold.length};${String(kurus / 100).replace('.', ',')}`;
  expect((await read('day-summary.csv')).toString()).toBe(`\uFEFFGün;Sipariş;Tutar\r\n${row}\r\n`);

  const workbook = await read('day-summary.xlsx');
  // Searching the bytes for the cell works only while the sheet's XML lies uncompressed in the
  // workbook, which is a ZIP archive.
  expect(workbook.includes(`<v>${kurus / 100}</v>`)).toBe(true);
  expect((await till.ask('GET', '/reports/secrets.csv')).status).toBe(404);
});
