/*
 * Counts sold deliveries on a map grid of 250 metre squares. Closed orders are narrowed to
 * deliveries, then to those with coordinates, and grouped by a text key that holds the middle of
 * the square, which heatOf reads back into numbers. The file side is a plain table of totals by
 * district over all sold orders, not just deliveries.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { DELIVERY_HEAT_MAX_CELLS, type DeliveryHeat } from '@shared/records/reports/people-reports';
import { groupBy } from '../core/group-by';
import { soldOf, totalKurus } from './figures';
import { type Asked, type Report, totalsBy } from './report';

const CELL_METERS = 250;
const METERS_PER_DEGREE = 111_320;

type Located = OrderDto & { lat: number; lng: number };

const isLocated = (order: OrderDto): order is Located => order.lat !== null && order.lng !== null;

/**
 * "Moda Mah. No 5" gives "Moda"; an address without " Mah", or none at all, falls back to the
 * district.
 */
const neighbourhoodOf = ({ addressText, addressDistrict }: OrderDto) =>
  /^(.+?) Mah/.exec(addressText ?? '')?.[1] ?? addressDistrict;

// The middle of the square in which an address lies.
function cellOf(door: Located): string {
  const latStep = CELL_METERS / METERS_PER_DEGREE;
  // Latitude 41 falls in row 18256, whose middle is about 41.000045.
  const lat = (Math.floor(door.lat / latStep) + 0.5) * latStep;
  // Degrees of longitude shrink away from the equator. Taking the row's middle instead of the
  // door's own latitude gives a whole row one step, so its squares line up.
  const lngStep = latStep / Math.cos((lat * Math.PI) / 180);
  return `${lat},${(Math.floor(door.lng / lngStep) + 0.5) * lngStep}`;
}

function heatOf({ range, orders }: Asked): DeliveryHeat {
  const delivered = soldOf(orders).filter(({ fulfilmentType }) => fulfilmentType === 'DELIVERY');
  const located = delivered.filter(isLocated);
  const cells = [...groupBy(located, cellOf)].map(([cell, group]) => {
    const [lat = 0, lng = 0] = cell.split(',').map(Number);
    // The name that most orders of the square carry wins; a null name can win too.
    const [district] = [...groupBy(group, neighbourhoodOf)].sort(([, a], [, b]) => b.length - a.length);
    return {
      lat,
      lng,
      orderCount: group.length,
      grandTotalKurus: totalKurus(group),
      district: district?.[0] ?? null,
    };
  });
  // Orders in squares cut off by the limit still count in totalOrders.
  return {
    range,
    cellMeters: CELL_METERS,
    cells: cells.sort((a, b) => b.orderCount - a.orderCount).slice(0, DELIVERY_HEAT_MAX_CELLS),
    totalOrders: located.length,
    missingCoords: delivered.length - located.length,
    truncated: cells.length > DELIVERY_HEAT_MAX_CELLS,
  };
}

export const deliveryHeatReport: Report = {
  answer: heatOf,
  file: totalsBy('İlçe', ({ addressDistrict }) => addressDistrict),
};
