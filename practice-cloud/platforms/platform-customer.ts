/*
 * Derives a platform customer from a running order number: name, street and house follow from the
 * number, and the distance and time from the route between shop and door. Without a shop position
 * both of those are null.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import { addressText, houseAt, STREETS } from '../data/streets';
import { routeBetween } from '../maps/routes';

// Platforms hide who it is, but the courier has to find the door.
const NAMES = ['M*** K***', 'Selin A.', 'B*** Y***', 'Okan D.'];

export function platformCustomer(number: number, shop: MapPoint | null): Partial<OrderDto> {
  const street = STREETS[(number * 7) % STREETS.length]!;
  // Stays between 0 and 99 for the counted orders: number 5 gives 65, and number 8 gives 104,
  // which wraps to 4.
  const house = (number * 13) % 100;
  const door = houseAt(street, house);
  const route = shop && routeBetween(shop, door);
  return {
    customerName: NAMES[number % NAMES.length]!,
    customerPhone: '+90 850 000 00 00',
    addressText: addressText(street, house),
    addressDistrict: street.neighbourhood.district,
    ...door,
    distanceMeters: route?.distanceMeters ?? null,
    etaMinutes: route?.durationMinutes ?? null,
  };
}
