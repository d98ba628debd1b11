import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { StaffAlertPush } from '@shared/records/settings-blocks/staff-alerts';
import type { Restaurant } from '../core/restaurant';
import type { Courier } from '../couriers/practice-couriers';
import { shopOf } from '../maps/routes';

// Beyond the last street that the practice restaurants deliver to.
const AREA_METERS = 8000;

function metersFromShop(restaurant: Restaurant, position: MapPoint | null): number {
  const shop = shopOf(restaurant);
  return shop && position ? haversineMeters(shop, position) : 0;
}

export const isOutsideArea = (restaurant: Restaurant, position: MapPoint | null) =>
  metersFromShop(restaurant, position) > AREA_METERS;

// What staff are told when a courier goes from one place to another; mostly nothing.
export function areaAlert(
  restaurant: Restaurant,
  { id, name, lastPing }: Courier,
  position: MapPoint,
): StaffAlertPush | null {
  const isOutside = isOutsideArea(restaurant, position);
  if (!restaurant.settings.staffAlerts.geofence || isOutside === isOutsideArea(restaurant, lastPing)) {
    return null;
  }
  return {
    kind: isOutside ? 'courier_outside' : 'courier_back',
    courierId: id,
    courierName: name,
    distanceMeters: Math.round(metersFromShop(restaurant, position)),
  };
}
