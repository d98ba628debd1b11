import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DeliveryHeat, DeliveryHeatCell } from '@shared/records/reports/people-reports';

const ZONE_LIMIT = 10;
const BADGE_LIMIT = 25;
const MIN_RADIUS_SHARE = 0.4;
const MIN_OPACITY = 0.22;
const MAX_OPACITY = 0.78;
const RAMP_STEPS = 5;

type Cells = readonly DeliveryHeatCell[];

const byOrders = (a: { orderCount: number }, b: { orderCount: number }) => b.orderCount - a.orderCount;

export const busiestCount = (cells: Cells) => Math.max(0, ...cells.map(({ orderCount }) => orderCount));

// From 0 to 1. By the root, so that quiet places still show beside a busy one.
const intensityOf = (orderCount: number, max: number) => (max > 0 ? Math.sqrt(orderCount / max) : 0);

// Which of the heat colours, the coolest being 0.
const rampIndex = (intensity: number) => Math.min(RAMP_STEPS - 1, Math.floor(intensity * RAMP_STEPS));

export type HeatCircle = MapPoint & { radiusMeters: number; opacity: number; colorIndex: number };

// The busiest last: it lies on top.
export function heatCircles({ cells, cellMeters }: Pick<DeliveryHeat, 'cells' | 'cellMeters'>): HeatCircle[] {
  const max = busiestCount(cells);
  return [...cells]
    .sort(byOrders)
    .map(({ lat, lng, orderCount }) => {
      const intensity = intensityOf(orderCount, max);
      return {
        lat,
        lng,
        radiusMeters: (cellMeters / 2) * (MIN_RADIUS_SHARE + (1 - MIN_RADIUS_SHARE) * intensity),
        opacity: MIN_OPACITY + (MAX_OPACITY - MIN_OPACITY) * intensity,
        colorIndex: rampIndex(intensity),
      };
    })
    .reverse();
}

// The numbers that stand on the map; a single order is none.
export const heatBadges = (cells: Cells) =>
  cells
    .filter(({ orderCount }) => orderCount > 1)
    .sort(byOrders)
    .slice(0, BADGE_LIMIT);

export type HeatZone = MapPoint & {
  rank: number;
  // Null: the cloud knows no name for it.
  district: string | null;
  orderCount: number;
  grandTotalKurus: number;
  sharePct: number;
};

// Where most went. A place without a name is a zone of its own.
export function topZones({ cells, totalOrders }: Pick<DeliveryHeat, 'cells' | 'totalOrders'>): HeatZone[] {
  const groups = new Map<string | DeliveryHeatCell, DeliveryHeatCell[]>();
  for (const cell of cells) {
    const key = cell.district ?? cell;
    groups.set(key, [...(groups.get(key) ?? []), cell]);
  }
  const sum = (group: Cells, field: 'orderCount' | 'grandTotalKurus') =>
    group.reduce((total, cell) => total + cell[field], 0);
  return [...groups.values()]
    .map((group) => ({
      busiest: [...group].sort(byOrders)[0] as DeliveryHeatCell,
      orderCount: sum(group, 'orderCount'),
      grandTotalKurus: sum(group, 'grandTotalKurus'),
    }))
    .sort((a, b) => byOrders(a, b) || b.grandTotalKurus - a.grandTotalKurus)
    .slice(0, ZONE_LIMIT)
    .map(({ busiest: { lat, lng, district }, orderCount, grandTotalKurus }, index) => ({
      rank: index + 1,
      district,
      lat,
      lng,
      orderCount,
      grandTotalKurus,
      sharePct: totalOrders > 0 ? Math.round((orderCount / totalOrders) * 1000) / 10 : 0,
    }));
}
