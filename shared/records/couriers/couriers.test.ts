/*
 * Checks what the courier records accept from senders that leave fields out, and which figures
 * they refuse. Each test parses a complete sample, compares the result with it, and the first two
 * then spoil one field at a time, so that a refusal can only come from that field.
 */
import { expect, test } from 'vitest';
import { courierDeliveryRowSchema, courierPerfFiguresSchema } from './courier-performance';
import { courierTrackSchema } from './courier-tracks';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

test('a delivery of an older cloud reads, and one on time is never 0 minutes late', () => {
  // Leaves out `paymentFrom`, `paymentLabelFrom`, `customerPhone` and `rating`. The durations
  // follow from the times: pick-up at 17:15:00 and delivery at 17:29:30 give 14.5 minutes, and
  // 29.5 since the order at 17:00. Without `readyAt` there is no wait to measure, hence null.
  const delivery = {
    orderId: id,
    dailyNumber: 14,
    orderDate: '2026-12-22',
    courierId: id,
    courierName: 'Emre',
    status: 'DELIVERED',
    channel: 'PHONE',
    paymentMethod: 'CASH',
    paymentLabel: null,
    grandTotalKurus: 42_000,
    customerName: 'Ayşe Yılmaz',
    district: 'Deniz Mah.',
    addressText: 'Çınar Sok. 12/A',
    createdAt: '2026-12-22T17:00:00.000Z',
    readyAt: null,
    pickupAt: '2026-12-22T17:15:00.000Z',
    pickupSource: 'courier',
    deliveredAt: '2026-12-22T17:29:30.000Z',
    distanceMeters: 1_850,
    readyToPickupMinutes: null,
    outboundMinutes: 14.5,
    orderToDoorMinutes: 29.5,
    lateByMinutes: null,
    tour: { index: 1, size: 2, position: 1 },
    returnMinutes: null,
    returnSource: null,
  };

  expect(courierDeliveryRowSchema.parse(delivery)).toEqual({
    ...delivery,
    paymentFrom: null,
    paymentLabelFrom: null,
    customerPhone: null,
  });
  // Zero is a number but not a positive one; being on time has null as its one form.
  expect(courierDeliveryRowSchema.safeParse({ ...delivery, lateByMinutes: 0 }).success).toBe(false);
});

test('a courier can be late or busy for the whole time at most', () => {
  const unmeasured = { count: 0, avg: null, median: null, p90: null, max: null };
  // The figures fit together: 30 busy minutes of 240 on duty leave 210 idle and give 0.125, one
  // delivery in four hours gives 0.25, and 14.5 minutes over 1.85 km is about 7.8 per km.
  const figures = {
    deliveredCount: 1,
    lateCount: 1,
    lateRate: 1,
    cancelledOnRouteCount: 0,
    readyToPickup: unmeasured,
    outbound: { count: 1, avg: 14.5, median: 14.5, p90: 14.5, max: 14.5 },
    orderToDoor: unmeasured,
    returnToShop: unmeasured,
    tourCount: 1,
    multiDropTourCount: 0,
    maxTourSize: 1,
    routeMeters: 1_850,
    routeMeasuredCount: 1,
    gpsMeters: null,
    minutesPerKm: 7.8,
    onDutyMinutes: 240,
    busyMinutes: 30,
    idleMinutes: 210,
    utilization: 0.125,
    deliveriesPerHour: 0.25,
    firstDeliveredAt: '2026-12-22T17:29:30.000Z',
    lastDeliveredAt: '2026-12-22T17:29:30.000Z',
    money: {
      totalKurus: 42_000,
      cashKurus: 42_000,
      cardAtDoorKurus: 0,
      mealCardKurus: 0,
      prepaidKurus: 0,
      otherKurus: 0,
      collectedAtDoorKurus: 42_000,
    },
  };

  expect(courierPerfFiguresSchema.parse(figures)).toEqual(figures);
  // The full share of 1 passed above, so 1.2 shows that the upper bound is inclusive and firm.
  expect(courierPerfFiguresSchema.safeParse({ ...figures, lateRate: 1.2 }).success).toBe(false);
  expect(courierPerfFiguresSchema.safeParse({ ...figures, utilization: -0.1 }).success).toBe(false);
});

test('a track shows deliveries for which no route was planned', () => {
  // The delivery has no `pickedUpAt`, `plannedPolyline` or `plannedMinutes`. They are optional
  // without a default, so the parsed track equals the input.
  const track = {
    courierId: id,
    date: '2026-12-22',
    points: [{ lat: 41.01, lng: 28.97, t: '2026-12-22T17:20:00.000Z' }],
    deliveries: [
      { orderId: id, dailyNumber: 14, lat: 41.02, lng: 28.98, deliveredAt: '2026-12-22T17:29:30.000Z' },
    ],
    truncated: false,
  };

  expect(courierTrackSchema.parse(track)).toEqual(track);
});
