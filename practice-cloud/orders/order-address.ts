/*
 * Copies a customer's address into the fields of an order and adds distance and travel time from
 * the shop.
 */
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import { routeBetween } from '../maps/routes';

// What an order copies of the address that it goes to.
export function orderAddress(address: CustomerAddressDto, shop: MapPoint | null): Partial<OrderDto> {
  const { lat, lng } = address;
  // Compared with null because 0 is a valid coordinate. Without a shop position or either
  // coordinate there is no route, and distance and time are both null while the address itself is
  // still copied.
  const route = shop && lat !== null && lng !== null ? routeBetween(shop, { lat, lng }) : null;
  return {
    addressId: address.id,
    addressText: address.fullText,
    addressDistrict: address.district,
    addressDirections: address.directions,
    addressBuilding: address.building,
    addressFloor: address.floor,
    addressDoor: address.door,
    lat,
    lng,
    distanceMeters: route?.distanceMeters ?? null,
    etaMinutes: route?.durationMinutes ?? null,
  };
}
