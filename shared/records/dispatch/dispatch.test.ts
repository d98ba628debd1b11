/*
 * Exercises the dispatch schemas at their edges: records that lack newer fields, courier input,
 * batches of positions and the limits of the assignment rules. Most cases start from a valid
 * sample and change one thing, so the outcome hangs on that change alone. Accepted input is also
 * compared after parsing where defaults or conversions alter it.
 */
import { newId } from '@shared/domain/ids/new-id';
import { describe, expect, test } from 'vitest';
import {
  courierCancelInputSchema,
  courierClaimByNumberInputSchema,
  courierOrderItemDtoSchema,
} from './courier-orders';
import { courierPingUploadSchema, PING_MAX_BATCH } from './courier-pings';
import { courierPolicyStoredSchema, defaultCourierPolicy } from './courier-policy';
import { courierCreateInputSchema, courierUpdateInputSchema } from './couriers';
import { dispatchBoardSchema } from './dispatch-board';
import { defaultDispatchRules, dispatchRulesSchema } from './dispatch-rules';

const [order, emre] = [newId(), newId()];

test('a courier policy stored by an older version keeps its choice and takes the rest as it always was', () => {
  // The default for `canCancel` is false, so the true in the result proves that a stored choice
  // wins and only absent keys are filled in.
  expect(courierPolicyStoredSchema.parse({ canCancel: true })).toEqual({
    ...defaultCourierPolicy,
    canCancel: true,
  });
});

describe('the board of an older cloud', () => {
  // Has just the keys without a default; adding one such as `lat` here would stop the test from
  // proving that its default works.
  const waiting = {
    id: order,
    dailyNumber: 14,
    channel: 'PHONE',
    status: 'READY',
    customerName: 'Ayşe Yılmaz',
    addressText: 'Çınar Sok. 4',
    addressDistrict: null,
    grandTotalKurus: 64_000,
    courierId: null,
    courierName: null,
    assignedAt: null,
    pickedUpAt: null,
    createdAt: '2026-12-22T17:20:00.000Z',
    readyAt: '2026-12-22T17:35:00.000Z',
  };
  const courier = {
    id: emre,
    name: 'Emre',
    phone: '+905320000000',
    activeLoad: 0,
    deliveredToday: 6,
    lastPing: null,
    onDutySince: null,
  };
  // Leaves out `pickupAfter`, whose default of 0 means that the shop comes before any customer.
  // Empty `legs` are allowed, empty `stops` are not.
  const plan = {
    origin: 'shop',
    pickup: true,
    stops: [order],
    legs: [],
    polyline: null,
    minutes: 9,
    meters: 2_400,
    at: '2026-12-22T17:36:00.000Z',
  };

  test('knows no routes, shifts or areas', () => {
    // The second courier differs only by its plan, so one parse covers both the missing plan and
    // the defaults inside a plan that is there.
    const board = dispatchBoardSchema.parse({ orders: [waiting], couriers: [courier, { ...courier, plan }] });

    expect(board.orders[0]).toMatchObject({
      lat: null,
      etaMinutes: null,
      liveEtaAt: null,
      routePolyline: null,
    });
    expect(board.couriers[0]).toMatchObject({
      onShift: true,
      plan: null,
      lastDelivery: null,
      outsideArea: false,
    });
    expect(board.couriers[1]?.plan?.pickupAfter).toBe(0);
  });

  // `courierId` may be null but not undefined: an unassigned order has to say so. The list that a
  // case omits becomes empty, which the board accepts, so it cannot cause the refusal.
  test.each([
    { name: 'an order that does not say who delivers it', orders: [{ ...waiting, courierId: undefined }] },
    { name: 'a tour to nobody', couriers: [{ ...courier, plan: { ...plan, stops: [] } }] },
  ])('is refused with $name', ({ orders = [], couriers = [] }) => {
    expect(dispatchBoardSchema.safeParse({ orders, couriers }).success).toBe(false);
  });
});

test('a courier may see a line without its prices', () => {
  const line = {
    id: newId(),
    productId: null,
    productName: 'Adana Dürüm',
    variantId: null,
    variantName: null,
    qty: 1,
    unitPriceKurus: null,
    lineTotalKurus: null,
    note: null,
    modifiers: [{ id: newId(), modifierId: null, modifierName: 'Bol soğan', priceDeltaKurus: null }],
  };

  // Nulls must come through as nulls; a hidden price turned into 0 would read as a free item.
  expect(courierOrderItemDtoSchema.parse(line)).toMatchObject(line);
});

test('a courier gives a reason to cancel and a number to claim', () => {
  // Three characters as typed but one after trimming, which is below the minimum of 2.
  expect(courierCancelInputSchema.safeParse({ reason: ' a ' }).success).toBe(false);
  expect(courierClaimByNumberInputSchema.safeParse({ dailyNumber: 0 }).success).toBe(false);
  expect(courierClaimByNumberInputSchema.safeParse({ dailyNumber: 99_999 }).success).toBe(true);
});

test('a new courier needs a password, a changed one at least one change', () => {
  const courier = { name: 'Emre', phone: '0532 000 00 00' };

  expect(courierCreateInputSchema.safeParse({ ...courier, password: 'bisiklet' }).success).toBe(true);
  // Five characters, one short of `COURIER_PASSWORD_MIN`.
  expect(courierCreateInputSchema.safeParse({ ...courier, password: '12345' }).success).toBe(false);
  expect(courierUpdateInputSchema.parse({ active: false })).toEqual({ active: false });
  // The update schema has no `phone`, and zod drops unknown keys, so an empty object reaches the
  // check for changes and is refused there.
  expect(courierUpdateInputSchema.safeParse({ phone: '0533 000 00 00' }).error?.issues).toMatchObject([
    { message: 'Nothing to update' },
  ]);
});

describe('positions from a courier’s phone', () => {
  const here = { lat: 38.67, lng: 39.22 };
  // 20:20 at +03:00 is 17:20 UTC, the moment that the next test expects.
  const buffered = { ...here, accuracy: 8, recordedAt: '2026-12-22T20:20:00+03:00' };

  test('tell their moment as text or in milliseconds', () => {
    const recordedAt = new Date('2026-12-22T17:20:00.000Z');

    expect(courierPingUploadSchema.parse([buffered])).toEqual([{ ...buffered, recordedAt }]);
    // A Date holds whole milliseconds, so the extra 0.25 is cut off and the result equals the
    // plain moment.
    expect(courierPingUploadSchema.parse({ ...here, recordedAt: recordedAt.getTime() + 0.25 })).toEqual({
      ...here,
      recordedAt,
    });
  });

  // A single position may omit its moment, one inside an array may not. Null is refused because
  // the union of text and number comes before the coercion, which would otherwise turn null into
  // the start of 1970. A batch holds 1 to 120 positions, so 121 fail.
  test.each([
    { name: 'one that is sent at once', upload: here, accepted: true },
    { name: 'a full buffer', upload: Array(PING_MAX_BATCH).fill(buffered), accepted: true },
    { name: 'more than a buffer', upload: Array(PING_MAX_BATCH + 1).fill(buffered), accepted: false },
    { name: 'an empty buffer', upload: [], accepted: false },
    { name: 'a buffered one without its moment', upload: [here], accepted: false },
    { name: 'a moment that is null', upload: { ...here, recordedAt: null }, accepted: false },
    { name: 'one beyond the pole', upload: { ...here, lat: 90.1 }, accepted: false },
  ])('$name: $accepted', ({ upload, accepted }) => {
    expect(courierPingUploadSchema.safeParse(upload).success).toBe(accepted);
  });
});

test.each([
  { change: { maxPerCourier: null, maxExtraMinutes: null }, accepted: true },
  { change: { maxPerCourier: 10, maxExtraMinutes: 60 }, accepted: true },
  { change: { maxPerCourier: 0 }, accepted: false },
  { change: { maxPerCourier: 11 }, accepted: false },
  { change: { maxExtraMinutes: 61 }, accepted: false },
])('dispatch rules with $change: $accepted', ({ change, accepted }) => {
  // The defaults supply the other rules. Both limits include their ends: 10 packages and 60
  // minutes pass, 11 and 61 do not, and no limit is written as null because 0 is refused.
  expect(dispatchRulesSchema.safeParse({ ...defaultDispatchRules, ...change }).success).toBe(accepted);
});
