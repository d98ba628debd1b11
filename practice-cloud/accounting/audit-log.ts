import { newId } from '@shared/domain/ids/new-id';
import type { AdminAuditRow } from '@shared/domain/orders/order-history';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

// What was done to the money, newest first: openings, expenses, handovers and closes.
export const auditLog = perRestaurant((): AdminAuditRow[] => []);

export function logMoney(
  restaurant: Restaurant,
  actorName: string | null,
  action: string,
  meta: AdminAuditRow['meta'],
  at = new Date(),
) {
  auditLog(restaurant).unshift({ id: newId(), at: at.toISOString(), action, actorName, meta });
}
