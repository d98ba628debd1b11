import { type StaffAlertPush, staffAlertPushSchema } from '@shared/records/settings-blocks/staff-alerts';
import type { Notice } from './notice';

// Null: nothing that these screens understand.
export const parseStaffAlert = (payload: unknown): StaffAlertPush | null =>
  staffAlertPushSchema.safeParse(payload).data ?? null;

// Where a notice is shown: on every screen, or only where couriers are followed.
type StaffAlertNotice = Notice & { scope: 'app' | 'dispatch' };

export function staffAlertNotice(alert: StaffAlertPush): StaffAlertNotice {
  switch (alert.kind) {
    case 'order_late':
      return {
        key: 'alerts.staff.orderLate',
        values: { number: alert.dailyNumber },
        variant: 'warn',
        sound: 'announcement',
        scope: 'app',
      };
    case 'order_not_delivered':
      return {
        key: 'alerts.staff.orderNotDelivered',
        values: { number: alert.dailyNumber },
        variant: 'err',
        sound: 'cancel',
        scope: 'app',
      };
    case 'courier_outside':
      return {
        key: 'alerts.staff.courierOutside',
        values: { name: alert.courierName, km: km(alert.distanceMeters) },
        variant: 'warn',
        sound: 'announcement',
        scope: 'dispatch',
      };
    case 'courier_back':
      return {
        key: 'alerts.staff.courierBack',
        values: { name: alert.courierName },
        variant: 'ok',
        scope: 'dispatch',
      };
  }
}

const KILOMETRES = new Intl.NumberFormat('tr-TR', { minimumFractionDigits: 1, maximumFractionDigits: 1 });

const km = (meters = 0) => KILOMETRES.format(meters / 1000);

// An order is late once, however often the cloud says so. Answers whether the alert is news, and remembers it.
export function noteStaffAlert(seen: Set<string>, alert: StaffAlertPush): boolean {
  if (!('orderId' in alert)) return true;
  const id = `${alert.kind}:${alert.orderId}`;
  const isNews = !seen.has(id);
  seen.add(id);
  return isNews;
}
