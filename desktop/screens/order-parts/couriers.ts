/*
 * Reads the list of couriers for a restaurant, passing a null path when it isn't needed.
 */
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { type CourierListRow, courierListRowSchema } from '@shared/records/dispatch/couriers';

const COURIERS = rowsOf(courierListRowSchema);
/**
 * One shared array, so the result stays the same object between renders without data.
 */
const NONE: readonly CourierListRow[] = [];

// The restaurant's couriers; none while they are not known.
export function useCourierList({
  isNeeded = true,
  restaurantId,
}: {
  isNeeded?: boolean;
  restaurantId?: string;
} = {}) {
  return useCloudRead(isNeeded ? '/dispatch/couriers' : null, COURIERS, { restaurantId }).data ?? NONE;
}
