/*
 * Checks the practice restaurant as a whole: that its answers fit the shared schemas, that events
 * start by themselves, and that the scene is a believable evening at different hours. The scene is
 * built by setTheScene, alone or through startPracticeRun, and then examined through the HTTP
 * answers, the feed or the list of orders. Tests that depend on the hour replace the clock before
 * the scene is built, because its times are relative to now, and give the real clock back before
 * they assert.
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
import { reservationListDtoSchema } from '@shared/domain/reservations/reservation';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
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
import { expect, test, vi } from 'vitest';
import * as z from 'zod';
import { startCloud } from './cloud';
import { cloudTest } from './cloud-test';
import { groupBy } from './core/group-by';
import { isCancelled, isClosed } from './core/order-record';
import { REGULAR } from './customers/practice-customers';
import { eveningOrders } from './orders/evening-orders';
import { setTheScene, startPracticeRun } from './practice-run';

cloudTest(
  'everything that a lively restaurant answers is what the program reads',
  async ({ cloud, till }) => {
    // Has to come before the reads, since many of them demand lists that aren't empty.
    setTheScene(cloud);
    const { restaurant } = cloud;
    // The last phone order in the list. Its id goes into the history, loyalty and rating paths
    // below.
    const order = restaurant.orders.findLast(({ channel }) => channel === 'PHONE')!;
    // This order and the call below are made here because the pricing and caller paths need ids of
    // a fresh online order and a ringing call.
    const online = cloud.onlineOrders.arrive(restaurant, REGULAR.id);
    const call = cloud.calls.ring(restaurant, REGULAR.phone);
    // Each path is paired with the schema that its answer must fit. The min and length limits
    // matter, because an empty list would fit an array schema without proving anything about its
    // rows.
    const reads: Record<string, z.ZodType> = {
      '/menu': menuSnapshotSchema,
      '/menu/price-rules': priceRuleListSchema,
      '/customers/snapshot': z.array(customerDtoSchema).min(100),
      '/customers/archived': z.array(customerDtoSchema).min(1),
      '/customers/stats': customerStatsSchema.min(50),
      [`/customers/${REGULAR.id}`]: customerDtoSchema,
      [`/customers/${REGULAR.id}/suggestions`]: customerSuggestionListSchema.min(1),
      '/orders?from=2020-01-01': z.array(orderDtoSchema).min(1000),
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
      [`/reservations?from=${istanbulBusinessDate(Date.now())}`]: reservationListDtoSchema.min(1),
      '/integrations/health': integrationHealthDtoSchema,
      [`/integrations/accounts/${restaurant.platformAccounts[0]!.id}/store/info`]: platformStoreInfoSchema,
      '/reports/overview': reportOverviewSchema,
      '/staff-shifts/members': z.array(staffShiftMemberDtoSchema).length(4),
      '/auth/restaurants': z.array(accountRestaurantDtoSchema).length(2),
      '/whatsapp/account': whatsAppAccountDtoSchema,
      '/whatsapp/summary': whatsAppSummaryDtoSchema,
      '/whatsapp/settings': whatsAppSettingsDtoSchema,
    };
    for (const [path, record] of Object.entries(reads)) {
      const { body } = await till.ask('GET', path);
      // Comparing the error, and not just a success flag, makes a failing test print what didn't
      // fit. The path as message tells which answer it was.
      expect(record.safeParse(body).error, path).toBeUndefined();
    }
  },
);

cloudTest(
  'a practice run lets the phone ring and a platform order come in within a minute',
  async ({ cloud }) => {
    // Must come before the run starts, or its first timeout would be set on the real clock. Only
    // the named functions are replaced; the rest of the timers stay real.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    startPracticeRun(cloud);
    // Set after the start, so what is pushed while the scene is built isn't recorded. The empty
    // return value also keeps the events from really being sent.
    const push = vi.spyOn(cloud.feed, 'push').mockReturnValue();
    vi.spyOn(cloud.feed, 'connections').mockReturnValue(1);
    // If nobody was connected at the start, the run looks again after 1 second and finds the one
    // connection pretended above. The call then comes at 21 seconds and the platform order at 46,
    // both within the 60. Random happenings begin much later and can't help the test to pass.
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();

    // The second argument of push is the name of the event; the first is the restaurant.
    const events = push.mock.calls.map(([, event]) => event);
    expect(events).toContain('call.incoming');
    expect(events).toContain('order.created');
  },
);

// The second time lies just after midnight, when the evening's orders reach back into the day
// before.
test.each(['19:30', '00:20'])('at %s the restaurant is in the middle of its evening', async (clock) => {
  // Only Date is replaced, so starting and closing the cloud can still wait on real timers. The
  // offset pins the moment whatever the zone of the machine: 00:20 here is 21:20 UTC on the
  // previous day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`2026-12-23T${clock}:00+03:00`) });
  const cloud = await startCloud();
  setTheScene(cloud);
  const { restaurant } = cloud;
  // The clock is restored and the cloud closed before the first expectation, so that a failure
  // leaves neither behind for the next test.
  vi.useRealTimers();
  await cloud.close();

  const open = restaurant.orders.filter((order) => !isClosed(order) && !isCancelled(order));
  // Table orders form a group of their own whatever their status, so they can't stand in for a
  // missing PREPARING or READY order of another channel.
  const statuses = groupBy(open, ({ channel, status }) => (channel === 'TABLE' ? 'TABLE' : status));
  for (const status of ['NEW', 'ACCEPTED', 'PREPARING', 'READY', 'ON_THE_WAY', 'TABLE'] as const) {
    expect(statuses.get(status), status).toBeDefined();
  }
  // Orders without a courier are filtered out first. The set then counts different couriers, not
  // the orders they carry.
  expect(new Set(open.map(({ courierId }) => courierId).filter(Boolean)).size).toBe(3);

  const ids = restaurant.orders.map(({ id }) => id);
  // A set drops duplicates, so equal sizes mean that no id occurs twice.
  expect(new Set(ids).size).toBe(ids.length);
  // A daily number is compared together with its date, as the same number may return on another
  // day. Only the last 100 orders are compared, and a size of 100 also proves that there are that
  // many.
  const numbers = restaurant.orders.map(({ orderDate, dailyNumber }) => `${orderDate} ${dailyNumber}`);
  expect(new Set(numbers.slice(-100)).size).toBe(100);
});

const HOUR_MS = 3_600_000;

cloudTest('no evening begins with an order that a platform has just cancelled', ({ cloud }) => {
  // 720 starting moments, one hour apart, so each hour of the day is tried on 30 days.
  const evenings = Array.from({ length: 24 * 30 }, (_, hours) => Date.now() + hours * HOUR_MS);
  // Builds the evening anew for each moment. A platform's cancellation 59 minutes before it is
  // caught, one exactly 60 minutes before is not. The test of cancelledBy comes first, so
  // cancelledAt is read only for orders that a platform cancelled.
  const justCancelled = evenings.flatMap((now) =>
    eveningOrders(cloud.restaurant, new Date(now)).filter(
      ({ cancelledBy, cancelledAt }) =>
        cancelledBy === 'PLATFORM' && now - Date.parse(cancelledAt!) < HOUR_MS,
    ),
  );
  expect(justCancelled).toEqual([]);
});
