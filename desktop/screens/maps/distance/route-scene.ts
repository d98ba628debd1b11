import type { CourierOnOrder, StopOnTour } from '@core/dispatch/courier-on-order';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { MapsRouteDto } from '@shared/records/maps/map-search';
import { SHOP_DISC_FILL } from '../pins';
import type { DistantAddress } from './measure-route';

type TourView = StopOnTour & { minutes: number };

// The courier's own way to the door counts once the courier is on it and somebody knows how long it takes.
export function tourView(courier: CourierOnOrder | null): TourView | null {
  const stop = courier?.stop;
  if (stop?.origin !== 'courier' || stop.minutes === null) return null;
  return { ...stop, minutes: stop.minutes };
}

// A road as it comes from the cloud, encoded.
export type SceneLine = { from: 'shop' | 'courier'; encoded: string; color: string };

// What a map shows of one delivery.
export type RouteScene = {
  shop: MapPoint;
  to: MapPoint;
  courier: CourierOnOrder | null;
  lines: readonly SceneLine[];
};

export const pointsOf = ({ shop, to, courier }: RouteScene): MapPoint[] =>
  courier ? [shop, to, courier.position] : [shop, to];

// Null: nobody knows where the address is.
export function destinationOf(
  { to }: MapsRouteDto,
  { lat, lng }: Pick<DistantAddress, 'lat' | 'lng'>,
): MapPoint | null {
  return to ?? (lat !== null && lng !== null ? { lat, lng } : null);
}

export function sceneLines({ polyline }: MapsRouteDto, courier: CourierOnOrder | null): SceneLine[] {
  const tour = tourView(courier)?.polylines ?? [];
  if (courier && tour.length > 0) {
    return tour.map((encoded) => ({ from: 'courier', encoded, color: courier.color }));
  }
  return polyline ? [{ from: 'shop', encoded: polyline, color: SHOP_DISC_FILL }] : [];
}
