/*
 * Makes up the couriers that a practice restaurant starts with, from fixed names and from
 * positions and times counted back from the given moment.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import type { DispatchCourierPing } from '@shared/records/dispatch/dispatch-board';
import { type DataRestaurant, dataId } from '../data/ids';

export type Courier = CourierListRow & { onDutySince: string | null; lastPing: DispatchCourierPing | null };

const NAMES: Record<DataRestaurant, string[]> = {
  1: ['Hakan Tunç', 'Ferhat Kaplan', 'Soner Acar', 'Yasin Güler', 'İlker Sezer'],
  2: ['Cihan Er', 'Metin Duman'],
};

// The first ones are at work, the last one of the restaurant has left it.
const ON_DUTY: Record<DataRestaurant, number> = { 1: 3, 2: 1 };

/**
 * The index decides everything. In restaurant 1, index 2 is on duty, has the number +905412003003,
 * stands 0.0024 degrees north and 0.0018 west of the shop and was last seen 40 seconds ago. Index
 * 4 is the inactive one; restaurant 2 has only two names and so none. The number ends in index +
 * 1, which keeps its length for up to nine names.
 */
export function practiceCouriers(restaurant: DataRestaurant, shop: MapPoint, now: number): Courier[] {
  const names = NAMES[restaurant];
  return names.map((name, index) => {
    const isOnDuty = index < ON_DUTY[restaurant];
    const position = { lat: shop.lat + index * 0.0012, lng: shop.lng - index * 0.0009 };
    return {
      id: dataId(restaurant, 'courier', index + 1),
      name,
      phone: `+9054${restaurant}200300${index + 1}`,
      active: index !== 4,
      deletedAt: null,
      trackingEnabled: true,
      onDutySince: isOnDuty ? new Date(now - 2 * 3_600_000).toISOString() : null,
      lastPing: isOnDuty ? { ...position, recordedAt: new Date(now - index * 20_000).toISOString() } : null,
    };
  });
}
